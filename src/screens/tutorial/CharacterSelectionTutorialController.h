#pragma once

#include "screen_base/hints/TutorialHandData.h"

#include <memory>

namespace Quenlo {
class Timer;
}

namespace Quenlo::Vantrel {

class Context;

/// What the lesson needs of the character selection's UI view.
struct CharacterSelectionTutorialTargets {
    Ref<Engine::SceneObject> SwipeDetector;
    TutorialHandWorldData ClickRightSkinTutorialHandData;
    TutorialHandData SelectSkinTutorialHandData;
};

/// The lesson of the first new outfit: bring it to the middle of the row, then select it.
class CharacterSelectionTutorialController final : public Trackable {
public:
    /// The delay of the latest `ShowSelectSkinTutorialStep`.
    std::shared_ptr<Timer> SelectTimer;

    CharacterSelectionTutorialController(Context& context, CharacterSelectionTutorialTargets targets);

    void ShowRotateSkinsLeftTutorialStep(const Engine::SceneObject& album);
    void ShowSelectSkinTutorialStep();
    void ShowSelectSkinTutorialStepImmediate();
    /// Hides the hand and puts the lifted object back. The overlay stays.
    void FinishTutorialStep();

private:
    std::shared_ptr<Timer> PointAtSelectButton(float delay);

    Context& context;
    CharacterSelectionTutorialTargets targets;
};

} // namespace Quenlo::Vantrel
