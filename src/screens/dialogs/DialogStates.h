#pragma once

#include "screen_base/StateController.h"
#include "screens/dialogs/DialogViews.h"

namespace Quenlo::Vantrel {

struct CustomDialogStateArgs {
    std::string DialogTitleKey;
    std::string DialogTextKey;
    /// Either may be absent.
    Callback<> OnPositiveAction;
    Callback<> OnNegativeAction;
};

/// A question with a yes and a no. The answer's action runs before the dialog pops; closing it runs neither.
class CustomDialogStateController final : public StateController<CustomDialogStateUiView> {
public:
    CustomDialogStateController(Context& context, CustomDialogStateArgs args)
        : StateController(context, "CustomDialogState", ScreenType::Transparent), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnSendToBack() override;

    void Answer(const Callback<>& action);

    CustomDialogStateArgs args;
};

/// Asks before the back key quits the game.
class ExitGameStateController final : public StateController<ExitGameStateUiView> {
public:
    explicit ExitGameStateController(Context& context)
        : StateController(context, "ExitGameState", ScreenType::Transparent) {}

private:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
};

/// A dialog that can only be closed. What it says is in the view of its id.
class NoticeStateController : public StateController<NoticeStateUiView> {
protected:
    NoticeStateController(Context& context, const std::string& id)
        : StateController(context, id, ScreenType::Transparent) {}

private:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
};

} // namespace Quenlo::Vantrel
