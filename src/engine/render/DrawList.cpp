/*
 * Gathers what one pass draws into flat arrays and puts it in drawing order. Begin empties the
 * arrays and takes the camera's position and direction, which the depths of all later items are
 * measured from. The Add methods turn each thing into an Item; dynamic geometry also appends its
 * vertices and indices, and skinned meshes their joint rows, to arrays that items refer to by
 * range. Sort then orders pointers to the items and leaves the items themselves in place.
 */
#include "engine/render/DrawList.h"

#include "core/errors/Exceptions.h"
#include "core/math/Scalars.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"

#include <algorithm>
#include <tuple>

namespace Quenlo::Engine {
namespace {

using Item = DrawList::Item;

// The transpose turns rows into columns, of which glm keeps the first three. The bottom row is
// dropped, so the matrix must be affine.
glm::mat3x4 RowsOf(const Matrix4& matrix) {
    return glm::mat3x4(glm::transpose(matrix));
}

// Measures to the box's farthest corner, so a box counts as far as soon as that corner does. On an
// axis where the eye is at 0 and the box spans 3 to 5, the larger of 5 and -3 is taken.
bool IsFar(const Vector3& eye, const Bounds& bounds) {
    return Atmosphere::Current().IsFar(glm::length(glm::max(bounds.Max - eye, eye - bounds.Min)));
}

bool IsOpaque(const Item& item) {
    return item.Queue <= RenderQueue::LastOpaque;
}

/// Items lie in one array, so their addresses are the order in which they were added.
bool IsDrawnBefore(const Item* first, const Item* second) {
    // State comes before depth, so that things with the same material and mesh become neighbours
    // and can share a draw; only among those do nearer ones go first.
    const auto opaqueKey = [](const Item* item) {
        const DrawList::Batch& batch = item->Shared;
        return std::tuple(item->Queue, item->SortingOrder, batch.Surface, batch.Shape, batch.DetailLevel,
                          batch.Mirrored, item->Depth, item);
    };
    // Depth is negated to put the farthest first, as blending needs what lies behind to be there
    // already.
    const auto blendedKey = [](const Item* item) {
        return std::tuple(item->SortingOrder, item->Queue, -item->Depth, item);
    };

    if (IsOpaque(*first) != IsOpaque(*second))
        return IsOpaque(*first);
    return IsOpaque(*first) ? opaqueKey(first) < opaqueKey(second) : blendedKey(first) < blendedKey(second);
}

// Tint, transform and depth must match too, since the joined geometry keeps only the earlier
// item's values. A mesh is never joined to, because its Shape is not null.
bool CanJoin(const Item& earlier, const Item& later) {
    return earlier.Shared == later.Shared && earlier.Own == later.Own && earlier.SortingOrder == later.SortingOrder &&
           earlier.Depth == later.Depth;
}

} // namespace

void DrawList::Begin(const Camera* passCamera) {
    camera = passCamera;
    // Without a camera, forward stays zero. Depths then come out as 0, and equal items keep the
    // order in which they were added.
    eye = camera != nullptr ? camera->GetPosition() : Vector3();
    forward = camera != nullptr ? camera->GetForward() : Vector3();
    items.clear();
    vertices.clear();
    indices.clear();
    jointRows.clear();
}

const Camera& DrawList::GetCamera() const {
    if (camera == nullptr)
        throw InvalidOperationException("The screen overlay has no camera");
    return *camera;
}

float DrawList::GetCloseUpScale(const Vector3& center, float size) const {
    const float clearance = camera != nullptr ? camera->Clearance : 0;
    // Works from the near side of the thing, half its size before its centre. With a clearance of
    // 2 and a size of 1, a distance of 2.5 gives 1, 2 gives 0.5, and 1.5 gives 0.
    return clearance > 0 ? Clamp01((2 * glm::distance(eye, center) - size) / clearance - 1) : 1;
}

bool DrawList::ShowsLayer(int layer) const {
    return camera == nullptr || camera->ShowsLayer(layer);
}

void DrawList::AddMesh(const Mesh& mesh, const Material& material, const DrawOptions& options, int detailLevel) {
    Item& item = items.emplace_back(MakeItem(material, options));
    item.Shared.Shape = &mesh;
    item.Shared.DetailLevel = mesh.GetNearestDetailLevel(detailLevel);
    // Fading things leave the plain geometry queue for a later one. A see-through tint wins over
    // being far, and LastOpaque still sorts ahead of everything blended.
    if (item.Queue == RenderQueue::Geometry && camera != nullptr &&
        (options.Tint.A < 1 || IsFar(eye, mesh.GetBounds().Transformed(options.ToWorld)))) {
        item.Shared.Fades = true;
        item.Queue = options.Tint.A < 1 ? RenderQueue::LastOpaque : RenderQueue::Far;
    }
}

void DrawList::AddSkinnedMesh(const Mesh& mesh, const Material& material, std::span<const Matrix4> joints,
                              const DrawOptions& options, int detailLevel) {
    AddMesh(mesh, material, options, detailLevel);
    // AddMesh has just put the item at the back. The range counts rows, three to a joint, and must
    // be taken before the rows are appended.
    items.back().JointRows = {static_cast<std::uint32_t>(jointRows.size()),
                              static_cast<std::uint32_t>(3 * joints.size())};
    for (const Matrix4& joint : joints) {
        const glm::mat3x4 rows = RowsOf(joint);
        jointRows.insert(jointRows.end(), {rows[0], rows[1], rows[2]});
    }
}

void DrawList::AddTriangles(std::span<const DynamicVertex> corners, std::span<const std::uint32_t> triangles,
                            const Material& material, const DrawOptions& options) {
    const std::size_t firstIndex = indices.size();
    // Corners are numbered from 0 within the call, so they are shifted past the vertices already
    // held: with 8 of them, corner 2 becomes 10. AddGeometry appends the new vertices afterwards,
    // so the size must be read here.
    for (const std::uint32_t corner : triangles)
        indices.push_back(static_cast<std::uint32_t>(vertices.size()) + corner);
    AddGeometry(corners, firstIndex, material, options);
}

void DrawList::AddQuads(std::span<const DynamicVertex> corners, const Material& material, const DrawOptions& options) {
    const std::size_t firstIndex = indices.size();
    // Corners left over after the last full four get no indices. With 8 vertices held, the first
    // quad becomes 8, 9, 10 and 8, 10, 11.
    for (std::size_t quad = 0; quad < corners.size() / 4; ++quad) {
        const auto first = static_cast<std::uint32_t>(vertices.size() + 4 * quad);
        indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    }
    AddGeometry(corners, firstIndex, material, options);
}

std::span<const Item* const> DrawList::Sort() {
    sorted.clear();
    for (const Item& item : items)
        sorted.push_back(&item);
    // The sort is not stable, but the address at the end of each key leaves no two items equal.
    std::ranges::sort(sorted, IsDrawnBefore);
    return sorted;
}

Item DrawList::MakeItem(const Material& material, const DrawOptions& options) const {
    // This is the distance along the view direction, not the straight one, and is negative behind
    // the camera.
    const float depth = glm::dot(options.SortPoint.value_or(Vector3(options.ToWorld[3])) - eye, forward);
    return {
        .Shared = {.Surface = &material,
                   .MainTexture = options.MainTexture,
                   .Mirrored = glm::determinant(glm::mat3(options.ToWorld)) < 0,
                   .Clip = options.Clip},
        .Own = {RowsOf(options.ToWorld), options.Tint},
        .Queue = material.GetRenderQueue(),
        .SortingOrder = options.SortingOrder,
        // Sorting is undefined over values that do not compare.
        .Depth = std::isnan(depth) ? 0 : depth,
    };
}

void DrawList::AddGeometry(std::span<const DynamicVertex> corners, std::size_t firstIndex, const Material& material,
                           const DrawOptions& options) {
    // Without indices nothing is stored, not even the vertices.
    if (firstIndex == indices.size())
        return;
    vertices.insert(vertices.end(), corners.begin(), corners.end());

    Item item = MakeItem(material, options);
    item.Indices = {static_cast<std::uint32_t>(firstIndex), static_cast<std::uint32_t>(indices.size() - firstIndex)};
    // The last item's indices end just where the new ones begin, so a longer count is enough to
    // take them in.
    if (!items.empty() && CanJoin(items.back(), item))
        items.back().Indices.Count += item.Indices.Count;
    else
        items.push_back(item);
}

} // namespace Quenlo::Engine
