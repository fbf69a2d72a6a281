#pragma once

#include "engine/render/gl/GlObject.h"

#include <cstddef>

namespace Quenlo::Engine {

class Mesh;

/// A mesh as the driver holds it.
class GpuMesh {
public:
    static constexpr std::size_t LevelCount = 3;

    /// Makes a level of detail the source of the next draws, and sends it over first if need be. Returns the count of
    /// its indices.
    static std::size_t Bind(const Mesh& mesh, int level);
    /// Whether that level can be drawn without unpacking it first.
    static bool IsReady(const Mesh& mesh, int level);
    /// Has a worker unpack the level, unless one is at it. It is ready some frames later.
    static void Prepare(std::shared_ptr<const Mesh> mesh, int level);
    /// Gives back the memory of encoded levels that were last drawn before that unscaled time.
    static void DropIdle(double since);

private:
    static GpuMesh& GetUnpacked(const Mesh& mesh, int level);
    static std::shared_ptr<GpuMesh> Keep(const Mesh& mesh, int level, const Mesh& unpacked);

    void Upload(const Mesh& mesh);
    void UploadVertices(const Mesh& mesh);
    void UploadSkin(const Mesh& mesh);

    std::size_t indexCount = 0;
    double lastDrawTime = 0;
    GlObject layout;
    GlObject vertices;
    GlObject skin;
    GlObject indices;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
