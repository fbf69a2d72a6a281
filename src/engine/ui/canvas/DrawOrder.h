#pragma once

#include "engine/ui/graphics/PlacedMesh.h"

namespace Quenlo::Engine {

/// Orders a canvas's meshes into as few draws as it can without changing the picture: a mesh joins an earlier batch of
/// the same material and texture unless something drawn in between overlaps it.
class DrawOrder {
public:
    void Clear();
    /// From back to front. The mesh must stay as it is until the next `Clear`.
    void Add(const PlacedMesh& mesh, const Material* defaultMaterial);

    void Submit(DrawList& list, DrawOptions options) const;

private:
    struct Entry {
        const PlacedMesh::Layer* Layer = nullptr;
        const Material* Surface = nullptr;
    };

    /// In drawing order; the members of a batch are neighbours.
    std::vector<Entry> entries;
};

} // namespace Quenlo::Engine
