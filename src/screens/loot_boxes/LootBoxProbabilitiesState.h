#pragma once

#include "core/math/Color.h"
#include "screen_base/StateController.h"
#include "screens/dialogs/DialogViews.h"

namespace Quenlo::Engine {
class UiText;
}

namespace Quenlo::Vantrel {

class HyperlinkTextEventDispatcher;

class LootBoxProbabilitiesStateUiView final : public DialogStateUiView {
    QN_TYPE(LootBoxProbabilitiesStateUiView, DialogStateUiView);

    /// Also for OK, and for a tap on the background.
    Event<> OnCloseButtonClicked;
    /// With the link's address.
    Event<const std::string&> OnLinkClicked;

    void SetLink(std::string_view address);

    static void Describe(FieldTable<LootBoxProbabilitiesStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> okButton;
    Ref<ButtonComponent> backgroundButton;
    Ref<HyperlinkTextEventDispatcher> hyperlinkTextEventDispatcher;
    Color linkTextColor{0, 0, 1, 1};
    Ref<Engine::UiText> probabilitiesText;
};

/// Links to the web page with the odds of what boxes hold.
class LootBoxProbabilitiesStateController final : public StateController<LootBoxProbabilitiesStateUiView> {
public:
    explicit LootBoxProbabilitiesStateController(Context& context)
        : StateController(context, "LootBoxProbabilitiesState", ScreenType::Transparent) {}

private:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;

    void OpenLink(const std::string& address);
};

} // namespace Quenlo::Vantrel
