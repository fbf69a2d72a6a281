#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"
#include "model/config/settings/Collisions.h"

namespace Quenlo::Vantrel::Runner {

/// Those on the object of the collider that was hit. Anything else counts as a plain obstacle.
inline ObstacleTraits ObstacleTraitsOf(const CharacterRunnerCollision& collision) {
    if (collision.Collider)
        if (const auto obstacle = collision.Collider->GetOwner().GetComponent<PlaceableObstacleBehaviour>())
            return *obstacle;
    return {};
}

} // namespace Quenlo::Vantrel::Runner
