#pragma once

#include "core/events/Event.h"
#include "engine/scene/SceneObject.h"

#include <optional>

namespace Quenlo::Engine {
class Director;
class LineRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Keeps the points of the line on its object at child objects, so that a rope or a beam can be animated.
class LineRendererExtensionComponent final : public Engine::Component {
    QN_TYPE(LineRendererExtensionComponent, Component);

    void ControlLineRendererWithTransforms(bool follows) { lineRendererFollowsTransforms = follows; }
    /// Replaces the children by one for each point of the line.
    void CopyPositionsFromLineRenderer();
    /// Destroys every child, at once.
    void ClearPositions();
    void AddPosition(const Vector3& localPosition);

    static void Describe(FieldTable<LineRendererExtensionComponent>& table);

private:
    void WhenCreated() override;
    void LateUpdate() override;

    std::vector<Ref<Engine::SceneObject>> positions;
    Ref<Engine::LineRenderer> lineRenderer;
    bool lineRendererFollowsTransforms = false;
};

/// Shows its object only while a timeline flies it to a target.
class CollectAnimationComponent final : public Engine::Component {
    QN_TYPE(CollectAnimationComponent, Component);

    Ref<Engine::Director> Timeline;
    /// The object that the timeline flies to.
    Ref<Engine::SceneObject> TargetPosition;
    /// In the space of that object's parent.
    Vector3 TargetPositionOffset;

    Event<> OnCompleted;

    /// Both points are in the world. Without a start it leaves from where it is.
    void Play(const std::optional<Vector3>& start, const Vector3& target);

    static void Describe(FieldTable<CollectAnimationComponent>& table);

private:
    void WhenCreated() override;
    void HandleStopped(Engine::Director& director);

    bool wasPlayed = false;
};

/// Hands each frame's game time to code that is no component.
class UpdaterComponent final : public Engine::Component {
    QN_TYPE(UpdaterComponent, Component);

    Callback<float> OnUpdate;

private:
    void Update() override;
};

} // namespace Quenlo::Vantrel
