/*
 * Forwards a button's clicks to an event while the view's buttons are registered.
 */
#include "screens/GatedUiView.h"

#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

void GatedUiView::Connect(ButtonComponent& button, Event<>& event) {
    button.AddClickedListener(Relay(event));
}

} // namespace Quenlo::Vantrel
