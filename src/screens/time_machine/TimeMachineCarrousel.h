#pragma once

#include "core/math/Vectors.h"
#include "engine/scene/Component.h"
#include "screens/time_machine/TimeMachineStateViewData.h"

#include <array>

namespace Quenlo::Vantrel {

class SlicedFilledImage;
class TimeMachineLevelButton;

/// A strip of seven level buttons round the displayed level. It slides one level a step, then puts the buttons back
/// and relabels them, so it never drifts. A move takes a third of a second however far it goes.
class TimeMachineCarrousel final : public Engine::Component {
    QN_TYPE(TimeMachineCarrousel, Component);

    /// The player asks to move by so many levels. The strip stays until it is given a level.
    Event<int> OnLevelChangeRequest;
    /// Carries the direction, -1 or 1.
    Event<int> OnMovementStopped;
    bool ButtonsEnabled = true;

    /// The first call starts from the data's current level. During a move it re-aims the strip.
    void SetLevel(TimeMachineViewDataPointer data, int level, bool showFullProgressBar);
    /// Relabels the central button alone.
    void ChangeCentralLevel(int level, bool levelUpgraded);
    void PlayLockWobble();
    bool IsMoving() const { return movingTimes > 0; }

    static void Describe(FieldTable<TimeMachineCarrousel>& table);

private:
    enum CarrouselButtonId { Left3, Left2, Left1, Central, Right1, Right2, Right3, ButtonCount };

    /// The buttons between which the progress bar ends.
    struct BarButtons {
        int Current = Central;
        int Previous = Left1;
    };

    void WhenCreated() override;
    void Update() override;
    Engine::SceneObject& GetButtonObject(int position) const;

    void ChangeLevel(int levels);
    void ButtonClick(int position);
    void StartDrag(int position);
    void CursorEnter(int position);
    void CheckDragTimeOut();
    void EndDrag(int position);

    void HeadForTarget();
    void PlaceButtons() const;
    void FinishStep();

    void UpdateButtons();
    void UpdateButton(int position, bool levelUpgraded) const;
    void UpdateExternalProgressBar() const;

    /// From left to right.
    std::vector<Ref<TimeMachineLevelButton>> buttons;
    /// May be absent. Its right end is under the central button.
    Ref<SlicedFilledImage> externalProgressBar;

    TimeMachineViewDataPointer stateViewData;
    std::array<Vector3, ButtonCount> originalPositions;
    int displayedLevel = -1;
    int targetLevel = 0;
    int movingDirection = 1;
    /// Steps still to go, steps per second, and how much of this step is done.
    int movingTimes = 0;
    float movingSpeed = 1;
    float movingProgress = 0;
    bool overrideFullProgressBar = false;
    BarButtons barButtons;

    bool isDragging = false;
    int dragStartIndex = 0;
    int dragEnteredIndex = 0;
    /// The game time at which a finger that rests moves the strip.
    double dragTimeOut = 0;
};

} // namespace Quenlo::Vantrel
