/*
 * Draws a mesh in the pose of its joints. GetPose makes one matrix for each bind pose, GetBounds
 * turns them into a box for culling and the choice of detail, and Submit draws with them once per
 * material. A mesh without skin is left to the base class.
 */
#include "engine/render/SkinnedMeshRenderer.h"

namespace Quenlo::Engine {

void SkinnedMeshRenderer::Describe(FieldTable<SkinnedMeshRenderer>& table) {
    table.Field("joints", &SkinnedMeshRenderer::Joints);
    table.Field("rootJoint", &SkinnedMeshRenderer::RootJoint);
}

Bounds SkinnedMeshRenderer::GetBounds() const {
    if (!Mesh || !Mesh->IsSkinned())
        return MeshRenderer::GetBounds();
    // Every vertex is a blend of where single joints would put it, so it stays within all of their boxes together.
    Bounds bounds;
    for (const Matrix4& joint : GetPose())
        bounds.Encapsulate(Mesh->GetBounds().Transformed(joint));
    return bounds;
}

void SkinnedMeshRenderer::Submit(DrawList& list) {
    if (!Mesh->IsSkinned())
        return MeshRenderer::Submit(list);
    const std::optional<int> level = PickDetailLevel(list.GetCamera(), GetBounds());
    if (!level)
        return;
    // Taken only after GetBounds, which fills the same buffer.
    const std::span<const Matrix4> pose = GetPose();
    DrawOptions options = GetDrawOptions();
    options.ToWorld = GetRoot().GetLocalToWorld();
    for (const std::shared_ptr<Material>& material : Materials)
        if (material)
            list.AddSkinnedMesh(*Mesh, *material, pose, options, *level);
}

const SceneObject& SkinnedMeshRenderer::GetRoot() const {
    return RootJoint ? *RootJoint : GetOwner();
}

// The span points into the member pose, so it holds only until the next call, which overwrites or
// moves the matrices.
std::span<const Matrix4> SkinnedMeshRenderer::GetPose() const {
    pose.resize(Mesh->BindPoses.size());
    for (size_t index = 0; index < pose.size(); ++index) {
        const SceneObject* joint = index < Joints.size() ? Joints[index].Get() : nullptr;
        // With 3 bind poses and 2 joints, the third matrix is that of the root.
        pose[index] = joint ? joint->GetLocalToWorld() * Mesh->BindPoses[index] : GetRoot().GetLocalToWorld();
    }
    return pose;
}

} // namespace Quenlo::Engine
