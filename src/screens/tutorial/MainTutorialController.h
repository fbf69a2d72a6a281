#pragma once

#include "core/object/Ref.h"

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

class Context;
class MainStateUiView;
class TutorialHelperController;
enum class TutorialStep;

/// The tutorial in the hub: it leaves a new player only the way that the next lesson takes, and points at it.
class MainTutorialController final : public Trackable {
public:
    MainTutorialController(Context& context, Ref<MainStateUiView> mainStateUiView);

    /// Hides the buttons that have not been taught yet.
    void OnBringToFront();

    /// Not between the first run and the opening of its box, unless that box has been lost.
    bool IsAbleToRun() const;
    bool IsPortalClickable() const;
    bool IsTimeMachineClickable() const;

    void OnMainGoPressed();
    void OnLootBoxPressed();
    void OnTimeMachinePressed();

    void PlayGoHintAnimation();
    void PlayLootBoxHintAnimation();
    void PlayTimeMachineHintAnimation();
    void PlayCharacterSelectionHintAnimation(const Engine::SceneObject& character);

private:
    bool IsDone(TutorialStep step) const;

    Context& context;
    TutorialHelperController& helper;
    Ref<MainStateUiView> mainStateUiView;
    bool isGoHintShown = false;
    bool isBoxHintShown = false;
    bool isTimeMachineHintShown = false;
};

} // namespace Quenlo::Vantrel
