/*
 * Derives the physics of a jump from its height and rise time, and translates swipes to suit the
 * current camera. The settings hold only what a designer can measure, and gravity and take-off
 * speed are worked out from them at each call, so the two always match.
 */
#include "model/config/settings/RunnerSettings.h"

#include "model/config/InvalidConfigException.h"

#include <cmath>

namespace Quenlo::Vantrel {

// Solves height = gravity * time² / 2 for gravity. A height of 2 reached in 0.5 seconds gives 2 *
// 2 / 0.25 = 16.
float CharacterRunnerProperties::GetGravity() const {
    return 2 * JumpHeight / (JumpTime * JumpTime);
}

// The speed that gravity uses up exactly at the top: with gravity 16 and height 2 it is the root
// of 64, which is 8.
float CharacterRunnerProperties::GetJumpImpulse() const {
    return std::sqrt(2 * GetGravity() * JumpHeight);
}

void CharacterRunnerProperties::CheckJump() const {
    // A time of zero would make `GetGravity` divide by zero.
    RequireOfConfig(JumpHeight > 0 && JumpTime > 0, "a jump needs a height and a time");
}

void CharacterRunnerProperties::Describe(FieldTable<CharacterRunnerProperties>& table) {
    table.Field("jumpHeight", &CharacterRunnerProperties::JumpHeight);
    table.Field("jumpTime", &CharacterRunnerProperties::JumpTime);
    table.Field("slideDuration", &CharacterRunnerProperties::SlideDuration);
    table.Field("dizzyDuration", &CharacterRunnerProperties::DizzyDuration);
    table.Field("laneChangeDuration", &CharacterRunnerProperties::LaneChangeDuration);
    table.Field("characterRunnerEntryDuration", &CharacterRunnerProperties::CharacterRunnerEntryDuration);
    table.Field("characterReviveDuration", &CharacterRunnerProperties::CharacterReviveDuration);
    table.Check(&CharacterRunnerProperties::CheckJump);
}

void InputFilterEntry::Describe(FieldTable<InputFilterEntry>& table) {
    table.Field("onSwipeUp", &InputFilterEntry::OnSwipeUp);
    table.Field("onSwipeDown", &InputFilterEntry::OnSwipeDown);
    table.Field("onSwipeLeft", &InputFilterEntry::OnSwipeLeft);
    table.Field("onSwipeRight", &InputFilterEntry::OnSwipeRight);
}

void InputFilterForRunnerCamera::Describe(FieldTable<InputFilterForRunnerCamera>& table) {
    table.Field("cameraType", &InputFilterForRunnerCamera::CameraType);
    table.Field("inputFilter", &InputFilterForRunnerCamera::InputFilter);
}

SwipeDirection RunnerCameraInputFilterSettings::FilterInputForRunnerCamera(SwipeDirection swipe,
                                                                           RunnerCameraType cameraType) const {
    // The first entry for a camera wins, and later ones for the same camera have no effect.
    for (const auto& [filteredCamera, filter] : InputFilters)
        if (filteredCamera == cameraType) {
            // The swipe's number is the index, so this order must match the values of
            // `SwipeDirection`. A number past the end makes `at` throw.
            const std::array bySwipe{filter.OnSwipeUp, filter.OnSwipeDown, filter.OnSwipeLeft, filter.OnSwipeRight,
                                     SwipeDirection::None};
            return bySwipe.at(static_cast<size_t>(swipe));
        }
    return swipe;
}

void RunnerCameraInputFilterSettings::Describe(FieldTable<RunnerCameraInputFilterSettings>& table) {
    table.Field("inputFilters", &RunnerCameraInputFilterSettings::InputFilters);
}

} // namespace Quenlo::Vantrel
