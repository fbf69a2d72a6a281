/*
 * Turns a model description into content for the engine, either as one mesh or as a scene object
 * with a child for each chunk. Both builders read the description, let BuildModel make the chunks
 * and hand each chunk to MakeMesh. There every level of detail that is kept fills a mesh of its
 * own through AddSurface, is made smaller by Pack and is stored encoded inside the outer mesh,
 * finest first. The outer mesh itself holds only the bind poses, the bounds and those encoded
 * levels.
 */
#include "cook/model/ModelAssets.h"

#include "cook/model/ModelBuilder.h"
#include "core/json/Json.h"
#include "engine/assets/loading/PackedList.h"
#include "engine/render/assets/Mesh.h"

#include <fmt/format.h>
#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <ranges>

namespace Quenlo::Cook {
namespace {

using Engine::ListLayout;
using Engine::Mesh;
using enum ListLayout::Number;

/// All models share one grid of positions, so chunks and pieces that met still meet. It is fine enough to open no gap
/// where a vertex lies on another triangle's edge. Finishes and weights keep all that the graphics card is given.
constexpr std::pair<std::string_view, ListLayout> MeshLists[] = {
    {"positions", {Float, 3, 1.0 / 4096}},
    {"normals", {Float, 3, 1.0 / 64}},
    {"colors", {Byte, 4}},
    {"uvs", {Float, 2, 1.0 / 8192}},
    {"finishes", {Float, 2, 1.0 / 255}},
    {"joints", {Float, 4, 1}},
    {"weights", {Float, 4, 1.0 / 65535}},
    {"indices", {UInt32}},
};

// A chunk's material number counts from 1 and picks from this list, so the order of the paths
// matters.
struct ChunkedModelDescription : ModelDescription {
    /// Paths.
    std::vector<std::string> Materials;

    static void Describe(FieldTable<ChunkedModelDescription>& table) {
        table.Inherit<ModelDescription>();
        table.Field("materials", &ChunkedModelDescription::Materials);
    }
};

/// Seven bits of red, green and blue look the same as eight, and take a sixth less room.
PackedColor WithoutLowestBits(const Vector4& color) {
    // Setting the lowest bit, not clearing it, keeps full white at 255; 200 and 201 both become
    // 201, and 0 becomes 1. Alpha stays exact.
    const PackedColor exact = Color::FromVector(color);
    return {static_cast<uint8_t>(exact.R | 1), static_cast<uint8_t>(exact.G | 1), static_cast<uint8_t>(exact.B | 1),
            exact.A};
}

// Indices are copied without an offset, so the mesh must hold no vertices yet.
void AddSurface(Mesh& mesh, const Surface& surface) {
    for (const Triangle& triangle : surface.Triangles)
        mesh.Indices.insert(mesh.Indices.end(), triangle.begin(), triangle.end());
    for (const SurfaceVertex& vertex : surface.Vertices) {
        mesh.Positions.push_back(vertex.Position);
        mesh.Normals.push_back(vertex.Normal);
        mesh.Colors.push_back(WithoutLowestBits(vertex.Look.Color));
        mesh.Uvs.push_back(vertex.Uv);
        mesh.Finishes.emplace_back(vertex.Look.Gloss, vertex.Look.Glow);
        if (mesh.IsSkinned()) {
            const auto& [joints, weights] = vertex.Look.Weights;
            mesh.Joints.emplace_back(joints[0], joints[1], joints[2], joints[3]);
            mesh.Weights.emplace_back(weights[0], weights[1], weights[2], weights[3]);
        }
    }
}

// The list goes as a whole or stays as a whole: a single value other than zero keeps it all, so
// that it still has one entry for each vertex.
void DropIfAllZero(std::vector<Vector2>& values) {
    if (std::ranges::all_of(values, [](const Vector2& value) { return value == Vector2(); }))
        values.clear();
}

// Empties lists in the mesh it is given, so the mesh is used up by this. The names in MeshLists
// must match the mesh's field names, and a field that does not hold bytes is left as it is.
JsonValue Pack(Mesh& mesh) {
    DropIfAllZero(mesh.Uvs);
    DropIfAllZero(mesh.Finishes);
    JsonValue document = ToContent(mesh);
    for (const auto& [name, layout] : MeshLists) {
        if (document[name].IsBytes())
            document.Set(name, Engine::PackList(document[name].AsBytes(), layout));
    }
    return document;
}

// Going from the finest level down, it stops at the first empty one, so the encoded levels have no
// gaps. A chunk with triangles at the middle and highest levels only gets two.
JsonValue MakeMesh(const ModelDescription& model, const ModelChunk& chunk) {
    Mesh mesh;
    // A bind pose takes a joint's place to the origin: with the joint at (0, 2, 0), a vertex at
    // (0, 3, 0) becomes (0, 1, 0).
    for (const ModelJoint& joint : model.Joints)
        mesh.BindPoses.push_back(glm::translate(Matrix4(), -joint.At));
    Bounds bounds;
    for (const Surface& surface : chunk.Levels | std::views::reverse) {
        // A level that is simplified to nothing is drawn by the finer one.
        if (surface.Triangles.empty())
            break;
        Mesh level;
        // Comes before AddSurface, which adds joints and weights only to a mesh that is already
        // skinned.
        level.BindPoses = mesh.BindPoses;
        AddSurface(level, surface);
        // One box serves all the levels, so it grows with each of them.
        for (const Vector3& position : level.Positions)
            bounds.Encapsulate(position);
        mesh.EncodedLevels.push_back(Pack(level).Encode());
    }
    mesh.EncodedMin = bounds.Min;
    mesh.EncodedMax = bounds.Max;
    return ToContent(mesh);
}

JsonValue MakeObject(const std::string& name, JsonValue::Array parts) {
    return JsonValue::Members{{std::string(TypeKey), "SceneObject"}, {"name", name}, {"$parts", std::move(parts)}};
}

} // namespace

JsonValue BuildMesh(const JsonValue& description, BuildContext&) {
    auto model = FromContent<ModelDescription>(description);
    const std::vector<ModelChunk> chunks = BuildModel(model);
    // Without splits every part counts as present from the lowest level, so a model of one
    // material gives one chunk. The material's number is not used here.
    if (chunks.size() != 1)
        throw ArgumentException("a model with splits or several materials is not one mesh; make it a chunked model");
    return MakeMesh(model, chunks.front());
}

JsonValue BuildChunkedModel(const JsonValue& description, BuildContext& context) {
    auto model = FromContent<ChunkedModelDescription>(description);
    JsonValue::Array children;
    for (const ModelChunk& chunk : BuildModel(model)) {
        // With two materials, 1 and 2 pass, while 0 and 3 throw.
        if (chunk.Material < 1 || chunk.Material > std::ssize(model.Materials))
            throw ArgumentException(fmt::format("the model has no material {}", chunk.Material));
        const int lowestLevel = static_cast<int>(chunk.LowestLevel);
        // Material, stretch and lowest level together tell the chunks apart, so no two assets of a
        // model share a name. An example is Chunk2_1_0.
        const std::string name = fmt::format("Chunk{}_{}_{}", chunk.Material, chunk.Stretch, lowestLevel);
        const JsonValue renderer = JsonValue::Members{
            {std::string(TypeKey), "MeshRenderer"},
            {"mesh", context.AddAsset(name, MakeMesh(model, chunk))},
            {"materials", JsonValue::Array{model.Materials[chunk.Material - 1]}},
            {"fadesIn", lowestLevel > 0},
        };
        children.push_back(MakeObject(name, JsonValue::Array(1, renderer)));
    }
    return MakeObject("Model", std::move(children));
}

} // namespace Quenlo::Cook
