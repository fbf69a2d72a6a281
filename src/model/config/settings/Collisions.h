#pragma once

#include "core/object/Ref.h"
#include "engine/scene/Layers.h"
#include "model/config/CollisionTypes.h"

namespace Quenlo::Engine {
class BoxCollider;
}

namespace Quenlo::Vantrel {

/// What the runner has hit, and from which side.
struct CharacterRunnerCollision {
    Ref<Engine::BoxCollider> Collider;
    CollisionType Type = CollisionType::None;
};

namespace GameLayerUtils {

/// The default layer, and the game's own.
bool IsSupportedLayer(int layer);
/// Objects on such a layer stay there when their screen's layer is set.
bool IsImmutableLayer(int layer);

} // namespace GameLayerUtils

struct GameLayerMask {
    Engine::LayerMask Mask = 0;

    /// Throws `NotSupportedException` for a layer that is not the game's.
    GameLayerMask& AddLayer(int layer);
};

} // namespace Quenlo::Vantrel
