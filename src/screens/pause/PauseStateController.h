#pragma once

#include "screen_base/StateController.h"
#include "screens/dialogs/DialogViews.h"
#include "screens/pause/PauseStateArgs.h"

namespace Quenlo::Vantrel {

class PauseStateUiView final : public DialogStateUiView {
    QN_TYPE(PauseStateUiView, DialogStateUiView);

    /// Also for a tap on the background.
    Event<> OnContinueButtonClicked;
    Event<> OnQuitButtonClicked;

    static void Describe(FieldTable<PauseStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> continueButton;
    Ref<ButtonComponent> quitButton;
    Ref<ButtonComponent> backgroundButton;
};

/// Asks whether a run, which has stopped the game's time, goes on. The game's sound is paused while the player decides.
class PauseStateController final : public StateController<PauseStateUiView> {
public:
    PauseStateController(Context& context, PauseStateArgs args)
        : StateController(context, "PauseState", ScreenType::Transparent), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override { Continue(); }

    void Continue();
    /// Does not pop: the run answers by presenting another screen.
    void Quit();
    void PauseSound(bool paused) const;

    PauseStateArgs args;
};

} // namespace Quenlo::Vantrel
