/*
 * Keeps one record for the whole process, from which pickups and speed pads read the characters'
 * centres and the common spin. Each update shifts the player's centre into the previous one, so
 * that the pair spans one frame's movement. A teleport makes the two equal, and a recentring of
 * the world shifts both alike. Leaving resets the record.
 */
#include "runner/placeables/pickups/CollectibleHelperController.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float DegreesPerSecond = 300;
constexpr float FullTurn = 360;
constexpr float CenterHeight = 0.5f;

CollectibleHelperController::Shared& EditShared() {
    return ProcessWide<CollectibleHelperController::Shared>();
}

Vector3 CenterOf(const CharacterRunnerModel& runner) {
    return runner.Position + Axis::Up * CenterHeight;
}

} // namespace

const CollectibleHelperController::Shared& CollectibleHelperController::GetShared() {
    return EditShared();
}

void CollectibleHelperController::SetGorvoRunnerModel(const Ref<CharacterRunnerModel>& model) {
    // Passing null ends Gorvo's activity but leaves his last centre in the record, so ask
    // IsGorvoActive before using it. A new model sets the centre at once, without waiting for the
    // next update.
    EditShared().GorvoRunnerModel = model;
    if (model)
        EditShared().GorvoCenter = CenterOf(*model);
}

bool CollectibleHelperController::IsGorvoActive() {
    return static_cast<bool>(GetShared().GorvoRunnerModel);
}

void CollectibleHelperController::OnPlayerTeleport(const CharacterRunnerModel& character) {
    Shared& shared = EditShared();
    // With equal centres the step is zero, and pickups are tested only around the new place.
    shared.PreviousPlayerCenter = shared.PlayerCenter = CenterOf(character);
}

void CollectibleHelperController::OnEnter() {
    // Without this, the first sweep would start from the record's zero vector.
    OnPlayerTeleport(*RunnerModel);
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &CollectibleHelperController::OnRunnerEvent);
}

void CollectibleHelperController::OnUpdate(float deltaTime) {
    Shared& shared = EditShared();
    // Wrapping keeps the angle within one turn: 358 degrees plus 0.02 s * 300 gives 364, which
    // becomes 4.
    angle = Repeat(angle + DegreesPerSecond * deltaTime, FullTurn);
    shared.Rotation = AngleAxis(angle, Axis::Up);
    // The exchange stores the new centre and hands back the old one, so both change in one step.
    shared.PreviousPlayerCenter = std::exchange(shared.PlayerCenter, CenterOf(*RunnerModel));
    if (shared.GorvoRunnerModel)
        shared.GorvoCenter = CenterOf(*shared.GorvoRunnerModel);
}

void CollectibleHelperController::OnExit() {
    // This also lets go of the reference to Gorvo's model.
    EditShared() = {};
}

/// Both ends of the frame's sweep move with the world. Left behind, the earlier one would lie far down the track, and
/// the character would take all the gold in between.
void CollectibleHelperController::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    const auto* offset = argument.Get<RunnerEvent::WorldRecenter>();
    if (!offset)
        return;
    EditShared().PreviousPlayerCenter -= *offset;
    EditShared().PlayerCenter -= *offset;
}

} // namespace Quenlo::Vantrel::Runner
