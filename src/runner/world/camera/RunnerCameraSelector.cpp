/*
 * Switches shots by enabling the new one and setting its animator trigger, while the replaced one
 * goes on a waiting list. Update works through that list once the animator has had its frames and
 * the blend has ended. One table ties each type to a trigger and, by its position, to a shot of
 * the rig, so table and rig must keep the same order. The main camera's background colour is
 * borrowed and given back on destruction.
 */
#include "runner/world/camera/RunnerCameraSelector.h"

#include "core/containers/IsListed.h"
#include "core/errors/Exceptions.h"
#include "engine/animation/Animator.h"
#include "engine/camera_rig/ShotSwitcher.h"
#include "engine/render/Camera.h"
#include "toolkit/effects/ShadowCameraComponent.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel::Runner {
namespace {

using enum RunnerCameraType;

constexpr int FramesForAnimator = 2;

struct ShotEntry {
    RunnerCameraType Type;
    std::string_view Trigger;
};

/// In the order of the rig's shots.
constexpr ShotEntry ShotDictionary[] = {
    {Behind, "SetFollow"},
    {Front, "SetFrontal"},
    {SideLeft, "SetLeftSidePlatformer"},
    {SideRight, "SetRightSidePlatformer"},
    {Top, "SetTopDown"},
    {TurnLeftLowSP, "SetCurveLeftLowSP"},
    {TurnRightLowSP, "SetCurveRightLowSP"},
    {SlideUnder, "SetLowSlideUnder"},
    {UnlockPath, "SetUnlockPath"},
    {BehindFar, "SetFarFollow"},
    {Shake, "SetShake"},
    {Behind45, "SetFollow45"},
    {SideEra3, "SetSideEra3"},
    {FollowEra3, "SetFollowEra3"},
    {Behind25, "SetFollow25"},
    {PortalBehind, "SetFollowPortal"},
    {SideEra3Zoom, "SetSideEra3Zoom"},
    {TurnLeftMidSP, "SetCurveLeftMidSP"},
    {TurnRightMidSP, "SetCurveRightMidSP"},
    {TurnLeftHighSP, "SetCurveLeftHighSP"},
    {TurnRightHighSP, "SetCurveRightHighSP"},
    {SpeedBoost, "SetSpeedBoost"},
    {BigJump, "SetBigJump"},
};

// The index serves both the trigger table and the rig's list of shots. A type without an entry
// throws, so no caller gets an index past the end.
size_t IndexOf(RunnerCameraType type) {
    const auto entry = std::ranges::find(ShotDictionary, type, &ShotEntry::Type);
    if (entry == std::end(ShotDictionary))
        throw ArgumentOutOfRangeException(
            fmt::format("Camera shot {} does not exist in the ShotDictionary", EnumName(type)));
    return static_cast<size_t>(entry - std::begin(ShotDictionary));
}

} // namespace

void RunnerCameraSelector::Describe(FieldTable<RunnerCameraSelector>& table) {
    table.Field("cineCamera", &RunnerCameraSelector::cineCamera).Required();
    table.Field("cameraStateMachineController", &RunnerCameraSelector::cameraStateMachineController).Required();
    // Not required, which is why each use tests it first.
    table.Field("shadowCameraComponent", &RunnerCameraSelector::shadowCameraComponent);
    table.Method("SetCameraShot", &RunnerCameraSelector::SetCameraShot);
    table.Check(&RunnerCameraSelector::CheckShots);
}

void RunnerCameraSelector::CheckShots() const {
    const auto isShotOf = [](const Ref<Engine::Shot>& shot, const ShotEntry& entry) {
        return shot->GetName() == EnumName(entry.Type);
    };
    // The comparison covers the length too, so a surplus shot in the rig fails just as a missing
    // or misplaced one does.
    if (cineCamera && !std::ranges::equal(cineCamera->GetShots(), ShotDictionary, isShotOf))
        throw ArgumentException("The rig needs a shot named after each camera type but Custom, in their order");
}

std::string_view RunnerCameraSelector::GetCameraShotName(RunnerCameraType type) {
    return ShotDictionary[IndexOf(type)].Trigger;
}

Ref<Engine::Shot> RunnerCameraSelector::GetShot(RunnerCameraType type) const {
    return cineCamera->GetShots().at(IndexOf(type));
}

void RunnerCameraSelector::SetCameraShot(RunnerCameraType type) {
    if (type == currentRunnerCameraShot)
        return;
    // Both lookups come before any change, so a type without an entry throws and leaves the
    // current shot as it was.
    const Ref<Engine::Shot> shot = GetShot(type);
    const Ref<Engine::Shot> replaced = GetShot(currentRunnerCameraShot);
    // Changing back and forth during one blend would otherwise list the same shot several times.
    if (!IsListed(disableCameraList, replaced))
        disableCameraList.push_back(replaced);

    shot->SetEnabled(true);
    // Of several changes in one frame the last must win, whichever trigger the animator would look at first.
    cameraStateMachineController->ResetTrigger(GetCameraShotName(currentRunnerCameraShot));
    cameraStateMachineController->SetTrigger(GetCameraShotName(type));
    currentRunnerCameraShot = type;
    // Each change starts the wait anew: the next two updates only count down, and the third is the
    // first to look at the list. Before that the animator may not have begun the blend, and
    // IsBlending would say nothing about this change.
    skip = FramesForAnimator;

    if (shadowCameraComponent)
        shadowCameraComponent->SetCameraShot(type);
}

void RunnerCameraSelector::Update() {
    if (skip > 0) {
        --skip;
        return;
    }
    if (disableCameraList.empty() || cineCamera->IsBlending())
        return;
    const Ref<Engine::Shot> activeCamera = GetShot(currentRunnerCameraShot);
    // A replaced shot that is still live stays listed and is looked at again next frame, so the
    // picture does not lose its source.
    std::erase_if(disableCameraList, [&](const Ref<Engine::Shot>& shot) {
        if (shot == cineCamera->GetLiveShot() && shot != activeCamera)
            return false;
        // A shot may have been chosen again while it waited. Going from Behind to Front and back
        // lists both; Behind then stays enabled, and Front is disabled once it is no longer live.
        shot->SetEnabled(shot == activeCamera);
        return true;
    });
}

Quaternion RunnerCameraSelector::GetCameraDirection() const {
    // With no live shot, the rotation of the followed object stands in.
    if (const Ref<Engine::Shot> live = cineCamera->GetLiveShot())
        return live->GetOwner().GetRotation();
    return cineCamera->Follow->GetRotation();
}

void RunnerCameraSelector::SetFarPlaneClip(float z) {
    if (!cineCamera)
        return;
    for (const Ref<Engine::Shot>& shot : cineCamera->GetShots())
        if (const auto plain = shot.As<Engine::CameraShot>())
            plain->Lens.FarClip = z;
}

void RunnerCameraSelector::ApplyClearColor(const Color& color) {
    const Ref<Engine::Camera> mainCamera = Engine::Camera::GetMain();
    if (!mainCamera)
        return;
    // Only the first call stores the colour. A later one would find a colour set by the run and
    // lose the one to be restored.
    if (!colorBeforeRun)
        colorBeforeRun = mainCamera->BackgroundColor;
    mainCamera->BackgroundColor = color;
}

void RunnerCameraSelector::WhenDestroyed() {
    if (const Ref<Engine::Camera> mainCamera = Engine::Camera::GetMain(); mainCamera && colorBeforeRun)
        mainCamera->BackgroundColor = *colorBeforeRun;
}

void RunnerCameraSelector::MoveWithWorld(const Vector3& shift) {
    cineCamera->MoveWithWorld(shift);
}

void RunnerCameraSelector::EnableCamera(bool enable) {
    GetOwner().SetActive(enable);
    if (!enable)
        return;
    // Dropping the earlier state makes the rig start at its new place instead of easing over from
    // where it was switched off.
    cineCamera->ForgetPreviousState();
    // An animator wakes up in its entry state.
    cameraStateMachineController->SetTrigger(GetCameraShotName(currentRunnerCameraShot));
}

void RunnerCameraSelector::SetIsUsingJetpack(bool isUsingJetpack) {
    if (shadowCameraComponent)
        shadowCameraComponent->SetIsUsingJetpack(isUsingJetpack);
}

} // namespace Quenlo::Vantrel::Runner
