#pragma once

#include "engine/render/gl/GlObject.h"

#include <memory>
#include <vector>

namespace Quenlo::Engine {

class Texture;

/// A texture as the driver holds it.
class GpuTexture {
public:
    /// Binds the texture to the active unit, sends it over first if it has changed, and returns the driver's name.
    static unsigned Bind(const Texture& texture);
    /// For a texture that was just drawn into.
    static void RefreshMipmaps(const Texture& texture);
    /// Gives back the memory of middle-sized encoded textures that were last drawn before that unscaled time.
    static void DropIdle(double since);

private:
    struct Held {
        GlObject Object;
        double LastDrawTime = 0;
    };
    using Droppable = std::vector<std::weak_ptr<Held>>;

    void Upload(const Texture& texture);

    std::shared_ptr<Held> held;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
