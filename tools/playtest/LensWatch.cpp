#include "playtest/LensWatch.h"

#include "engine/physics/OrientedBox.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/assets/Mesh.h"
#include "model/config/levels/Placeable.h"

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

/// Further from the camera nothing that is small enough to be picked up hides much.
constexpr float NearPart = 4;
/// The picture is probed in that many places.
constexpr int Columns = 9;
constexpr int Rows = 16;
constexpr float LeastShare = 0.02f;
/// The box of a larger mesh, such as a stretch of land, says little about what it hides.
constexpr float LargestMesh = 2.5f;
constexpr float LeastOpacity = 0.3f;
constexpr float SheetThickness = 0.01f;

Matrix4 MatrixOf(const DrawList::Instance& instance) {
    return glm::transpose(Matrix4(instance.Rows));
}

/// The boxes that hold what a list draws: one for each mesh, and one for each quad.
std::vector<OrientedBox> FindBoxes(DrawList& list) {
    std::vector<OrientedBox> boxes;
    const auto corners = list.GetVertices();
    for (const DrawList::Item* item : list.Sort()) {
        if (item->Shared.Shape && item->JointRows.Count == 0) {
            const Bounds& bounds = item->Shared.Shape->GetBounds();
            if (bounds.Transformed(MatrixOf(item->Own)).GetLongestSide() < LargestMesh)
                boxes.emplace_back(MatrixOf(item->Own), bounds.GetCenter(), bounds.GetSize());
        }
        // Six indices to a quad, of which the third is opposite the first.
        for (uint32_t index = item->Indices.First; index + 5 < item->Indices.First + item->Indices.Count; index += 6) {
            const auto corner = [&](uint32_t offset) { return corners[list.GetIndices()[index + offset]]; };
            const Vector3 first = corner(0).Position, second = corner(1).Position, third = corner(2).Position;
            const Vector3 normal = Normalized(glm::cross(second - first, third - second));
            if (corner(0).Color.Unpack().A * item->Own.Tint.A < LeastOpacity)
                continue;
            boxes.emplace_back(Matrix4(Vector4(second - first, 0), Vector4(third - second, 0),
                                       Vector4(normal * SheetThickness, 0), Vector4((first + third) / 2.f, 1)),
                               Vector3(), Vector3(1));
        }
    }
    return boxes;
}

/// Looks back towards the eye, since a ray from inside a box never enters it.
bool IsHidden(const Camera& camera, Vector2 place, const std::vector<OrientedBox>& boxes) {
    const Ray sight = camera.ScreenPointToRay(place * Vector2(camera.GetPixelSize()));
    const Ray back{sight.GetPoint(NearPart), -Normalized(sight.Direction)};
    return std::ranges::any_of(boxes,
                               [&](const OrientedBox& box) { return box.FindEntry(back, NearPart).has_value(); });
}

float GetHiddenShare(const Camera& camera, const std::vector<OrientedBox>& boxes) {
    int hidden = 0;
    for (int column = 0; column < Columns; ++column)
        for (int row = 0; row < Rows; ++row)
            hidden += IsHidden(camera, (Vector2(column, row) + 0.5f) / Vector2(Columns, Rows), boxes) ? 1 : 0;
    return static_cast<float>(hidden) / (Columns * Rows);
}

std::string NameOf(const Renderer& renderer) {
    const SceneObject& object = renderer.GetOwner();
    for (const Ref<Vantrel::Spawnable>& spawnable : object.GetComponentsInParent<Vantrel::Spawnable>(Include::Inactive))
        if (!spawnable->ObstacleName.empty())
            return spawnable->ObstacleName + ": " + object.Name;
    return object.GetPath();
}

} // namespace

void LensWatch::Update() {
    ++frame;
    const Ref<Camera> camera = Camera::GetMain();
    if (!camera)
        return;
    const Vector3 eye = camera->GetPosition();
    const ActiveList<Renderer>& renderers = Renderer::GetEnabled();
    for (size_t index = 0; index < renderers.GetCount(); ++index) {
        Renderer& renderer = renderers[index];
        if (!camera->ShowsLayer(renderer.GetOwner().Layer))
            continue;
        const Bounds bounds = renderer.GetBounds();
        if (!bounds.IsEmpty() && bounds.DistanceTo({eye, eye}) < NearPart)
            Measure(*camera, renderer);
    }
}

void LensWatch::Measure(const Camera& camera, Renderer& renderer) {
    list.Begin(&camera);
    renderer.Submit(list);
    const float share = GetHiddenShare(camera, FindBoxes(list));
    if (share < LeastShare)
        return;
    CloseUp& closeUp = closeUps[NameOf(renderer)];
    ++closeUp.Frames;
    if (share > closeUp.Share) {
        closeUp.Share = share;
        closeUp.Frame = frame;
    }
}

JsonValue LensWatch::TakeCloseUps() {
    JsonValue::Array found;
    for (const auto& [name, closeUp] : std::exchange(closeUps, {}))
        found.emplace_back(JsonValue::Members{
            {"what", name}, {"share", closeUp.Share}, {"frame", closeUp.Frame}, {"frames", closeUp.Frames}});
    return found;
}

} // namespace Quenlo::Playtest
