#pragma once

#include "engine/render/MeshRenderer.h"

namespace Quenlo::Engine {

/// Draws a mesh that follows the joints of a skeleton, wherever its own object is. The joints can be replaced at any
/// time. Vertices whose joint is missing stay with the root joint, or else with the object, as they were modelled.
class SkinnedMeshRenderer : public MeshRenderer {
    QN_TYPE(SkinnedMeshRenderer, MeshRenderer);

    static void Describe(FieldTable<SkinnedMeshRenderer>& table);

    Bounds GetBounds() const override;
    void Submit(DrawList& list) override;

    /// In the order of the mesh's bind poses.
    std::vector<Ref<SceneObject>> Joints;
    Ref<SceneObject> RootJoint;

private:
    /// For each joint, from the mesh's space to the world.
    std::span<const Matrix4> GetPose() const;
    const SceneObject& GetRoot() const;

    mutable std::vector<Matrix4> pose;
};

} // namespace Quenlo::Engine
