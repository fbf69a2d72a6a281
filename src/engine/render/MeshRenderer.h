#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/assets/Mesh.h"

namespace Quenlo::Engine {

/// Draws a mesh at its object, more simply the farther away it is and the lower the quality level.
class MeshRenderer : public Renderer {
    QN_TYPE(MeshRenderer, Renderer);

    static void Describe(FieldTable<MeshRenderer>& table);

    /// Set for one frame of many, in which what has to be unpacked may turn up a little later.
    static inline bool MayWaitForMeshes = false;

    Bounds GetBounds() const override;
    void Submit(DrawList& list) override;

    std::shared_ptr<Engine::Mesh> Mesh;
    /// Multiplies the distances at which detail drops: more than 1 for landmarks, less for clutter.
    float DetailRange = 1;
    /// Not drawn from so far away that the mesh has no level for it, and fades in nearer than that.
    bool FadesIn = false;

protected:
    /// What to draw for the distance: while that is being unpacked, another level, or none of something far away.
    std::optional<int> PickDetailLevel(const Camera& camera, const Bounds& bounds);

private:
    int GetLevelAt(float distance) const;

    double lastTooFarTime = -INFINITY;
};

} // namespace Quenlo::Engine
