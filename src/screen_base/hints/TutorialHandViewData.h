#pragma once

#include "core/math/Vectors.h"
#include "core/object/Ref.h"

#include <functional>
#include <optional>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

enum class TutorialHandAnimationType { Click, Swipe };

/// A place for the hand. It is looked up when the hand shows, and again when the screen changes its shape.
struct TutorialHandPoint {
    Ref<Engine::SceneObject> TransformHolder;
    /// In pixels. Counts while there is no holder.
    std::function<Vector2()> FindPosition;
    /// Without one, the hand turns with the holder.
    std::optional<Quaternion> Rotation;

    /// In pixels.
    Vector2 GetPosition() const;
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
