/*
 * Hands a bool to each call listed in content, working on copies so that the authored arguments
 * stay as they were.
 */
#include "toolkit/timeline/flow/BooleanUpdateComponent.h"

namespace Quenlo::Timeline {

void BooleanUpdateComponent::Describe(FieldTable<BooleanUpdateComponent>& table) {
    table.Field("onChange", &BooleanUpdateComponent::OnChange);
}

void BooleanUpdateComponent::UpdateStatus(bool isEnabled) const {
    for (MethodCall call : OnChange) {
        call.Argument = isEnabled;
        call.Invoke();
    }
}

} // namespace Quenlo::Timeline
