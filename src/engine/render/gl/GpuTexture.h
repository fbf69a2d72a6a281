#pragma once

#include "engine/render/gl/GlObject.h"

namespace Quenlo::Engine {

class Texture;

/// A texture as the driver holds it.
class GpuTexture {
public:
    /// Binds the texture to the active unit, sends it over first if it has changed, and returns the driver's name.
    static unsigned Bind(const Texture& texture);
    /// For a texture that was just drawn into.
    static void RefreshMipmaps(const Texture& texture);

private:
    void Upload(const Texture& texture);

    GlObject object;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
