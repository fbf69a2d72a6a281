#pragma once

#include "runner/placeables/PlaceableController.h"

#include <limits>

namespace Quenlo::Engine {
class Animator;
class Director;
class Shot;
} // namespace Quenlo::Engine

namespace Quenlo::Timeline {
class TimelineBookmark;
class TimelineBookmarkComponent;
} // namespace Quenlo::Timeline

namespace Quenlo::Vantrel::Runner {

class VehicleRunnerWorldView;

/// The animation tracks that a cut scene leaves for code to bind.
namespace CutSceneTracks {

inline constexpr std::string_view CharacterAnimationTrack = "BroloCharacter";
inline constexpr std::string_view CharacterVehicleAnimationTrack = "BroloVehicle";
inline constexpr std::string_view GorvoAnimationTrack = "GorvoCharacter";
inline constexpr std::string_view GorvoVehicleAnimationTrack = "GorvoVehicle";

/// Each binds a rider and its vehicle to their two tracks; an empty view clears them.
void BindCharacter(Engine::Director& director, const Ref<VehicleRunnerWorldView>& view);
void BindGorvo(Engine::Director& director, const Ref<VehicleRunnerWorldView>& view);

} // namespace CutSceneTracks

/// The base of the cut scenes in which the character boards a vehicle that waits behind a special path's gate.
/// Its timeline loops up to the bookmark "Intro" while it waits, and plays the boarding from there.
class PlaceableVehicleIntro : public Placeable {
    QN_TYPE(PlaceableVehicleIntro, Placeable);

    /// Speaks in the character's voice.
    Ref<Engine::SceneObject> CharacterAudioEmitter;

    /// Raised by the timeline's signals of the same names.
    Event<> OnCharacterIntroEnd;
    Event<> OnGorvoIntroEnd;

    void OnSpawn() override;

    Engine::Director& GetIntroTimeline() const;
    void PlayFromStart() const;
    void PlayBoarding() const;
    /// Lets the intro's own shot take over from the run's cameras, or hands back.
    void SetCameraLive(bool isLive) const;

    static void Describe(FieldTable<PlaceableVehicleIntro>& table);

private:
    void OnReachBookmark(const Timeline::TimelineBookmark& bookmark) const;
    void SignalCharacterIntroEnd() { OnCharacterIntroEnd.Raise(); }
    void SignalGorvoIntroEnd() { OnGorvoIntroEnd.Raise(); }

    Ref<Timeline::TimelineBookmarkComponent> introTimeline;
    Ref<Engine::Shot> introAnimationCamera;
};

/// The base of the controllers of a `PlaceableVehicleIntro`. It parks the vehicle, steers the character to it at the
/// end of the approach, starts the boarding, and keeps the character with the rider's root joint while that plays. A
/// vehicle that the character has not taken over is released at the exit.
class VehicleIntroController : public PlaceableControllerBase {
public:
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

protected:
    struct Staging {
        std::string VehicleId;
        /// Where the vehicle waits.
        Ref<Engine::SceneObject> VehicleAnchor;
        /// Where the boarding starts and ends.
        Ref<Engine::SceneObject> StartAnchor;
        Ref<Engine::SceneObject> FinishAnchor;
        /// The distance from the start at which swipes stop counting.
        float NoInputDistance = 0;
    };

    /// Call it from `OnEnter`. The vehicle waits without its rider.
    void Park(Staging newStaging);
    /// Empty once the character has taken it over.
    const Ref<VehicleRunnerWorldView>& GetVehicle() const { return vehicle; }
    bool HasBoardingStarted() const { return introPlayed; }

    /// For the end of the boarding: frees the vehicle from the timeline, and moves the character on along its path to
    /// where it has been carried.
    void FinishBoarding();
    /// Makes the vehicle the character's body, and starts the physics again.
    void TakeOverVehicle();

    /// Until it is, the character is ignored.
    virtual bool IsReady() const { return true; }
    /// In every frame that the character spends on the intro's block, ahead of the checks for the boarding.
    virtual void OnCharacterOnBlock() {}
    virtual void OnBoardingStarted() = 0;

    float GetPlayerDistanceFrom(const Engine::SceneObject& anchor) const;

private:
    PlaceableVehicleIntro& GetIntro() const;
    void WatchApproach();
    /// Makes a jump end before the vehicle is reached, `distance` ahead.
    void LandInTime(float distance) const;
    void StartBoarding();
    void FollowRider() const;

    Staging staging;
    Ref<VehicleRunnerWorldView> vehicle;
    Ref<Engine::SceneObject> riderRoot;
    float lastPlayerDistance = std::numeric_limits<float>::infinity();
    bool introTimelinePlayed = false;
    bool controlsDisabled = false;
    bool introPlayed = false;
};

} // namespace Quenlo::Vantrel::Runner
