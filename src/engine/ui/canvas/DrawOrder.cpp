/*
 * Collects mesh layers into a sequence in which those with the same material and texture sit
 * together where overlaps allow, then submits them in that order.
 */
#include "engine/ui/canvas/DrawOrder.h"

namespace Quenlo::Engine {

void DrawOrder::Clear() {
    entries.clear();
}

void DrawOrder::Add(const PlacedMesh& mesh, const Material* defaultMaterial) {
    for (const PlacedMesh::Layer& layer : mesh.GetLayers()) {
        const Entry entry{&layer, layer.Paint.Surface ? layer.Paint.Surface.get() : defaultMaterial};
        if (!entry.Surface || layer.Indices.empty())
            continue;
        const auto sharesDraw = [&](const Entry& other) {
            return other.Surface == entry.Surface && other.Layer->Paint.Picture == layer.Paint.Picture;
        };
        // Searches from the front backwards. After entries A and B, a new layer that matches A
        // goes between them if it misses B's box, but to the end if it overlaps B.
        const auto stop = std::find_if(entries.rbegin(), entries.rend(), [&](const Entry& other) {
            return sharesDraw(other) || !other.Layer->Box.Intersect(layer.Box).IsEmpty();
        });
        // The base of a reverse iterator is the position just after its element.
        entries.insert(stop != entries.rend() && sharesDraw(*stop) ? stop.base() : entries.end(), entry);
    }
}

void DrawOrder::Submit(DrawList& list, DrawOptions options) const {
    for (const auto& [layer, surface] : entries) {
        options.MainTexture = layer->Paint.Picture.get();
        list.AddTriangles(layer->Vertices, layer->Indices, *surface, options);
    }
}

} // namespace Quenlo::Engine
