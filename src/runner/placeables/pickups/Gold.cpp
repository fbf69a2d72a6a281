#include "runner/placeables/pickups/Gold.h"

#include "core/math/Rotations.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/IContext.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/world/RunnerStateUiView.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Gold up to this height belongs to the road; the jetpack's own lies higher.
constexpr float HighestGroundGold = 3;
constexpr float RippleDegreesPerUnit = 16;
constexpr float CrashRadius = 2.5f;
/// How much nearer to the camera than the crash somebody may come to lie.
constexpr float LongestFall = 1.1f;
constexpr float LeastCrashHeight = 0.3f;

// How a pile sways about each axis: in degrees, and in radians a second.
const Vector3 SwayAngles{10, 10, -5};
const Vector3 SwayPaces{2, 3, 4};

} // namespace

void PlaceableGoldBar::Describe(FieldTable<PlaceableGoldBar>& table) {
    table.Field("mesh", &PlaceableGoldBar::Mesh).Required();
}

void PlaceableGoldPile::Describe(FieldTable<PlaceableGoldPile>& table) {
    table.Field("model", &PlaceableGoldPile::Model).Required();
}

void GoldController::OnEnter() {
    CollectibleController::OnEnter();
    IsMagnetizable = true;
}

void GoldController::Credit(int goldBars, std::string_view effectName) {
    RunnerModel->AddGoldBars(goldBars);
    UiView->OnGoldCollected(RunnerModel->GoldBars);
    CharacterController->CharacterRunnerView->PlayFx(effectName);
}

bool GoldController::IsOverflown() const {
    return RunnerObjectsController->IsStatusActive(StatusEffectType::Jetpack) &&
           GetViewObject().GetPosition().y <= HighestGroundGold;
}

void GoldBarController::OnEnter() {
    GoldController::OnEnter();
    PlaceableTransform = view->Mesh;
    const float distance = glm::distance(GetViewObject().GetPosition(), RunnerModel->Position);
    rotationYOffset = AngleAxis(RippleDegreesPerUnit * distance, Axis::Up);
}

void GoldBarController::OnUpdate(float deltaTime) {
    if (IsOverflown() && IsBeforeLandingZone())
        return Despawn();
    GoldController::OnUpdate(deltaTime);
    if (HidesCrash())
        Despawn();
}

bool GoldBarController::IsBeforeLandingZone() const {
    const Vector3 ahead = RunnerModel->CameraDirection * Axis::Forward;
    return glm::dot(ahead, GetViewObject().GetPosition() - RunnerModel->JetPackLanding) < 0;
}

/// Bars hang over an obstacle just where whoever has run into it is to be seen, and those in the same lane may lie
/// between the fallen and the camera. A continue clears the place anyway. What a magnet has caught still arrives.
bool GoldBarController::HidesCrash() const {
    if (RunnerModel->State != CharacterRunnerStateId::Dead || IsMagnetized())
        return false;
    const Vector3 place = glm::inverse(RunnerModel->Rotation) *
                          (PlaceableTransform->GetPosition() - CollectibleHelperController::GetShared().PlayerCenter);
    const bool isOnCamerasSide = RunnerModel->CameraType == RunnerCameraType::Front ? place.z > 0 : place.z < 0;
    const bool isBeforeFallen = isOnCamerasSide && std::abs(place.x) < Lanes::Width / 2;
    const float distance = glm::length(place);
    return isBeforeFallen ? distance < CrashRadius + LongestFall : place.y > LeastCrashHeight && distance < CrashRadius;
}

void GoldBarController::Animate(float) {
    GetViewObject().SetRotation(RunnerModel->Rotation);
    view->Mesh->SetLocalRotation(CollectibleHelperController::GetShared().Rotation * rotationYOffset);
}

void GoldBarController::Collect() {
    GoldController::Collect();
    Credit(1, "GoldbarPickup");
    Despawn();
}

void GoldPileController::OnEnter() {
    GoldController::OnEnter();
    PlaceableTransform = view->Model;
    const auto& reward = RunnerModel->Context.GetConfigurationProvider().GameExtConfiguration.GoldPileReward;
    goldPileRewardAmount = reward ? static_cast<int>(reward->Value) : 0;
}

void GoldPileController::OnUpdate(float deltaTime) {
    GoldController::OnUpdate(deltaTime);
    if (IsOverflown())
        GetViewObject().SetActive(false);
}

void GoldPileController::Animate(float deltaTime) {
    animationTime += deltaTime;
    view->Model->SetLocalEulerAngles(SwayAngles * glm::sin(SwayPaces * animationTime));
}

void GoldPileController::Collect() {
    GoldController::Collect();
    Credit(goldPileRewardAmount, "GoldPilePickup");
}

} // namespace Quenlo::Vantrel::Runner
