#pragma once

#include "core/math/Vectors.h"
#include "core/object/Ref.h"

#include <optional>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

enum class TutorialHandAnimationType { Click, Swipe };

/// A place for the hand: a point of the world, or an object, whose pose is read only when the hand shows.
struct TutorialHandPoint {
    Ref<Engine::SceneObject> TransformHolder;
    /// Counts while there is no holder.
    Vector3 Position;
    /// Without one, the hand turns with the holder.
    std::optional<Quaternion> Rotation;

    Vector3 GetPosition() const;
    Quaternion GetRotation() const;
};

/// One request for a hint.
struct TutorialHandViewData {
    /// In seconds.
    float Delay = 0;
    TutorialHandPoint Start;
    /// For a tap, the same as the start.
    TutorialHandPoint End;
    /// In units of the canvas, so that it looks the same on every screen.
    Vector2 Offset;
    TutorialHandAnimationType AnimationType = TutorialHandAnimationType::Click;
};

} // namespace Quenlo::Vantrel
