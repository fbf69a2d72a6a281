/*
 * Gives the animator parameters shared constants, so that code which sets one need not spell its
 * name again. They are grouped by the kind of value the animator takes: triggers, booleans, one
 * float and one integer. VehicleRunnerWorldView hands its triggers and booleans to both the
 * rider's and the vehicle's animator, so those two have to agree on the names.
 */
#pragma once

#include "engine/animation/AnimatorId.h"

/// The animator parameters that running views set, on foot or on a vehicle.
namespace Quenlo::Vantrel::Runner::RunnerWorldAnimationIds {

using Engine::AnimatorId;

// Triggers
inline constexpr AnimatorId StartRun = "StartRun";
inline constexpr AnimatorId Intro = "Intro";
inline constexpr AnimatorId SwitchLeft = "SwitchLeft";
inline constexpr AnimatorId SwitchRight = "SwitchRight";
inline constexpr AnimatorId Jump = "Jump";
inline constexpr AnimatorId Slide = "Slide";
inline constexpr AnimatorId JumpSlideDown = "JumpSlideDown";
inline constexpr AnimatorId Swing = "Swing";
inline constexpr AnimatorId JumpSwing = "JumpSwing";
inline constexpr AnimatorId BumpLeft = "BumpLeft";
inline constexpr AnimatorId BumpRight = "BumpRight";
// VehicleRunnerWorldView falls back on this one for a collision action other than SideCrash and
// BigCrash.
inline constexpr AnimatorId SmallCrash = "SmallCrash";
inline constexpr AnimatorId BigCrash = "BigCrash";
inline constexpr AnimatorId SideCrash = "SideCrash";
inline constexpr AnimatorId SplashCrash = "SplashCrash";
inline constexpr AnimatorId Revive = "Revive";
// The jetpack calls of VehicleRunnerWorldView are empty, so it sends none of the jetpack triggers.
inline constexpr AnimatorId JetpackFly = "JetpackFly";
inline constexpr AnimatorId JetpackFall = "JetpackFall";
inline constexpr AnimatorId JetpackSwitchLeft = "JetpackSwitchLeft";
inline constexpr AnimatorId JetpackSwitchRight = "JetpackSwitchRight";
inline constexpr AnimatorId JetpackJump = "JetpackJump";
inline constexpr AnimatorId JetpackSlide = "JetpackSlide";
inline constexpr AnimatorId Blink = "Blink";

// Booleans
inline constexpr AnimatorId IsTouchingGround = "IsTouchingGround";
inline constexpr AnimatorId Reverse = "Reverse";

/// A factor on the speed of the running steps; 0 stands.
inline constexpr AnimatorId Pace = "Pace";

// Integers
inline constexpr AnimatorId ForcedRandomInt = "ForcedRandomInt";

} // namespace Quenlo::Vantrel::Runner::RunnerWorldAnimationIds
