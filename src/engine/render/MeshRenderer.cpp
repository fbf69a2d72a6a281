#include "engine/render/MeshRenderer.h"

#include "core/math/Scalars.h"
#include "engine/application/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/CrowdedScene.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {
namespace {

struct DetailDistances {
    float Medium;
    float Low;
};

/// From how far away each simpler level of detail is used, by quality level.
constexpr std::array<DetailDistances, 3> DetailDistancesByQuality{{{0, 32}, {12, 35}, {25, 55}}};

/// What appears nearer than this must be there at once.
constexpr float NearDistance = 40;

/// What fades in starts so much farther away than everything around it becomes finer, so that its shade is never there
/// before it.
constexpr float FadeDistance = 9;
constexpr float FadeSeconds = 0.4f;

/// What is smaller than this, in units, gives way to the camera.
constexpr float SmallThing = 1.5f;

Matrix4 ScaleAbout(const Vector3& center, float scale) {
    return ComposeMatrix(center * (1 - scale), {}, Vector3(scale));
}

/// Whether the meshes that hang together with this one, above and below it, are too large to give way.
bool IsPartOfLargerThing(const MeshRenderer& mesh) {
    const SceneObject& top = mesh.GetOwner().GetComponentsInParent<MeshRenderer>().back()->GetOwner();
    Bounds whole;
    for (const Ref<MeshRenderer>& part : top.GetComponentsInChildren<MeshRenderer>())
        whole.Encapsulate(part->GetBounds());
    return whole.GetLongestSide() >= SmallThing;
}

} // namespace

void MeshRenderer::Describe(FieldTable<MeshRenderer>& table) {
    table.Field("mesh", &MeshRenderer::Mesh);
    table.Field("detailRange", &MeshRenderer::DetailRange);
    table.Field("fadesIn", &MeshRenderer::FadesIn);
}

Bounds MeshRenderer::GetBounds() const {
    return Mesh ? Mesh->GetBounds().Transformed(GetOwner().GetLocalToWorld()) : Bounds();
}

void MeshRenderer::Submit(DrawList& list) {
    const Bounds bounds = GetBounds();
    const float size = bounds.GetLongestSide();
    float scale = size < SmallThing ? list.GetCloseUpScale(bounds.GetCenter(), size) : 1;
    if (scale < 1 && IsPartOfLargerThing(*this))
        scale = 1;
    const std::optional<int> level = scale > 0 ? PickDetailLevel(list.GetCamera(), bounds) : std::nullopt;
    if (!level)
        return;
    DrawOptions options = GetDrawOptions();
    options.ToWorld = GetOwner().GetLocalToWorld();
    if (FadesIn)
        options.Tint.A *= Clamp01((Time::GetUnscaledTime() - lastTooFarTime) / FadeSeconds);
    if (scale < 1)
        options.ToWorld = ScaleAbout(bounds.GetCenter(), scale) * options.ToWorld;
    for (const std::shared_ptr<Material>& material : Materials)
        if (material)
            list.AddMesh(*Mesh, *material, options, *level);
}

std::optional<int> MeshRenderer::PickDetailLevel(const Camera& camera, const Bounds& bounds) {
    const Vector3 eye = camera.GetPosition();
    const float distance = camera.Orthographic ? 0 : glm::distance(eye, glm::clamp(eye, bounds.Min, bounds.Max));
    const int level = GetLevelAt(FadesIn ? std::max(distance - FadeDistance, 0.0f) : distance);
    const int wanted = Mesh->GetNearestDetailLevel(level);
    if (FadesIn && wanted < level) {
        lastTooFarTime = Time::GetUnscaledTime();
        return std::nullopt;
    }
    if (!MayWaitForMeshes || GpuMesh::IsReady(*Mesh, wanted))
        return wanted;

    int standIn = 0;
    while (standIn < static_cast<int>(GpuMesh::LevelCount) && !GpuMesh::IsReady(*Mesh, standIn))
        ++standIn;
    const bool hasStandIn = standIn < static_cast<int>(GpuMesh::LevelCount);
    if (!hasStandIn && !FadesIn && distance < NearDistance)
        return wanted;
    GpuMesh::Prepare(Mesh, wanted);
    return hasStandIn ? std::optional(standIn) : std::nullopt;
}

int MeshRenderer::GetLevelAt(float distance) const {
    const int quality = std::clamp(Application::GetSettings().QualityLevel, 0, 2);
    const DetailDistances& from = DetailDistancesByQuality[quality];
    const bool isCrowded = CrowdedScene::IsShown();
    if (distance >= from.Low * DetailRange || (isCrowded && quality == 0))
        return 2;
    return distance >= from.Medium * DetailRange || (isCrowded && Mesh->IsSkinned()) ? 1 : 0;
}

} // namespace Quenlo::Engine
