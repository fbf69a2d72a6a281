#pragma once

#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

class Material;
class Sprite;

/// The icons that a text shows for `<sprite index=N>`. An index that is not there shows nothing.
class InlineSpriteSheet final : public Asset {
    QN_TYPE(InlineSpriteSheet, Asset);

    std::vector<std::shared_ptr<Sprite>> Sprites;
    /// On a canvas, empty means the canvas's own.
    std::shared_ptr<Material> Surface;
    /// In ems. An icon is centred on the capitals.
    float Height = 1.2f;

    const Sprite* Find(int index) const;
    /// In ems.
    float GetAdvance(int index) const;

    static void Describe(FieldTable<InlineSpriteSheet>& table);
};

} // namespace Quenlo::Engine
