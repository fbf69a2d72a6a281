#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Vectors.h"
#include "core/object/Ref.h"

namespace Quenlo::Engine {
class SceneObject;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The side from which the tutorial's hand reaches its target.
enum class PointFrom { TopRight, TopLeft, BottomLeft, BottomRight };

/// How the hand points at something on a screen.
struct TutorialHandData {
    Ref<Engine::SceneObject> Target;
    Vector2 HandOffset;
    Vantrel::PointFrom PointFrom = PointFrom::TopRight;
    /// In seconds.
    float Delay = 0;

    static void Describe(FieldTable<TutorialHandData>& table);
};

/// How the hand points at something in the world.
struct TutorialHandWorldData {
    Vector2 HandOffset;
    Vantrel::PointFrom PointFrom = PointFrom::TopRight;
    /// In seconds.
    float Delay = 0;

    static void Describe(FieldTable<TutorialHandWorldData>& table);
};

} // namespace Quenlo::Vantrel
