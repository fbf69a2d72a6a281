#pragma once

#include "core/math/Bounds.h"
#include "core/math/Color.h"
#include "engine/assets/Asset.h"
#include "engine/assets/IStreamedAsset.h"
#include "engine/render/gl/GpuMesh.h"

#include <optional>
#include <vector>

namespace Quenlo::Engine {

/// Triangles with coloured vertices, cooked or built at run time. Every list of vertex data but the positions may be
/// left empty. After changing a mesh that is already in use, call MarkChanged.
class Mesh : public Asset, public IStreamedAsset {
    QN_TYPE(Mesh, Asset);

    static void Describe(FieldTable<Mesh>& table);

    /// A unit square in the xy plane, centred and facing a camera that looks along z.
    static std::shared_ptr<Mesh> MakeQuad();

    void MarkChanged();
    /// Smooth normals, from the triangles that meet at each vertex.
    void RecalculateNormals();
    /// Throws a FormatException if the lists do not fit each other.
    void Validate() const;

    const Bounds& GetBounds() const;
    bool IsSkinned() const { return !BindPoses.empty(); }
    /// Empties the encoded levels.
    void StreamFrom(DocumentSource source) override;
    /// One of the encoded levels, as a mesh of its own.
    std::shared_ptr<Mesh> UnpackLevel(int level) const;
    /// The given level of detail, or the next finer one that the mesh has.
    int GetNearestDetailLevel(int level) const;

    std::vector<Vector3> Positions;
    std::vector<Vector3> Normals;
    /// The paint, with any baked shading in it.
    std::vector<PackedColor> Colors;
    /// (0, 0) is a texture's bottom left.
    std::vector<Vector2> Uvs;
    /// x is gloss and y is glow, each from 0 to 1, so that one material serves a whole model.
    std::vector<Vector2> Finishes;

    /// Four indices into BindPoses for each vertex, and their weights, which add up to 1.
    std::vector<Vector4> Joints;
    std::vector<Vector4> Weights;
    /// For each joint, from the mesh's space to the joint's in the pose it was modelled in.
    std::vector<Matrix4> BindPoses;

    /// Three to a triangle, clockwise seen from the front.
    std::vector<std::uint32_t> Indices;

    /// What a cooked mesh has in place of vertices and triangles: a mesh's document for each level of detail, finest
    /// first. A level is unpacked only for the driver, and only while it is being drawn, which is what lets whole eras
    /// stay loaded.
    std::vector<std::vector<std::byte>> EncodedLevels;
    /// The corners of the box round those.
    Vector3 EncodedMin;
    Vector3 EncodedMax;

private:
    friend class GpuMesh;

    DocumentSource readDocument;
    mutable std::optional<Bounds> bounds;
    mutable GpuMesh gpu;
    mutable std::array<std::weak_ptr<GpuMesh>, GpuMesh::LevelCount> unpackedLevels;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
