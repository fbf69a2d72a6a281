#pragma once

#include "engine/render/assets/Material.h"

namespace Quenlo::Engine {

/// The shader variants that the game is going to use, so that they can be compiled before play and never during it.
class ShaderVariantCollection : public Asset {
    QN_TYPE(ShaderVariantCollection, Asset);

    static void Describe(FieldTable<ShaderVariantCollection>& table);

    /// Compiles every variant now, and again whenever the global keywords change. What was compiled stays when the
    /// collection is unloaded. While frames are not being drawn, it waits until they are.
    void WarmUp();
    bool IsWarmedUp() const { return warmedUp; }

    /// One material for each variant, with SKINNED and TEXTURED among its keywords where they apply. Its blending
    /// counts too, because drivers finish compiling only when they know it.
    std::vector<std::shared_ptr<Material>> Variants;

private:
    bool warmedUp = false;
};

} // namespace Quenlo::Engine
