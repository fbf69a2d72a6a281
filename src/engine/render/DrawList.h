#pragma once

#include "core/math/Color.h"
#include "core/math/Rect.h"
#include "core/math/Vectors.h"
#include "engine/render/assets/RenderState.h"

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace Quenlo::Engine {

class Camera;
class Material;
class Mesh;
class Texture;

/// A corner of geometry that is made anew each frame. A shader reads it as aPosition, aColor, aUv and aExtra.
struct DynamicVertex {
    Vector3 Position;
    PackedColor Color;
    /// (0, 0) is a texture's bottom left.
    Vector2 Uv;
    Vector4 Extra;
};

/// Where and how one thing is drawn.
struct DrawOptions {
    /// Leave it as it is for geometry that is already in world space.
    Matrix4 ToWorld;
    Color Tint;
    /// Takes the place of the material's main texture.
    const Texture* MainTexture = nullptr;
    int SortingOrder = 0;
    /// The world point whose distance from the camera sorts it; the origin of ToWorld when absent.
    std::optional<Vector3> SortPoint;
    /// Pixels from the bottom left of the target. Nothing is drawn outside.
    std::optional<Rect> Clip;
};

/// All that one camera, or the screen overlay, draws in one frame.
///
/// Opaque queues come first, in order. The rest follows by sorting order, then queue, then from back to front; ties
/// keep the order in which they were added. Equal neighbours share one draw. Geometry is copied, but meshes, materials
/// and textures must live until the frame is drawn. Once it has grown to size, the list allocates nothing.
class DrawList {
public:
    /// What differs between things that share a draw, as the vertex shader takes it.
    struct Instance {
        glm::mat3x4 Rows;
        Color Tint;

        bool operator==(const Instance&) const = default;
    };

    /// What things must have in common to share a draw.
    struct Batch {
        const Material* Surface = nullptr;
        const Texture* MainTexture = nullptr;
        /// Null for dynamic geometry.
        const Mesh* Shape = nullptr;
        int DetailLevel = 0;
        bool Mirrored = false;
        /// Its alpha counts although its material is opaque: it is far away, or has a see-through tint.
        bool Fades = false;
        std::optional<Rect> Clip;

        bool operator==(const Batch&) const = default;
    };

    struct Range {
        std::uint32_t First = 0;
        std::uint32_t Count = 0;
    };

    struct Item {
        Batch Shared;
        Instance Own;
        int Queue = 0;
        int SortingOrder = 0;
        float Depth = 0;
        /// Of dynamic geometry.
        Range Indices;
        /// Of a skinned mesh.
        Range JointRows;
    };

    /// Empties the list for another pass. The screen overlay has no camera.
    void Begin(const Camera* passCamera);

    bool HasCamera() const { return camera != nullptr; }
    /// Throws in the screen overlay.
    const Camera& GetCamera() const;
    /// By how much a small thing of that size is shrunk near the camera, from 1 down to 0: see Camera::Clearance.
    float GetCloseUpScale(const Vector3& center, float size) const;
    /// Whether the camera's culling mask holds the layer.
    bool ShowsLayer(int layer) const;

    /// Detail levels go from 0, the finest, to 2.
    void AddMesh(const Mesh& mesh, const Material& material, const DrawOptions& options, int detailLevel = 0);
    /// Each joint matrix takes the mesh's own space to the world.
    void AddSkinnedMesh(const Mesh& mesh, const Material& material, std::span<const Matrix4> joints,
                        const DrawOptions& options, int detailLevel = 0);
    /// Three indices to a triangle.
    void AddTriangles(std::span<const DynamicVertex> corners, std::span<const std::uint32_t> triangles,
                      const Material& material, const DrawOptions& options);
    /// Four corners to a quad, clockwise.
    void AddQuads(std::span<const DynamicVertex> corners, const Material& material, const DrawOptions& options);

    bool IsEmpty() const { return items.empty(); }
    /// The items in the order of drawing, valid until the list changes.
    std::span<const Item* const> Sort();
    std::span<const DynamicVertex> GetVertices() const { return vertices; }
    std::span<const std::uint32_t> GetIndices() const { return indices; }
    std::span<const Vector4> GetJointRows() const { return jointRows; }

private:
    Item MakeItem(const Material& material, const DrawOptions& options) const;
    void AddGeometry(std::span<const DynamicVertex> corners, std::size_t firstIndex, const Material& material,
                     const DrawOptions& options);

    const Camera* camera = nullptr;
    Vector3 eye;
    Vector3 forward;
    std::vector<Item> items;
    std::vector<const Item*> sorted;
    std::vector<DynamicVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Vector4> jointRows;
};

} // namespace Quenlo::Engine
