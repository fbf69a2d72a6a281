/*
 * Announces the portal of a freshly spawned piece of scenery to the runner's other objects, and
 * lists the piece's fields by name.
 */
#include "runner/world/generator/EnvironmentPiece.h"

#include "engine/scene/SceneObject.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/world/RunnerObjectsController.h"

namespace Quenlo::Vantrel::Runner {

void EnvironmentPiece::OnSpawn() {
    // Does nothing for a piece without a portal, or while no controller exists to pass the event
    // on.
    if (const auto registry = RunnerObjectsController::GetInstance(); registry && Portal)
        registry->TriggerRunnerEvent<RunnerEvent::PortalSpawned>(Portal);
}

void EnvironmentPiece::Describe(FieldTable<EnvironmentPiece>& table) {
    table.Field("portal", &EnvironmentPiece::Portal);
    table.Field("roadMeshTransform", &EnvironmentPiece::RoadMeshTransform);
    table.Field("length", &EnvironmentPiece::Length);
    table.Field("ambientType", &EnvironmentPiece::AmbientType);
    table.Field("jetpackColliders", &EnvironmentPiece::JetpackColliders);
}

} // namespace Quenlo::Vantrel::Runner
