/*
 * Shows a row of level buttons and slides it from level to level with a fixed set of buttons.
 * Clicks and drags only raise OnLevelChangeRequest; the row moves when SetLevel names a target.
 * Update then carries each step through PlaceButtons to FinishStep, which puts the buttons back in
 * their original places and gives them the next levels, so the row seems to go on. displayedLevel,
 * targetLevel and movingTimes hold the state of the move. SetLevel has to come before the other
 * calls that read stateViewData.
 */
#include "screens/time_machine/TimeMachineCarrousel.h"

#include "core/log/Log.h"
#include "core/math/Easing.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/controls/UiButton.h"
#include "screens/time_machine/TimeMachineLevelButton.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr float SmallButtonsSeparation = 200;
constexpr float SmallButtonsScale = 0.7f;
constexpr double DragTimeOutDelta = 0.15;
constexpr float MovesPerSecond = 3;

} // namespace

void TimeMachineCarrousel::Describe(FieldTable<TimeMachineCarrousel>& table) {
    table.Field("buttons", &TimeMachineCarrousel::buttons).Required();
    table.Field("externalProgressBar", &TimeMachineCarrousel::externalProgressBar);
}

void TimeMachineCarrousel::WhenCreated() {
    for (int position = 0; position < ButtonCount; ++position) {
        TimeMachineLevelButton& button = *buttons.at(position);
        originalPositions[position] = button.GetOwner().GetLocalPosition();
        button.Button->AddClickedListener({this, [this, position] { ButtonClick(position); }});
        button.OnStartDrag.Add(this, [this, position] { StartDrag(position); });
        button.OnCursorEnter.Add(this, [this, position] { CursorEnter(position); });
        button.OnEndDragEvent.Add(this, [this, position] { EndDrag(position); });
    }
}

SceneObject& TimeMachineCarrousel::GetButtonObject(int position) const {
    return buttons[position]->GetOwner();
}

void TimeMachineCarrousel::Update() {
    CheckDragTimeOut();
    if (!IsMoving())
        return;
    movingProgress += Time::GetDeltaTime() * movingSpeed;
    if (movingProgress >= 1)
        return FinishStep();
    PlaceButtons();
    UpdateExternalProgressBar();
}

void TimeMachineCarrousel::ChangeLevel(int levels) {
    if (!IsMoving() && levels != 0 && ButtonsEnabled)
        OnLevelChangeRequest.Raise(levels);
}

void TimeMachineCarrousel::ButtonClick(int position) {
    // Ends the drag too, so that an EndDrag after the click asks for nothing more.
    isDragging = false;
    ChangeLevel(position - Central);
}

void TimeMachineCarrousel::StartDrag(int position) {
    if (IsMoving())
        return;
    Log::Info("StartDrag {}", position);
    isDragging = true;
    dragStartIndex = position;
    // Counts the first button as entered, so a drag released there gives a distance of 0, which
    // ChangeLevel ignores. isDragging must be set by now, or CursorEnter would return.
    CursorEnter(position);
}

void TimeMachineCarrousel::CursorEnter(int position) {
    if (IsMoving() || !isDragging)
        return;
    dragEnteredIndex = position;
    // Each button entered starts the wait again, so a quick sweep over several becomes one
    // request.
    dragTimeOut = Time::GetTime() + DragTimeOutDelta;
}

void TimeMachineCarrousel::CheckDragTimeOut() {
    if (IsMoving() || !isDragging || Time::GetTime() <= dragTimeOut)
        return;
    // The row follows the cursor: a drag from position 4 to 2 asks for 2 levels up. The start then
    // moves to the entered button, so EndDrag does not ask for the same way again.
    ChangeLevel(dragStartIndex - dragEnteredIndex);
    dragStartIndex = dragEnteredIndex;
    dragTimeOut = Time::GetTime() + DragTimeOutDelta;
}

void TimeMachineCarrousel::EndDrag(int position) {
    Log::Info("EndDrag {}", position);
    // A drag that began during a move was ignored, and must not repeat the one before it.
    if (std::exchange(isDragging, false))
        ChangeLevel(dragStartIndex - dragEnteredIndex);
}

void TimeMachineCarrousel::SetLevel(TimeMachineViewDataPointer data, int level, bool showFullProgressBar) {
    stateViewData = std::move(data);
    overrideFullProgressBar = showFullProgressBar;
    // A displayedLevel below 0 means that nothing is shown yet, so the row starts at the current
    // level without moving. With CurrentLevel 4 and level 5 it appears at 4 and then takes one
    // step.
    if (displayedLevel < 0) {
        displayedLevel = stateViewData->CurrentLevel;
        UpdateButtons();
    }
    targetLevel = level;
    HeadForTarget();
    UpdateExternalProgressBar();
}

void TimeMachineCarrousel::HeadForTarget() {
    const int distance = targetLevel - displayedLevel;
    if (distance == 0) {
        // A step that has begun is finished, and then taken back.
        movingTimes = std::min(movingTimes, 1);
        return;
    }
    movingDirection = distance < 0 ? -1 : 1;
    movingTimes = std::abs(distance);
    // The whole way takes about a third of a second however long it is: 1 step runs at 3 per
    // second, 4 steps at 12.
    movingSpeed = static_cast<float>(movingTimes) * MovesPerSecond;
}

void TimeMachineCarrousel::PlaceButtons() const {
    const float share = Ease(Easing::InOutQuad, movingProgress);
    for (int position = 0; position < ButtonCount; ++position) {
        const Vector3& from = originalPositions[position];
        // Going up a level moves each button to the position before it. The one with no position
        // left to take goes 200 beyond its own.
        const int next = position - movingDirection;
        const Vector3 to = next >= 0 && next < ButtonCount
                               ? originalPositions[next]
                               : from - Vector3(static_cast<float>(movingDirection) * SmallButtonsSeparation, 0, 0);
        const float scale = std::lerp(position == Central ? 1 : SmallButtonsScale,
                                      next == Central ? 1 : SmallButtonsScale, movingProgress);
        GetButtonObject(position).SetLocalPosition(from + (to - from) * share);
        GetButtonObject(position).SetLocalScale({scale, scale, 1});
    }
}

void TimeMachineCarrousel::FinishStep() {
    // The buttons jump back and take the next levels within one frame, so each place shows the
    // level that has just slid into it. Without UpdateButtons the row would seem to spring back.
    displayedLevel += movingDirection;
    movingProgress = 0;
    PlaceButtons();
    UpdateButtons();
    // The target may have changed during the move, so it is checked again before the movement
    // counts as ended.
    if (--movingTimes == 0)
        HeadForTarget();
    if (!IsMoving())
        OnMovementStopped.Raise(movingDirection);
}

void TimeMachineCarrousel::UpdateButtons() {
    for (int position = 0; position < ButtonCount; ++position) {
        const int level = displayedLevel + position - Central;
        const bool isLevel = level >= 0 && level <= stateViewData->MaxLevel;
        GetButtonObject(position).SetActive(isLevel);
        if (isLevel)
            UpdateButton(position, false);
    }

    const int current = Central - (displayedLevel - stateViewData->CurrentLevel);
    // Outside these positions the last pair stays. At Left3 both become the same button, whose gap
    // of 0 empties the bar.
    if (current >= Left3 && current <= Central)
        barButtons = {.Current = current, .Previous = std::max<int>(current - 1, Left3)};
    UpdateExternalProgressBar();
}

void TimeMachineCarrousel::UpdateButton(int position, bool levelUpgraded) const {
    using Look = TimeMachineLevelButton::Look;
    using RewardType = TimeMachineLevelReward::RewardType;
    const TimeMachineStateViewData& data = *stateViewData;
    TimeMachineLevelButton& button = *buttons[position];
    const int level = displayedLevel + position - Central;
    const bool achieved = level < data.CurrentLevel;
    const Look look = achieved ? Look::Achieved : levelUpgraded ? Look::Active : Look::Locked;
    const bool canBeChosen = ButtonsEnabled && !achieved && position != Central;
    button.Button->SetEnabled(canBeChosen);
    // A tap on any other rises to the view, which shakes the lock.
    button.GetOwner().GetComponent<UiButton>()->SetEnabled(canBeChosen);

    // The last level and the last reward entry show a plain number, and the test keeps the index
    // below the list's size. ssize is signed, so an empty list gives -1 instead of wrapping round.
    const bool isListed = level < data.MaxLevel && level < std::ssize(data.Rewards) - 1;
    if (!isListed || data.Rewards[level].Type == RewardType::TimeMachineLootBox)
        button.SetLevel(level + 1, look);
    else if (data.Rewards[level].Type == RewardType::Era)
        button.SetEra(data.Rewards[level].GetEraLevel() - 1, look);
    else
        button.SetSpecialPath(data.Rewards[level].GetEraLevel() - 1, look);
}

void TimeMachineCarrousel::ChangeCentralLevel(int level, bool levelUpgraded) {
    displayedLevel = level;
    UpdateButton(Central, levelUpgraded);
}

void TimeMachineCarrousel::PlayLockWobble() {
    buttons[Central]->PlayWobbleAnimation();
}

void TimeMachineCarrousel::UpdateExternalProgressBar() const {
    if (!externalProgressBar)
        return;
    if (overrideFullProgressBar)
        return externalProgressBar->SetFillAmount(1);

    const SceneObject& current = GetButtonObject(barButtons.Current);
    const SceneObject& previous = GetButtonObject(barButtons.Previous);
    const float offset = std::abs(current.GetLocalPosition().x);
    const float gap = std::abs(offset - std::abs(previous.GetLocalPosition().x));
    const float scale = current.GetLocalScale().x;
    // The bar ends between the two buttons, nearer the smaller one. With the current one at x 0
    // and scale 1, and the previous 200 away at 0.7, unfilled is 200 / 1.7, about 118; a width of
    // 500 is then filled to 0.76.
    const float unfilled = offset + gap * scale / (scale + previous.GetLocalScale().x);
    const float width = externalProgressBar->GetRectTransform().GetSize().x;
    externalProgressBar->SetFillAmount(gap == 0 || unfilled >= width ? 0 : (width - unfilled) / width);
}

} // namespace Quenlo::Vantrel
