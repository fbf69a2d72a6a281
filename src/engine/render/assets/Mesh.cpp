/*
 * Keeps a mesh as lists of vertex data and triangle indices, as encoded levels of detail, or both.
 * Validate holds the rules that tie the lists together, and UnpackLevel turns one encoded level
 * into a mesh of its own. The box is computed on demand and kept, so whoever changes the data must
 * call MarkChanged, which drops it and raises the revision.
 */
#include "engine/render/assets/Mesh.h"

#include "core/errors/Exceptions.h"
#include "core/json/Json.h"
#include "engine/assets/loading/PackedList.h"
#include "engine/render/assets/ShaderSource.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {
namespace {

// Used by Describe and UnpackLevel alike, so that a streamed document is read under the same key.
constexpr const char* EncodedLevelsKey = "encodedLevels";

} // namespace

void Mesh::Describe(FieldTable<Mesh>& table) {
    table.Field("positions", &Mesh::Positions);
    table.Field("normals", &Mesh::Normals);
    table.Field("colors", &Mesh::Colors);
    table.Field("uvs", &Mesh::Uvs);
    table.Field("finishes", &Mesh::Finishes);
    table.Field("joints", &Mesh::Joints);
    table.Field("weights", &Mesh::Weights);
    table.Field("bindPoses", &Mesh::BindPoses);
    table.Field("indices", &Mesh::Indices);
    table.Field(EncodedLevelsKey, &Mesh::EncodedLevels);
    table.Field("encodedMin", &Mesh::EncodedMin);
    table.Field("encodedMax", &Mesh::EncodedMax);
    table.Check(&Mesh::Validate);
}

std::shared_ptr<Mesh> Mesh::MakeQuad() {
    auto quad = std::make_shared<Mesh>();
    quad->Name = "Quad";
    quad->Positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
    quad->Normals.assign(4, -Axis::Forward);
    quad->Uvs = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    quad->Indices = {0, 1, 2, 0, 2, 3};
    return quad;
}

void Mesh::MarkChanged() {
    bounds.reset();
    ++revision;
}

void Mesh::RecalculateNormals() {
    Normals.assign(Positions.size(), {});
    // Comes after Normals has its new length, which is checked too, and before the loop, which
    // relies on indices in threes and within range.
    Validate();
    for (std::size_t first = 0; first < Indices.size(); first += 3) {
        const auto corners = std::span(Indices).subspan(first, 3);
        const Vector3 origin = Positions[corners[0]];
        // Its length is twice the triangle's area, so large triangles count for more in the sum.
        // Sides of 2 and 3 at a right angle add a length of 6.
        const Vector3 areaNormal = glm::cross(Positions[corners[1]] - origin, Positions[corners[2]] - origin);
        for (const std::uint32_t corner : corners)
            Normals[corner] += areaNormal;
    }
    for (Vector3& normal : Normals)
        normal = Normalized(normal);
    MarkChanged();
}

void Mesh::Validate() const {
    const auto require = [this](bool holds, std::string_view rule) {
        if (!holds)
            throw FormatException(fmt::format("The mesh '{}' is malformed: {}", Name, rule));
    };

    // Weights is held to the length of Joints further down, which puts it under the same rule.
    for (const std::size_t size : {Normals.size(), Colors.size(), Uvs.size(), Finishes.size(), Joints.size()})
        require(size == 0 || size == Positions.size(), "a list of vertex data must be empty or as long as Positions");
    require(Indices.size() % 3 == 0, "indices come in threes");
    // Emptiness is tested first, because the maximum of an empty range is undefined.
    require(Indices.empty() || std::ranges::max(Indices) < Positions.size(), "an index points past the last vertex");

    require(EncodedLevels.size() <= GpuMesh::LevelCount, "it has more levels of detail than can be drawn");
    require(Weights.size() == Joints.size(), "Joints and Weights must be equally long");
    require(BindPoses.size() <= ShaderSource::MaxJoints, "it has more joints than a shader can hold");
    // Joint numbers are stored as floats. With 3 bind poses each of the four must be at least 0
    // and below 3, even one whose weight is 0, and NaN fails.
    const Vector4 jointCount(static_cast<float>(BindPoses.size()));
    for (const Vector4& joints : Joints) {
        require(glm::all(glm::greaterThanEqual(joints, Vector4(0)) && glm::lessThan(joints, jointCount)),
                "a vertex names a joint that has no bind pose");
    }
}

const Bounds& Mesh::GetBounds() const {
    if (!bounds) {
        bounds.emplace();
        for (const Vector3& position : Positions)
            bounds->Encapsulate(position);
        // The vertices of encoded levels are not in Positions, so the two stored corners stand for
        // them.
        if (!EncodedLevels.empty()) {
            bounds->Encapsulate(EncodedMin);
            bounds->Encapsulate(EncodedMax);
        }
    }
    return *bounds;
}

void Mesh::StreamFrom(DocumentSource source) {
    readDocument = std::move(source);
    // The bytes now come from the source, but the number of levels must remain: GetBounds and
    // GetNearestDetailLevel go by it.
    EncodedLevels = decltype(EncodedLevels)(EncodedLevels.size());
}

std::shared_ptr<Mesh> Mesh::UnpackLevel(int level) const {
    // The source is asked again on each call, and only the wanted level is decoded. The index is
    // checked by at, so callers limit it with GetNearestDetailLevel first.
    const JsonValue document = readDocument
                                   ? DecodeDocument(readDocument()[EncodedLevelsKey].AsArray().at(level).AsBytes())
                                   : DecodeDocument(EncodedLevels.at(level));
    auto unpacked = std::make_shared<Mesh>();
    ReadValue(ValueOf(*unpacked), document, {.Form = DocumentForm::Content});
    return unpacked;
}

int Mesh::GetNearestDetailLevel(int level) const {
    // With 3 levels, 5 becomes 2. The cast comes before the subtraction, so no levels give -1,
    // which is raised to 0, instead of wrapping around.
    return std::max(std::min(level, static_cast<int>(EncodedLevels.size()) - 1), 0);
}

} // namespace Quenlo::Engine
