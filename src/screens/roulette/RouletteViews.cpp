/*
 * Builds the wheel from its rewards, plays a spin that lands on a result known beforehand, and
 * holds the character in place above it. `SetData` spreads the sectors over the circle and
 * remembers the prize's angle; `SpinWheel` starts a timeline, during which `PositionReward` turns
 * the container by that angle and `SpinEnded` reports the stop. `activeTimeline` is non-null just
 * while a spin is under way, and pausing, resuming and the end signal rely on it. The views raise
 * events and leave it to their listeners to decide whether an input counts.
 */
#include "screens/roulette/RouletteViews.h"

#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/text/UiText.h"
#include "model/logic/time_machine/ResourceList.h"
#include "screen_base/CameraOperatorComponent.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

/// The lower sectors keep their secret until the wheel turns.
constexpr int FirstHiddenTile = 5;
constexpr int LastHiddenTile = 11;
constexpr float FullTurn = 360;

} // namespace

void RouletteRewardView::Describe(FieldTable<RouletteRewardView>& table) {
    table.Field("amountText", &RouletteRewardView::amountText).Required();
}

void RouletteRewardView::Init(int64_t amount) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*amountText, amount);
}

void RouletteStateUiView::Describe(FieldTable<RouletteStateUiView>& table) {
    using View = RouletteStateUiView;
    table.Field("closeButton", &View::closeButton).Required();
    table.Field("spinButton", &View::spinButton).Required();
    table.Field("watchAdButton", &View::watchAdButton).Required();
    table.Field("swipeDetector", &View::swipeDetector).Required();
    table.Field("rewardContainer", &View::rewardContainer).Required();
    table.Field("clockwiseTimeline", &View::clockwiseTimeline).Required();
    table.Field("counterClockwiseTimeline", &View::counterClockwiseTimeline).Required();
    table.Field("softCurrencyTile", &View::softCurrencyTile).Required();
    table.Field("hardCurrencyTile", &View::hardCurrencyTile).Required();
    table.Field("keysTile", &View::keysTile).Required();
    table.Field("resourceTiles", &View::resourceTiles).Required();
    table.Field("jackpotTile", &View::jackpotTile).Required();
    // Not required, so an asset without it keeps the default of one second.
    table.Field("celebrationDuration", &View::CelebrationDuration);
    // These two are registered by name because the timelines reach them that way. Renaming either
    // one means changing the assets too.
    table.Method("PositionReward", &View::PositionReward);
    table.Method("SpinEnded", &View::SpinEnded);
}

void RouletteStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    closeButton->AddClickedListener({this, [this] { OnClickClose.Raise(); }});
    watchAdButton->AddClickedListener({this, [this] { OnClickWatchAd.Raise(); }});
    // The button has no direction of its own and spins counter-clockwise; a swipe to the left
    // spins clockwise.
    spinButton->AddClickedListener({this, [this] { OnClickSpin.Raise(false); }});
    swipeDetector->OnDragEnded.Add(this, [this](bool isLeftward) { OnClickSpin.Raise(isLeftward); });
}

const Ref<RouletteRewardView>& RouletteStateUiView::GetTileTemplate(CurrencyType currency) const {
    // Checked first, because the default case below would otherwise take any currency for a
    // resource.
    if (!IsSpendable(currency))
        throw ArgumentOutOfRangeException("currency");
    switch (currency) {
    case CurrencyType::GoldBars:
        return softCurrencyTile;
    case CurrencyType::Keys:
        return keysTile;
    case CurrencyType::HardCurrency:
        return hardCurrencyTile;
    default:
        // `at` throws `std::out_of_range` if the asset has fewer resource tiles than the index
        // needs.
        return resourceTiles.at(ResourceList::GetIndex(currency));
    }
}

// Expects one call for each view, since tiles are added to the container without removing earlier
// ones. An empty list adds none and never reaches the division.
void RouletteStateUiView::SetData(const RouletteSetupData& wheel) {
    const int count = static_cast<int>(wheel.AllRouletteRewards.size());
    for (int index = 0; index < count; ++index) {
        const RouletteReward& reward = wheel.AllRouletteRewards[index];
        // Equal steps from the top: with 12 rewards, index 3 stands at 360 * 3 / 12 = 90 degrees.
        const float angle = FullTurn * static_cast<float>(index) / static_cast<float>(count);
        // The jackpot has a tile of its own, whatever its currency.
        const Ref<RouletteRewardView> tile = Instantiate(
            reward == wheel.JackpotReward ? jackpotTile : GetTileTemplate(reward->CurrencyType), rewardContainer);
        tile->Init(reward->Amount);
        tile->GetOwner().SetLocalEulerAngles({0, 0, angle});
        tile->GetOwner().SetActive(index < FirstHiddenTile || index > LastHiddenTile);
        if (reward == wheel.RewardForUser)
            selectedAngle = angle;
    }
}

// Once paid, the close button goes as well as the offer, so only the spin is left to press.
void RouletteStateUiView::EnableButtonsDependingOnOrigin(bool isPaid) {
    spinButton->GetOwner().SetActive(isPaid);
    watchAdButton->GetOwner().SetActive(!isPaid);
    closeButton->GetOwner().SetActive(!isPaid);
}

void RouletteStateUiView::SpinWheel(bool clockwise) {
    // This stops the button alone; swipes still raise `OnClickSpin`, and the listener has to turn
    // them away.
    spinButton->SetEnabled(false);
    activeTimeline = clockwise ? clockwiseTimeline : counterClockwiseTimeline;
    activeTimeline->Play();
}

void RouletteStateUiView::PositionReward() {
    // Cancels the prize's own angle: a tile at 90 degrees in a container at -90 ends at 0, on top.
    // It sets an absolute angle, so a repeated call changes nothing.
    rewardContainer->SetLocalEulerAngles({0, 0, -selectedAngle});
    // The hidden sectors appear here, when the turning wheel covers the change.
    for (const Ref<SceneObject>& tile : rewardContainer->CopyChildren())
        tile->SetActive(true);
}

void RouletteStateUiView::SpinEnded() {
    // The timeline is cleared before the event goes out, so a second signal from the same spin
    // raises nothing.
    if (std::exchange(activeTimeline, nullptr))
        OnWheelSpinEnd.Raise();
}

void RouletteStateUiView::PauseWheel() {
    if (activeTimeline)
        activeTimeline->Pause();
}

void RouletteStateUiView::ResumeWheel() {
    if (activeTimeline)
        activeTimeline->Resume();
}

void RouletteStateWorldView::Describe(FieldTable<RouletteStateWorldView>& table) {
    table.Field("characterSpawnPoint", &RouletteStateWorldView::CharacterSpawnPoint).Required();
    table.Field("backgroundCamera", &RouletteStateWorldView::backgroundCamera).Required();
}

void RouletteStateWorldView::SetCamera(const Ref<CameraOperatorComponent>& cameras) {
    cameraOperator = cameras;
    cameraOperator->AddAdditionalCameraAt(0, backgroundCamera);
}

void RouletteStateWorldView::UnsetCamera() {
    // Null if `SetCamera` was never called, and then there is nothing to take back.
    if (cameraOperator)
        cameraOperator->RemoveAdditionalCamera(backgroundCamera);
}

void RouletteStateWorldView::SetCharacterPosition(SceneObject& placed, const Ref<SceneObject>& pivot) {
    character = placed;
    characterPivot = pivot;
}

void RouletteStateWorldView::LateUpdate() {
    if (!character || !characterPivot)
        return;
    // The root is moved by the pivot's error, since the pivot is a joint that the animation
    // drives. With the pivot at height 3.2 and the spawn point at 3, the whole character goes down
    // by 0.2.
    const Vector3 drift = characterPivot->GetPosition() - CharacterSpawnPoint->GetPosition();
    character->SetPosition(character->GetPosition() - drift);
}

void RouletteRewardSequenceStateUiView::Describe(FieldTable<RouletteRewardSequenceStateUiView>& table) {
    table.Field("tapToOpenButton", &RouletteRewardSequenceStateUiView::tapToOpenButton).Required();
    table.Field("handAnchor", &RouletteRewardSequenceStateUiView::HandAnchor).Required();
}

void RouletteRewardSequenceStateUiView::WhenCreated() {
    GatedUiView::WhenCreated();
    // Passes the tap on as an event; what it opens is up to the listener.
    Connect(*tapToOpenButton, OnTapToOpenButtonClicked);
}

void RouletteRewardSequenceStateWorldView::Update() {
    OnUpdate.Raise(Time::GetDeltaTime());
}

void RegisterRouletteTypes() {
    RegisterTypes<RouletteRewardView, RouletteStateUiView, RouletteStateWorldView>();
    RegisterTypes<RouletteRewardSequenceStateUiView, RouletteRewardSequenceStateWorldView>();
}

} // namespace Quenlo::Vantrel
