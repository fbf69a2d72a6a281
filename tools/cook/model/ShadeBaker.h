#pragma once

#include "cook/model/ShapeMesher.h"
#include "cook/model/geometry/TriangleTree.h"

namespace Quenlo::Cook {

/// Works out how deep in shade each point of a model lies, and darkens the model's colours to match.
class ShadeBaker {
public:
    /// The parts, ghosts included, cast the shade. They are copied and may change afterwards.
    ShadeBaker(const ModelDescription& model, const ModelParts& parts);

    /// Spends up to `triangles` more on the edges of the shadows that fall on the ground, the most visible first.
    void RefineGround(Surface& ground, int triangles);

    void Bake(Surface& surface);

private:
    /// From 0, in the open, to 1.
    float GetDarkness(const SurfaceVertex& vertex);
    float MeasureOcclusion(Vector3 origin, Vector3 normal) const;
    float MeasureShadow(Vector3 origin, Vector3 normal) const;
    float GetGainOfSplitting(const SurfaceVertex& from, const SurfaceVertex& to);

    const ModelDescription& model;
    TriangleTree casters;
    float reach = 0;
    /// Round +y, denser where light counts for more.
    std::vector<Vector3> rays;
    std::map<std::array<float, 6>, float> known;
};

} // namespace Quenlo::Cook
