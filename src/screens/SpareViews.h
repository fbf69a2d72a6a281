#pragma once

#include "screens/GatedUiView.h"

// Views that content may use, although no screen of the game shows them.
namespace Quenlo::Vantrel {

/// Offers the gift for having registered before the game came out.
class PreregistrationStateUiView final : public GatedUiView {
    QN_TYPE(PreregistrationStateUiView, GatedUiView);

    Event<> OnOpenRewardButtonClicked;

    void SetOpenButtonEnabled(bool enabled);

    static void Describe(FieldTable<PreregistrationStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> openRewardButton;
};

class EmptyStateUiView final : public BaseStateUiView {
    QN_TYPE(EmptyStateUiView, BaseStateUiView);
};

} // namespace Quenlo::Vantrel
