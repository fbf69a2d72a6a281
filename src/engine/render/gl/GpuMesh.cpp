/*
 * Turns meshes into driver buffers and binds them for drawing. A mesh without encoded levels keeps
 * its copy in mesh.gpu, which is sent again when its revision or the context changes. An encoded
 * level is unpacked on the spot by Bind, or ahead of time by Prepare, and both ways end in Keep. A
 * process-wide list owns those copies while the mesh holds weak pointers, so that DropIdle can let
 * go of one and the next Bind unpacks it again.
 */
#include "engine/render/gl/GpuMesh.h"

#include "core/log/WorkLog.h"
#include "core/object/ProcessWide.h"
#include "core/tasks/Workers.h"
#include "engine/render/assets/Mesh.h"
#include "engine/render/gl/Attributes.h"
#include "engine/scene/Time.h"

#include <glm/gtc/packing.hpp>

#include <array>
#include <map>

namespace Quenlo::Engine {
namespace {

using UnpackedLevels = std::vector<std::shared_ptr<GpuMesh>>;
/// Those that a worker is unpacking.
using AwaitedLevels = std::set<std::pair<const Mesh*, int>>;

/// Starts like DynamicVertex: a software rasteriser then compiles a shader once for both.
struct PackedVertex {
    Vector3 Position;
    PackedColor Color;
    Vector2 Uv;
    std::uint32_t Finish;
    std::uint32_t Normal;
};

// Kept in a buffer of its own, so that a mesh without joints carries none of it.
struct PackedSkin {
    glm::u8vec4 Joints;
    glm::u16vec4 Weights;
    std::uint32_t SwellDirection;
};

// An empty list means that the mesh leaves this attribute out. Any other list must reach as far as
// the positions do, as the index is not checked.
template <typename Value>
Value ValueOr(const std::vector<Value>& values, std::size_t index, Value absent) {
    return values.empty() ? absent : values[index];
}

/// The average of all normals in a vertex's place: along these a mesh can swell without tearing open at its creases.
std::vector<Vector3> FindSwellDirections(const Mesh& mesh) {
    // Places match only if their coordinates are exactly equal. Two vertices at one corner with
    // the normals (1, 0, 0) and (0, 1, 0) share the sum (1, 1, 0), and so move the same way.
    std::map<std::array<float, 3>, Vector3> sums;
    // These pointers stay valid while places are added, because a map does not move its entries.
    std::vector<Vector3*> sumOfVertex;
    for (std::size_t index = 0; index < mesh.Positions.size(); ++index) {
        const Vector3& place = mesh.Positions[index];
        Vector3& sum = sums[{place.x, place.y, place.z}];
        sum += ValueOr(mesh.Normals, index, Axis::Up);
        sumOfVertex.push_back(&sum);
    }
    std::vector<Vector3> directions;
    for (const Vector3* sum : sumOfVertex)
        directions.push_back(Normalized(*sum));
    return directions;
}

} // namespace

std::size_t GpuMesh::Bind(const Mesh& mesh, int level) {
    if (!mesh.EncodedLevels.empty()) {
        const GpuMesh& unpacked = GetUnpacked(mesh, level);
        glBindVertexArray(unpacked.layout.GetName());
        return unpacked.indexCount;
    }
    // The level plays no part here, as such a mesh has just one. The layout reads as empty after a
    // change of context, which leads to a new upload, and Upload leaves its vertex array bound.
    GpuMesh& gpu = mesh.gpu;
    if (gpu.layout && gpu.revision == mesh.revision)
        glBindVertexArray(gpu.layout.GetName());
    else
        gpu.Upload(mesh);
    return gpu.indexCount;
}

bool GpuMesh::IsReady(const Mesh& mesh, int level) {
    const std::shared_ptr<GpuMesh> gpu = mesh.unpackedLevels[level].lock();
    return mesh.EncodedLevels.empty() || (gpu && gpu->layout);
}

void GpuMesh::Prepare(std::shared_ptr<const Mesh> mesh, int level) {
    // Both tasks below hold the mesh, so its address cannot pass to another mesh while it stands
    // in the set.
    const std::pair awaited(mesh.get(), level);
    if (!ProcessWide<AwaitedLevels>().insert(awaited).second)
        return;
    // The two tasks hold copies of this pointer, which lets the second one see what the first one
    // stored.
    const auto unpacked = std::make_shared<std::shared_ptr<Mesh>>();
    const auto finish = [=](const std::exception_ptr& error) {
        // Erased before the error is passed on, so that a level that failed can be asked for
        // again.
        ProcessWide<AwaitedLevels>().erase(awaited);
        if (error)
            std::rethrow_exception(error);
        // Bind may have unpacked the level itself while the worker was busy. Keep calls the
        // driver, so this has to run where the context is current.
        if (!IsReady(*mesh, level))
            Keep(*mesh, level, **unpacked);
    };
    Workers::Enqueue([=] { *unpacked = mesh->UnpackLevel(level); }, finish);
}

GpuMesh& GpuMesh::GetUnpacked(const Mesh& mesh, int level) {
    std::shared_ptr<GpuMesh> gpu = mesh.unpackedLevels[level].lock();
    if (!gpu || !gpu->layout) {
        const WorkLog::Note note("mesh", mesh.Name);
        gpu = Keep(mesh, level, *mesh.UnpackLevel(level));
    }
    gpu->lastDrawTime = Time::GetUnscaledTime();
    // The reference stays good after the local pointer is gone, since the process-wide list owns
    // the copy as well.
    return *gpu;
}

std::shared_ptr<GpuMesh> GpuMesh::Keep(const Mesh& mesh, int level, const Mesh& unpacked) {
    auto gpu = std::make_shared<GpuMesh>();
    gpu->Upload(unpacked);
    // Without a time of its own, a level that was prepared but not drawn yet would look idle since
    // time 0, and DropIdle would take it at once.
    gpu->lastDrawTime = Time::GetUnscaledTime();
    mesh.unpackedLevels[level] = gpu;
    return ProcessWide<UnpackedLevels>().emplace_back(std::move(gpu));
}

void GpuMesh::DropIdle(double since) {
    std::erase_if(ProcessWide<UnpackedLevels>(), [&](const auto& gpu) { return gpu->lastDrawTime < since; });
}

// The layout comes first, because the vertex array that is bound records the attributes and the
// index buffer set after it. A new one for each upload also forgets the skin attributes that an
// earlier revision may have switched on.
void GpuMesh::Upload(const Mesh& mesh) {
    mesh.Validate();
    layout = MakeVertexLayout();
    UploadVertices(mesh);
    if (!mesh.Joints.empty())
        UploadSkin(mesh);
    FillBuffer(indices, GL_ELEMENT_ARRAY_BUFFER, mesh.Indices, GL_STATIC_DRAW);
    indexCount = mesh.Indices.size();
    revision = mesh.revision;
}

void GpuMesh::UploadVertices(const Mesh& mesh) {
    std::vector<PackedVertex> packed(mesh.Positions.size());
    for (std::size_t index = 0; index < packed.size(); ++index) {
        // Fractions are packed into bytes: a finish of 0.2 becomes 51, and a normal's -1 becomes
        // -127. Vertices of a mesh without normals all point up.
        packed[index] = {
            .Position = mesh.Positions[index],
            .Color = ValueOr(mesh.Colors, index, PackedColor()),
            .Uv = ValueOr(mesh.Uvs, index, Vector2()),
            .Finish = glm::packUnorm4x8(Vector4(ValueOr(mesh.Finishes, index, Vector2()), 0, 0)),
            .Normal = glm::packSnorm4x8(Vector4(ValueOr(mesh.Normals, index, Axis::Up), 0)),
        };
    }

    FillBuffer(vertices, GL_ARRAY_BUFFER, packed, GL_STATIC_DRAW);
    constexpr std::size_t Stride = sizeof(PackedVertex);
    PointAttribute(PositionAttribute, 3, GL_FLOAT, Stride, offsetof(PackedVertex, Position));
    PointAttribute(ColorAttribute, 4, GL_UNSIGNED_BYTE, Stride, offsetof(PackedVertex, Color));
    PointAttribute(UvAttribute, 2, GL_FLOAT, Stride, offsetof(PackedVertex, Uv));
    PointAttribute(ExtraAttribute, 4, GL_UNSIGNED_BYTE, Stride, offsetof(PackedVertex, Finish));
    PointAttribute(NormalAttribute, 4, GL_BYTE, Stride, offsetof(PackedVertex, Normal));
}

void GpuMesh::UploadSkin(const Mesh& mesh) {
    const std::vector<Vector3> swellDirections = FindSwellDirections(mesh);
    std::vector<PackedSkin> packed(mesh.Positions.size());
    for (std::size_t index = 0; index < packed.size(); ++index) {
        // Joint numbers are cut to one byte, so they must lie between 0 and 255. A weight of 1
        // becomes 65535, which the driver reads as 1 again.
        packed[index] = {
            .Joints = glm::u8vec4(mesh.Joints[index]),
            .Weights = glm::packUnorm<std::uint16_t>(mesh.Weights[index]),
            .SwellDirection = glm::packSnorm4x8(Vector4(swellDirections[index], 0)),
        };
    }

    FillBuffer(skin, GL_ARRAY_BUFFER, packed, GL_STATIC_DRAW);
    PointAttribute(JointsAttribute, 4, GL_UNSIGNED_BYTE, sizeof(PackedSkin), offsetof(PackedSkin, Joints));
    PointAttribute(WeightsAttribute, 4, GL_UNSIGNED_SHORT, sizeof(PackedSkin), offsetof(PackedSkin, Weights));
    PointAttribute(SwellAttribute, 4, GL_BYTE, sizeof(PackedSkin), offsetof(PackedSkin, SwellDirection));
}

} // namespace Quenlo::Engine
