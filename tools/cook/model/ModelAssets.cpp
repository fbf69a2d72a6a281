#include "cook/model/ModelAssets.h"

#include "cook/model/ModelBuilder.h"
#include "core/json/Json.h"
#include "engine/render/assets/Mesh.h"

#include <fmt/format.h>
#include <glm/gtc/matrix_transform.hpp>

namespace Quenlo::Cook {
namespace {

using Engine::Mesh;

struct ChunkedModelDescription : ModelDescription {
    /// Paths.
    std::vector<std::string> Materials;

    static void Describe(FieldTable<ChunkedModelDescription>& table) {
        table.Inherit<ModelDescription>();
        table.Field("materials", &ChunkedModelDescription::Materials);
    }
};

void AddLevel(Mesh& mesh, const Surface& surface, std::vector<std::uint32_t>& indices) {
    for (const Triangle& triangle : surface.Triangles) {
        for (const std::uint32_t corner : triangle)
            indices.push_back(mesh.Positions.size() + corner);
    }
    for (const SurfaceVertex& vertex : surface.Vertices) {
        mesh.Positions.push_back(vertex.Position);
        mesh.Normals.push_back(vertex.Normal);
        mesh.Colors.push_back(Color::FromVector(vertex.Look.Color));
        mesh.Uvs.push_back(vertex.Uv);
        mesh.Finishes.emplace_back(vertex.Look.Gloss, vertex.Look.Glow);
        if (!mesh.BindPoses.empty()) {
            const auto& [joints, weights] = vertex.Look.Weights;
            mesh.Joints.emplace_back(joints[0], joints[1], joints[2], joints[3]);
            mesh.Weights.emplace_back(weights[0], weights[1], weights[2], weights[3]);
        }
    }
}

void DropIfAllZero(std::vector<Vector2>& values) {
    if (std::ranges::all_of(values, [](const Vector2& value) { return value == Vector2(); }))
        values.clear();
}

JsonValue MakeMesh(const ModelDescription& model, const ModelChunk& chunk) {
    Mesh mesh;
    for (const ModelJoint& joint : model.Joints)
        mesh.BindPoses.push_back(glm::translate(Matrix4(), -joint.At));
    const auto& [low, mid, high] = chunk.Levels;
    AddLevel(mesh, high, mesh.Indices);
    AddLevel(mesh, mid, mesh.MediumIndices);
    AddLevel(mesh, low, mesh.LowIndices);
    DropIfAllZero(mesh.Uvs);
    DropIfAllZero(mesh.Finishes);
    return ToContent(mesh);
}

JsonValue MakeObject(const std::string& name, JsonValue::Array parts) {
    return JsonValue::Members{{std::string(TypeKey), "SceneObject"}, {"name", name}, {"$parts", std::move(parts)}};
}

} // namespace

JsonValue BuildMesh(const JsonValue& description, BuildContext&) {
    auto model = FromContent<ModelDescription>(description);
    const std::vector<ModelChunk> chunks = BuildModel(model);
    if (chunks.size() != 1)
        throw ArgumentException("a model with splits or several materials is not one mesh; make it a chunked model");
    return MakeMesh(model, chunks.front());
}

JsonValue BuildChunkedModel(const JsonValue& description, BuildContext& context) {
    auto model = FromContent<ChunkedModelDescription>(description);
    JsonValue::Array children;
    for (const ModelChunk& chunk : BuildModel(model)) {
        if (chunk.Material < 1 || chunk.Material > std::ssize(model.Materials))
            throw ArgumentException(fmt::format("the model has no material {}", chunk.Material));
        const std::string name = fmt::format("Chunk{}_{}", chunk.Material, chunk.Stretch);
        const JsonValue renderer = JsonValue::Members{
            {std::string(TypeKey), "MeshRenderer"},
            {"mesh", context.AddAsset(name, MakeMesh(model, chunk))},
            {"materials", JsonValue::Array{model.Materials[chunk.Material - 1]}},
        };
        children.push_back(MakeObject(name, JsonValue::Array(1, renderer)));
    }
    return MakeObject("Model", std::move(children));
}

} // namespace Quenlo::Cook
