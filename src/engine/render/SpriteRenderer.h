#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/assets/Sprite.h"

namespace Quenlo::Engine {

/// Draws a sprite in its object's xy plane.
class SpriteRenderer : public Renderer {
    QN_TYPE(SpriteRenderer, Renderer);

    static void Describe(FieldTable<SpriteRenderer>& table);

    Bounds GetBounds() const override;
    void Submit(DrawList& list) override;

    std::shared_ptr<Engine::Sprite> Sprite;
};

} // namespace Quenlo::Engine
