#pragma once

#include "core/math/Vectors.h"
#include "core/object/Ref.h"
#include "model/config/QualityType.h"
#include "model/config/levels/LevelVocabulary.h"

#include <any>
#include <memory>
#include <type_traits>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel::Runner {

class EraTriggerData;
class TutorialTriggerData;
class WorldBlock;
struct BreakableParameters;
struct DynamicHole;
struct RunnerGorvoVehicleControllerContainer;
struct SavePointTrigger;
struct WaveData;

/// What the parts of a run tell each other. `ArgumentOf` has what travels with it.
enum class RunnerEvent {
    GameQuit,
    PlayerDeath,
    PlayerPreContinue,
    PlayerContinue,
    PowerUpActivated,
    QualitySetting,
    ViewDistanceSetting,
    MaterialsSetting,
    MuteNearby,
    ChainReaction,
    PortalSpawned,
    PortalTriggered,
    WorldRecenter,
    SpecialPathEnter,
    SpecialPathExit,
    SpecialPathOutro,
    PushPlayer,
    SpecialPathSpawned,
    SidePathSpawned,
    NewRoadHole,
    EndSwing,
    SavePoint,
    RoadCleanupRequired,
    GetGorvoVehicleController,
    WaveData,
    TutorialMove,
    CharacterViewChanged,
    CurvatureChanged,
    BigJump,
    SpeedPad,
};

/// Where the track has just been cleared.
struct CleanupParameters {
    /// How far ahead of the character the centre lies.
    float Distance = 0;
    /// Already squared.
    float Radius = 0;
};

/// The type of an event's argument; void for one without.
template <RunnerEvent>
struct ArgumentType : std::type_identity<void> {};
template <RunnerEvent Event>
using ArgumentOf = typename ArgumentType<Event>::type;

template <>
struct ArgumentType<RunnerEvent::PowerUpActivated> : std::type_identity<PowerUpType> {};
/// The tier whose view distance applies.
template <>
struct ArgumentType<RunnerEvent::ViewDistanceSetting> : std::type_identity<QualityType> {};
/// These two come from the breakable that broke.
template <>
struct ArgumentType<RunnerEvent::MuteNearby> : std::type_identity<BreakableParameters> {};
template <>
struct ArgumentType<RunnerEvent::ChainReaction> : std::type_identity<BreakableParameters> {};
template <>
struct ArgumentType<RunnerEvent::PortalSpawned> : std::type_identity<Ref<Engine::SceneObject>> {};
template <>
struct ArgumentType<RunnerEvent::PortalTriggered> : std::type_identity<EraTriggerData> {};
/// To subtract from every world position that is kept.
template <>
struct ArgumentType<RunnerEvent::WorldRecenter> : std::type_identity<Vector3> {};
/// The trigger's block.
template <>
struct ArgumentType<RunnerEvent::SpecialPathEnter> : std::type_identity<std::shared_ptr<WorldBlock>> {};
/// These two come with the new block.
template <>
struct ArgumentType<RunnerEvent::SpecialPathSpawned> : std::type_identity<std::shared_ptr<WorldBlock>> {};
template <>
struct ArgumentType<RunnerEvent::SidePathSpawned> : std::type_identity<std::shared_ptr<WorldBlock>> {};
template <>
struct ArgumentType<RunnerEvent::NewRoadHole> : std::type_identity<DynamicHole> {};
template <>
struct ArgumentType<RunnerEvent::SavePoint> : std::type_identity<SavePointTrigger> {};
template <>
struct ArgumentType<RunnerEvent::RoadCleanupRequired> : std::type_identity<CleanupParameters> {};
/// Gorvo's vehicle fills it.
template <>
struct ArgumentType<RunnerEvent::GetGorvoVehicleController>
    : std::type_identity<RunnerGorvoVehicleControllerContainer*> {};
template <>
struct ArgumentType<RunnerEvent::WaveData> : std::type_identity<WaveData> {};
template <>
struct ArgumentType<RunnerEvent::TutorialMove> : std::type_identity<TutorialTriggerData> {};
template <>
struct ArgumentType<RunnerEvent::CurvatureChanged> : std::type_identity<Vector2> {};
/// Whether it was the character that touched the trigger.
template <>
struct ArgumentType<RunnerEvent::BigJump> : std::type_identity<bool> {};
/// Whether it was the character that took the pad.
template <>
struct ArgumentType<RunnerEvent::SpeedPad> : std::type_identity<bool> {};

/// What came with an event.
class RunnerEventArgument {
public:
    RunnerEventArgument() = default;

    /// The argument if it came with one of these events, which share its type. Null for any other event, and for one
    /// that level data raised, unless a bool is what it takes.
    template <RunnerEvent First, RunnerEvent... Others>
    const ArgumentOf<First>* Get() const {
        static_assert((std::is_same_v<ArgumentOf<First>, ArgumentOf<Others>> && ...));
        const bool isWanted = ((event == First) || ... || (event == Others));
        return isWanted ? std::any_cast<ArgumentOf<First>>(&value) : nullptr;
    }

private:
    friend class RunnerObjectsController;
    RunnerEventArgument(RunnerEvent event, std::any value) : event(event), value(std::move(value)) {}

    RunnerEvent event{};
    std::any value;
};

} // namespace Quenlo::Vantrel::Runner
