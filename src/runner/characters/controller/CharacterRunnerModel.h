#pragma once

#include "core/math/Vectors.h"
#include "core/object/Trackable.h"
#include "core/time/DateTime.h"
#include "model/config/RunnerCameraType.h"
#include "runner/characters/controller/CharacterRunnerStateId.h"
#include "runner/game_path/PathFollower.h"

namespace Quenlo::Vantrel {
class IContext;
}

namespace Quenlo::Vantrel::Runner {

/// The state of one runner, which the whole run reads. The antagonist has one of his own.
class CharacterRunnerModel final : public Trackable {
public:
    explicit CharacterRunnerModel(const IContext& context);

    /// In degrees. Each keeps the other, even in the middle of a somersault.
    void SetYaw(float yaw);
    void SetPitch(float pitch);

    const IContext& Context;
    /// When the model was made, in UTC.
    const DateTime StartTime;

    /// A request: the character's controller applies it at its next chance, unless a later one overwrites it.
    CharacterRunnerStateId State = CharacterRunnerStateId::None;
    Runner::PathFollower PathFollower;
    /// Of the feet, in the world.
    Vector3 Position{0};
    Quaternion Rotation{1, 0, 0, 0};
    bool OnGround = false;

    /// Along the path, in units a second.
    float RealSpeed = 0;
    /// While set, the states take `RealSpeed` from the path.
    bool UsePathSpeed = true;
    /// The vertical speed; up is positive.
    float JumpImpulse = 0;
    /// 0 while a curve, a rope or the jetpack holds the height.
    float Gravity = 0;
    bool UsePhysics = false;
    /// Slows and shortens the lane switch that a big crash starts.
    bool IsBigCrash = false;
    /// A developer's switch: obstacles and hazards do nothing.
    bool NoCrashMode = false;

    RunnerCameraType CameraType = RunnerCameraType::Behind;
    /// Whose sides a swipe means: `CameraType`, or still `Front` until the camera has swung round the runner.
    RunnerCameraType SwipeView = RunnerCameraType::Behind;
    Quaternion CameraDirection{1, 0, 0, 0};

    bool UsedSavePoint = false;
    /// Where the current flight will end; the track is kept free there.
    Vector3 JetPackLanding{0};
    int GoldBars = 0;
    /// The run has ended. The runner may still tumble into gold while its screen leaves, but that does not count.
    bool IsGoldPaidOut = false;
    int Score = 0;

    void AddGoldBars(int amount) { GoldBars += IsGoldPaidOut ? 0 : amount; }
};

} // namespace Quenlo::Vantrel::Runner
