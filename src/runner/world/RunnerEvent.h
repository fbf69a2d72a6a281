#pragma once

namespace Quenlo::Vantrel::Runner {

/// What the parts of a run tell each other, and the argument that travels with it. Level data may name any of these
/// for an event trigger, whose argument is a bool: whether it was the character that touched it.
enum class RunnerEvent {
    GameQuit,
    PlayerDeath,
    PlayerPreContinue,
    PlayerContinue,
    /// With the `PowerUpType`.
    PowerUpActivated,
    QualitySetting,
    /// With the `QualityType` whose view distance applies.
    ViewDistanceSetting,
    MaterialsSetting,
    /// These two come with the parameters of the breakable that broke.
    MuteNearby,
    ChainReaction,
    /// With the portal's scene object.
    PortalSpawned,
    /// With the trigger's data.
    PortalTriggered,
    /// With the `Vector3` to subtract from every world position that is kept.
    WorldRecenter,
    /// With the trigger's world block.
    SpecialPathEnter,
    SpecialPathExit,
    SpecialPathOutro,
    PushPlayer,
    /// These two come with the new world block.
    SpecialPathSpawned,
    SidePathSpawned,
    /// With the hole.
    NewRoadHole,
    EndSwing,
    /// With the save point.
    SavePoint,
    /// With `CleanupParameters`.
    RoadCleanupRequired,
    /// With a container, which Gorvo's vehicle fills.
    GetGorvoVehicleController,
    /// With the storm's waves.
    WaveData,
    /// With the trigger's data.
    TutorialMove,
    CharacterViewChanged,
    /// With the curvature, a `Vector2`.
    CurvatureChanged,
    BigJump,
    /// With a bool: whether it was the character that took the pad.
    SpeedPad,
};

/// Where the track has just been cleared.
struct CleanupParameters {
    /// How far ahead of the character the centre lies.
    float Distance = 0;
    /// Already squared.
    float Radius = 0;
};

} // namespace Quenlo::Vantrel::Runner
