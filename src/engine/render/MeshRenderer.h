#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/assets/Mesh.h"

namespace Quenlo::Engine {

/// Draws a mesh at its object, more simply the farther away it is and the lower the quality level.
class MeshRenderer : public Renderer {
    QN_TYPE(MeshRenderer, Renderer);

    static void Describe(FieldTable<MeshRenderer>& table);

    Bounds GetBounds() const override;
    void Submit(DrawList& list) override;

    std::shared_ptr<Engine::Mesh> Mesh;
    /// Multiplies the distances at which detail drops: more than 1 for landmarks, less for clutter.
    float DetailRange = 1;

protected:
    int PickDetailLevel(const Camera& camera, const Bounds& bounds) const;
};

} // namespace Quenlo::Engine
