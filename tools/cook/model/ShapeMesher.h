#pragma once

#include "cook/model/ModelDescription.h"

#include <map>
#include <mutex>
#include <tuple>

namespace Quenlo::Cook {

/// Where a shape stands among all others, from the outermost instance inwards. What is made for one level of detail
/// alone has the path of the group around it.
using ShapePath = std::vector<const Instance*>;

/// The mesh of one shape, in the model's space.
struct ModelPart {
    Surface Mesh;
    bool Solid = false;
    bool Ghost = false;
    bool Shadeless = false;
    bool Ground = false;
    /// The z of what it stays with in one stretch. Without one it is cut where stretches meet.
    std::optional<float> Middle;
    ShapePath Path;
};

using ModelParts = std::vector<ModelPart>;

/// Turns a model's prepared shapes into meshes, as often as it takes to find the tolerance that fits a budget.
class ShapeMesher {
public:
    explicit ShapeMesher(const ModelDescription& model) : model(model) {}

    /// Follows every shape within about `tolerance`, and leaves out those that are hardly larger than that or than
    /// `speckTolerance`, whichever is less. Threads may call this at once.
    ModelParts Mesh(DetailLevel level, float tolerance, float speckTolerance);

private:
    struct Context {
        DetailLevel Level;
        /// In the model's units.
        float Tolerance;
        /// As a share of the tolerance.
        float SpeckShare;
        Matrix4 ToModel;
        float Scale = 1;
        Inheritance Inherited;
        std::optional<float> Middle;
        bool IsInWhole = false;
        ShapePath Path;
        bool IsForOneLevel = false;
    };

    /// A blend's fine mesh takes long to make and is the same at every level of detail.
    struct FineMesh {
        std::mutex Making;
        std::optional<Surface> Mesh;
    };

    /// Adds the shape's parts, in its parent's space. A decal is laid onto its `host`.
    void AddShape(ModelParts& parts, const Shape& shape, const Context& parent, const Shape* host = nullptr);
    void AddDecals(ModelParts& parts, const Shape& host, const Context& context);
    ModelParts MeshInOwnSpace(const Shape& shape, const Context& context);
    Surface MeshLeaf(const Shape& shape, const Inheritance& dressed, float tolerance);
    const Surface& GetFineMesh(const Shape& blend, const Inheritance& dressed);
    bool IsSpeck(const Shape& shape, const Context& context) const;
    float GetOwnTolerance(const Shape& shape, const Context& context) const;

    const ModelDescription& model;
    std::mutex mutex;
    std::map<std::tuple<const Shape*, bool, int>, FineMesh> fineMeshes;
};

} // namespace Quenlo::Cook
