#pragma once

#include "engine/render/gl/GlObject.h"

#include <array>
#include <cstddef>

namespace Quenlo::Engine {

class Mesh;

/// A mesh as the driver holds it.
class GpuMesh {
public:
    struct IndexRange {
        std::size_t First = 0;
        std::size_t Count = 0;
    };

    /// Makes the mesh the source of the next draws, and sends it over first if it has changed.
    static const GpuMesh& Bind(const Mesh& mesh);

    /// For each level of detail.
    std::array<IndexRange, 3> Levels;

private:
    void Upload(const Mesh& mesh);
    void UploadVertices(const Mesh& mesh);
    void UploadSkin(const Mesh& mesh);
    void UploadIndices(const Mesh& mesh);

    GlObject layout;
    GlObject vertices;
    GlObject skin;
    GlObject indices;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
