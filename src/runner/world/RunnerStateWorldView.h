#pragma once

#include "core/object/ProcessWide.h"
#include "runner/world/StatusEffectType.h"
#include "screen_base/BaseStateViews.h"

#include <map>

namespace Quenlo::Vantrel::Runner {

class RunnerCameraSelector;

/// The scene of a run, and its clock: each frame it eases the game's time scale towards a target and raises the
/// update on which the whole run hangs. The screens that follow get time back at full speed.
class RunnerStateWorldView final : public BaseStateWorldView {
    QN_TYPE(RunnerStateWorldView, BaseStateWorldView);

    /// Where a character's view waits until it is put on the track.
    Ref<Engine::SceneObject> SpawnPoint;
    Ref<RunnerCameraSelector> CameraSelector;
    Ref<Engine::SceneObject> WorldRoot;
    Ref<Engine::SceneObject> PoolRoot;

    /// With the frame's scaled time. It comes while paused too, with 0.
    Event<float> OnUpdate;
    Event<> OnLateUpdate;

    /// Stops time and the effects that have a clock of their own.
    void OnPause();
    /// With `slowMotion`, time takes two seconds to get back to full speed.
    void OnUnPause(bool slowMotion);
    /// Lets time run up from a standstill.
    void OnSaveMeDone();
    bool IsGamePaused() const { return isGamePaused; }

    /// Without easing, from the next frame.
    static void SetTimeScale(float scale);
    /// The pace of what shaders animate by themselves.
    static void ToggleVFX(float speed);
    static bool InRunner();

    /// Set to have the world re-centred in the next frame, which clears it.
    static bool& ForceWorldReposition();
    /// For the developer panel: its no-crash switch, and the seconds left of each status effect.
    static Event<bool>& OnNoCrashModeToggle() { return ProcessWide<NoCrashSwitch>().OnToggle; }
    static std::map<StatusEffectType, float>& DebugAddOnsRemainingTime();

    static void Describe(FieldTable<RunnerStateWorldView>& table);

private:
    struct NoCrashSwitch {
        Event<bool> OnToggle;
    };

    void WhenStarted() override;
    void WhenDestroyed() override;
    void Update() override;
    void LateUpdate() override;

    bool isGamePaused = false;
};

} // namespace Quenlo::Vantrel::Runner
