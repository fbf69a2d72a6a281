#pragma once

namespace Quenlo::Vantrel {

/// The set-ups of the run's camera. The rig holds a shot for each but `Custom`, in this order.
enum class RunnerCameraType {
    Behind,
    Front,
    SideLeft,
    SideRight,
    Top,
    TurnLeftLowSP,
    TurnRightLowSP,
    SlideUnder,
    UnlockPath,
    BehindFar,
    Custom,
    Shake,
    Behind45,
    SideEra3,
    FollowEra3,
    Behind25,
    PortalBehind,
    SideEra3Zoom,
    TurnLeftMidSP,
    TurnRightMidSP,
    TurnLeftHighSP,
    TurnRightHighSP,
    SpeedBoost,
    BigJump,
};

} // namespace Quenlo::Vantrel
