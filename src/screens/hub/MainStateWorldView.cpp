/*
 * Runs the hub's room: character places, the time machine's sign, the roulette box, the go
 * sequence and touches on objects. A touch is handled in two steps that share lastHitEntryPoint:
 * OnWorldObjectTapBegan casts a ray and remembers what it hit, and OnWorldObjectTapped later
 * raises the click for that same object. The roulette box goes through an entrance timeline into
 * an idle one, linked by a stop handler that is added and removed with care. Other code learns of
 * touches and frames through events.
 */
#include "screens/hub/MainStateWorldView.h"

#include "engine/animation/Animator.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/render/assets/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "model/config/RewardConfigs.h"
#include "model/config/settings/GameLayers.h"
#include "screens/hub/EraWorldSelectorComponent.h"
#include "screens/hub/GoSequence.h"
#include "screens/hub/MainStateStories.h"
#include "toolkit/effects/ColliderComponents.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/graphics/GradientMapComponent.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using EntryPointType = EntryPointCollider::EntryPointType;

namespace {

constexpr float TouchReach = 100;
// Colliders on other layers are passed over by the ray, so they neither take a touch nor block
// one.
constexpr LayerMask TouchableLayers = MaskOf(GameLayers::Default);

bool Mentions(const TimeMachineLevelReward& reward, std::string_view part) {
    return reward.Id.find(part) != std::string::npos;
}

// Gives the index into the lists that hold one entry for each era. An id with "era-3" gives 2, one
// with "era-2" gives 1, and one with neither falls back to 0.
size_t EraIndexOf(const TimeMachineLevelReward& reward) {
    if (Mentions(reward, "era-3"))
        return 2;
    return Mentions(reward, "era-2") ? 1 : 0;
}

} // namespace

void MainStateSpawnPoint::Describe(FieldTable<MainStateSpawnPoint>& table) {
    table.Field("notification", &MainStateSpawnPoint::notification).Required();
    table.Field("shadow", &MainStateSpawnPoint::shadow);
}

void MainStateSpawnPoint::Populate(SceneObject& character) {
    character.SetParent(GetOwner());
    // The pose is relative to the parent, so it is set after SetParent. Zero offset, no rotation
    // and scale 1 put the character exactly on the point, whatever pose it had before.
    character.SetLocalPose(Vector3(0), Quaternion(), Vector3(1));
    EnableShadow(true);
}

void MainStateSpawnPoint::EnableShadow(bool enable) {
    // The shadow is an optional field, unlike the notification, which is required and used without
    // a check.
    if (shadow)
        shadow->SetActive(enable);
}

void MainStateSpawnPoint::EnableNotification(bool enable) {
    notification->SetActive(enable);
}

void MainStateWorldView::Describe(FieldTable<MainStateWorldView>& table) {
    using View = MainStateWorldView;
    table.Field("spawnPoints", &View::SpawnPoints).Required();
    table.Field("eraWorldSelector", &View::EraWorldSelector).Required();
    table.Field("rouletteBox", &View::rouletteBox).Required();
    table.Field("rouletteBoxSpawnTimeline", &View::rouletteBoxSpawnTimeline).Required();
    table.Field("rouletteBoxIdleTimeline", &View::rouletteBoxIdleTimeline).Required();
    table.Field("goSequenceDirector", &View::goSequenceDirector).Required();
    table.Field("timeMachineLevelText", &View::timeMachineLevelText).Required();
    table.Field("timeMachineLevelIcon", &View::timeMachineLevelIcon).Required();
    table.Field("timeMachineLevelIconGradient", &View::timeMachineLevelIconGradient).Required();
    table.Field("timeMachineUpgradeReadyFx", &View::timeMachineUpgradeReadyFx);
    table.Field("kestrinAnimator", &View::KestrinAnimator).Required();
    table.Field("kestrinTouchFeedbackComponent", &View::KestrinTouchFeedbackComponent).Required();
    table.Field("portalTouchFeedbackComponent", &View::PortalTouchFeedbackComponent).Required();
    table.Field("rouletteTouchFeedbackComponent", &View::RouletteTouchFeedbackComponent).Required();
    table.Field("portalSpinSfx", &View::portalSpinSfx);
    table.Field("storiesConfig", &View::StoriesConfig).Required();
    table.Field("eraFlyingObjectMeshes", &View::eraFlyingObjectMeshes);
    table.Field("eraFlyingObjectMaterials", &View::eraFlyingObjectMaterials);
    table.Field("flyingObjectRenderer", &View::flyingObjectRenderer).Required();
    table.Field("eraIcons", &View::eraIcons).Required();
    table.Field("specialPathIcons", &View::specialPathIcons).Required();
    table.Field("gradientIndexes", &View::gradientIndexes).Required();
    table.Method("OnGoSequenceLoadSignal", &View::OnGoSequenceLoadSignal);
}

void MainStateWorldView::WhenCreated() {
    BaseStateWorldView::WhenCreated();
    // Looked up once and kept. Until this has run, SetRouletteBoxPosition leaves the box where it
    // is.
    worldCamera = Camera::GetMain();
}

void MainStateWorldView::Update() {
    OnUpdate.Raise(Time::GetDeltaTime());
}

void MainStateWorldView::PrepareGoSequence(Animator& animator, const SceneObject& head, int eraLevel) {
    // The binding is found by this text, so it has to agree with the name used in the timeline.
    Timeline::TimelineDirectorExtensions::SetBinding(*goSequenceDirector, "GoSequenceCharAnim", animator);
    GoSequence::BindHead(*goSequenceDirector, head);
    GoSequence::ChooseFlyingObjects(*flyingObjectRenderer, eraFlyingObjectMeshes, eraFlyingObjectMaterials, eraLevel);
}

void MainStateWorldView::UpdateTimeMachineLevelText(int level, std::span<const TimeMachineLevelReward> rewards) {
    // Levels past the end reuse the last reward: with 10 rewards, level 12 reads index 9 and level
    // 1 reads index 0. The level must be at least 1 and the list must not be empty, or the
    // subtraction leads outside it.
    const TimeMachineLevelReward& reward = rewards[std::min<size_t>(level, rewards.size()) - 1];
    const bool showsNumber = reward.Type == TimeMachineLevelReward::RewardType::TimeMachineLootBox;
    // Both objects are set on each call, so the sign from an earlier level cannot remain beside
    // the new one.
    timeMachineLevelText->GetOwner().SetActive(showsNumber);
    timeMachineLevelIcon->GetOwner().SetActive(!showsNumber);
    // Prints the real level and not the clamped one, so level 12 still shows 12.
    if (showsNumber)
        return UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*timeMachineLevelText, level);

    const size_t era = EraIndexOf(reward);
    // An id that mentions both "special" and "era-2" takes entry 1 of specialPathIcons. The
    // gradient follows the era alone, and a list too short for the era makes `at` throw.
    timeMachineLevelIcon->SetSprite((Mentions(reward, "special") ? specialPathIcons : eraIcons).at(era));
    timeMachineLevelIconGradient->SetGradientIndex(gradientIndexes.at(era));
}

void MainStateWorldView::SetTimeMachineUpgradeReady(bool isReady) {
    if (timeMachineUpgradeReadyFx)
        timeMachineUpgradeReadyFx->SetActive(isReady);
}

void MainStateWorldView::EnableRouletteBox(bool enable) {
    // Has to be read before SetActive changes it, as it decides between the entrance and the idle
    // timeline.
    const bool wasShown = rouletteBox->IsActiveSelf();
    // The handler goes before the box is hidden, so a stop caused by hiding cannot start the idle
    // timeline. For a new entrance, removing first keeps it registered just once. A box that is
    // already shown keeps its handler.
    if (!enable || !wasShown)
        rouletteBoxSpawnTimeline->OnStopped.Remove(this, &MainStateWorldView::FinishRouletteBoxSpawn);
    rouletteBox->SetActive(enable);
    if (!enable)
        return;
    if (wasShown)
        return rouletteBoxIdleTimeline->Play();

    rouletteBoxSpawnTimeline->OnStopped.Add(this, &MainStateWorldView::FinishRouletteBoxSpawn);
    rouletteBoxSpawnTimeline->Play();
}

void MainStateWorldView::FinishRouletteBoxSpawn(Director& spawn) {
    // Removes itself first, so one entrance leads to one start of the idle timeline, and later
    // stops do not call it again.
    spawn.OnStopped.Remove(this, &MainStateWorldView::FinishRouletteBoxSpawn);
    rouletteBoxIdleTimeline->Play();
}

void MainStateWorldView::SetRouletteBoxPosition(const Vector3& screenPoint) {
    if (!worldCamera)
        return;
    Vector3 position = rouletteBox->GetLocalPosition();
    // A world x of 10.8 gives 10.8 / 54 - 0.1 = 0.1. The result is a local coordinate, and y and z
    // keep the values just read.
    position.x = worldCamera->ScreenToWorldPoint(screenPoint).x / RoulettePosFactor + RoulettePosOffset;
    rouletteBox->SetLocalPosition(position);
}

void MainStateWorldView::EnableSpawnPointNotifications(bool enable) {
    for (const Ref<MainStateSpawnPoint>& spawnPoint : SpawnPoints)
        spawnPoint->EnableNotification(enable);
}

void MainStateWorldView::OnWorldObjectTapBegan(Vector2 screenPosition) {
    const auto hit = Physics::Raycast(worldCamera->ScreenPointToRay(screenPosition), TouchReach, TouchableLayers);
    // A miss stores null as well, which makes the following OnWorldObjectTapped do nothing instead
    // of clicking an object from an earlier touch.
    lastHitEntryPoint = hit ? hit->Collider->GetOwner().GetComponent<EntryPointCollider>() : nullptr;
    if (!lastHitEntryPoint)
        return;
    switch (lastHitEntryPoint->Type) {
    case EntryPointType::TimeMachine:
        return OnTimeMachineTouchBegan.Raise();
    case EntryPointType::Runner:
        return OnPortalTouchBegan.Raise();
    case EntryPointType::Roulette:
        return OnRouletteTouchBegan.Raise();
    case EntryPointType::CharacterSelection:
        return OnCharacterSelectionTouchBegan.Raise(lastHitEntryPoint->EntryPointId);
    }
}

void MainStateWorldView::OnWorldObjectTapped() {
    if (!lastHitEntryPoint)
        return;
    // No new ray is cast, so the click belongs to the object where the touch began, even if the
    // finger has moved since.
    const EntryPointCollider& entryPoint = *lastHitEntryPoint;
    switch (entryPoint.Type) {
    case EntryPointType::TimeMachine:
        OnTimeMachineClicked.Raise();
        break;
    case EntryPointType::Runner:
        OnPortalClicked.Raise();
        break;
    case EntryPointType::Roulette:
        OnRouletteClicked.Raise();
        break;
    case EntryPointType::CharacterSelection:
        OnCharacterSelectionClicked.Raise(entryPoint.EntryPointId);
        break;
    }
    // The cases above break and do not return, so that each type of entry point gets here and
    // plays its sound after its event.
    entryPoint.PlayAudio();
}

} // namespace Quenlo::Vantrel
