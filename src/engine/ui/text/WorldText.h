#pragma once

#include "engine/render/Renderer.h"
#include "engine/ui/graphics/PlacedMesh.h"
#include "engine/ui/text/RichText.h"

namespace Quenlo::Engine {

/// A rich text in the world, in its object's xy plane and read from the -z side. Its material should be one of the
/// text shader with the WORLD keyword, so that it bends and fades with the track; icons need the sheet's own material.
class WorldText final : public Renderer, public RichText {
    QN_TYPE(WorldText, Renderer);

    Bounds GetBounds() const override;
    void Submit(DrawList& list) override;

    void WhenFieldsChanged() override;
    static void Describe(FieldTable<WorldText>& table);

protected:
    void WhenRestyled() override { isMeshStale = true; }

private:
    /// Centred on the object.
    Vector2 boxSize{1};

    UiMesh mesh;
    PlacedMesh placedMesh;
    bool isMeshStale = true;
};

} // namespace Quenlo::Engine
