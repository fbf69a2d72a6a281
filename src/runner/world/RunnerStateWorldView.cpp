/*
 * Runs the time scale of a run. Pausing, resuming and reviving write a current and a target scale
 * into a process-wide clock, and each Update moves the current one towards the target, hands it to
 * the engine and raises OnUpdate. The clock outlives a view, so WhenStarted sets both scales again
 * for each run.
 */
#include "runner/world/RunnerStateWorldView.h"

#include "core/math/Scalars.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/Time.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "toolkit/effects/PausingComponents.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

/// How far the time scale may move in a real second.
constexpr float TimeScaleEasing = 0.5f;

// Update copies CurrentTimeScale to the engine every frame, so a scale set on Time alone lasts
// only until the next Update.
struct RunClock {
    float CurrentTimeScale = 1;
    float TargetTimeScale = 1;
    bool InRunner = false;
    bool ForceWorldReposition = false;
    std::map<StatusEffectType, float> DebugAddOnsRemainingTime;
};

RunClock& Shared() {
    return ProcessWide<RunClock>();
}

void PauseEffects(bool isPaused) {
    RunnerStateWorldView::ToggleVFX(isPaused ? 0 : 1);
    ParticleSystemPausingComponent::Pause(isPaused);
    TimelinePausingComponent::Pause(isPaused);
    TrailRendererPausingComponent::Pause(isPaused);
}

} // namespace

void RunnerStateWorldView::Describe(FieldTable<RunnerStateWorldView>& table) {
    table.Field("spawnPoint", &RunnerStateWorldView::SpawnPoint).Required();
    table.Field("cameraSelector", &RunnerStateWorldView::CameraSelector).Required();
    table.Field("worldRoot", &RunnerStateWorldView::WorldRoot).Required();
    table.Field("poolRoot", &RunnerStateWorldView::PoolRoot).Required();
}

void RunnerStateWorldView::OnPause() {
    isGamePaused = true;
    Time::SetTimeScale(0);
    // Both scales go to 0 as well, or the next Update would set time running again.
    SetTimeScale(0);
    PauseEffects(true);
}

void RunnerStateWorldView::OnUnPause(bool slowMotion) {
    isGamePaused = false;
    // In slow motion the current scale stays at the 0 that the pause left, and Update raises it by
    // 0.5 per real second. Otherwise it jumps to 1, and there is nothing left to ease.
    if (!slowMotion)
        Shared().CurrentTimeScale = 1;
    Shared().TargetTimeScale = 1;
    Time::SetTimeScale(1);
    PauseEffects(false);
}

void RunnerStateWorldView::OnSaveMeDone() {
    // The climb starts at 0 whatever the scale was: a frame of 0.02 real seconds brings it to
    // 0.01. The pause flag and the paused effects are not touched here.
    Shared().CurrentTimeScale = 0;
    Shared().TargetTimeScale = 1;
    Time::SetTimeScale(1);
}

void RunnerStateWorldView::SetTimeScale(float scale) {
    Shared().CurrentTimeScale = scale;
    Shared().TargetTimeScale = scale;
}

void RunnerStateWorldView::ToggleVFX(float speed) {
    Shader::Globals().SetFloat("_UpdateSpeed", speed);
}

bool RunnerStateWorldView::InRunner() {
    return Shared().InRunner;
}

bool& RunnerStateWorldView::ForceWorldReposition() {
    return Shared().ForceWorldReposition;
}

std::map<StatusEffectType, float>& RunnerStateWorldView::DebugAddOnsRemainingTime() {
    return Shared().DebugAddOnsRemainingTime;
}

void RunnerStateWorldView::WhenStarted() {
    Shared().InRunner = true;
    SetTimeScale(1);
    Time::SetTimeScale(1);
    ToggleVFX(1);
}

void RunnerStateWorldView::WhenDestroyed() {
    Shared().InRunner = false;
    Shared().TargetTimeScale = 1;
    Time::SetTimeScale(1);
}

void RunnerStateWorldView::Update() {
    RunClock& clock = Shared();
    // The step is measured in unscaled time, because scaled time stands still at a scale of 0 and
    // the clock could never leave it.
    clock.CurrentTimeScale =
        MoveTowards(clock.CurrentTimeScale, clock.TargetTimeScale, TimeScaleEasing * Time::GetUnscaledDeltaTime());
    Time::SetTimeScale(clock.CurrentTimeScale);
    OnUpdate.Raise(Time::GetDeltaTime());
}

void RunnerStateWorldView::LateUpdate() {
    OnLateUpdate.Raise();
}

} // namespace Quenlo::Vantrel::Runner
