#pragma once

#include "engine/assets/Asset.h"
#include "model/config/levels/LevelVocabulary.h"
#include "model/config/settings/SwipeDirection.h"

namespace Quenlo::Vantrel {

/// How the running character moves. Heights are in world units, times in seconds.
class CharacterRunnerProperties final : public Engine::Asset {
    QN_TYPE(CharacterRunnerProperties, Engine::Asset);

    float JumpHeight = 0;
    /// From the ground to the top.
    float JumpTime = 0;
    float SlideDuration = 0;
    float DizzyDuration = 0;
    float LaneChangeDuration = 0;
    float CharacterRunnerEntryDuration = 0;
    float CharacterReviveDuration = 0;

    float GetGravity() const;
    /// The upward speed at take-off.
    float GetJumpImpulse() const;

    static void Describe(FieldTable<CharacterRunnerProperties>& table);

private:
    void CheckJump() const;
};

/// What each swipe counts as; `None` ignores it.
struct InputFilterEntry {
    SwipeDirection OnSwipeUp = SwipeDirection::None;
    SwipeDirection OnSwipeDown = SwipeDirection::None;
    SwipeDirection OnSwipeLeft = SwipeDirection::None;
    SwipeDirection OnSwipeRight = SwipeDirection::None;

    static void Describe(FieldTable<InputFilterEntry>& table);
};

struct InputFilterForRunnerCamera {
    RunnerCameraType CameraType = RunnerCameraType::Behind;
    InputFilterEntry InputFilter;

    static void Describe(FieldTable<InputFilterForRunnerCamera>& table);
};

/// Keeps swipes natural under cameras that look from the side or the front.
class RunnerCameraInputFilterSettings final : public Engine::Asset {
    QN_TYPE(RunnerCameraInputFilterSettings, Engine::Asset);

    std::vector<InputFilterForRunnerCamera> InputFilters;

    /// A camera without a filter keeps every swipe.
    SwipeDirection FilterInputForRunnerCamera(SwipeDirection swipe, RunnerCameraType cameraType) const;

    static void Describe(FieldTable<RunnerCameraInputFilterSettings>& table);
};

} // namespace Quenlo::Vantrel
