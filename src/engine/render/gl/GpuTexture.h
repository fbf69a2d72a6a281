#pragma once

#include "engine/render/gl/GlObject.h"

#include <memory>
#include <vector>

namespace Quenlo::Engine {

class Texture;

/// A texture as the driver holds it.
class GpuTexture {
public:
    /// While frames are shown one after another, a texture that has become too small for the screen stays in use until
    /// the larger one has been sent, a few rows in each frame. Otherwise it is replaced before it is drawn.
    static inline bool MayWaitForPixels = false;

    /// Binds the texture to the active unit, sends it over first if it has changed, and returns the driver's name.
    static unsigned Bind(const Texture& texture);
    /// For a texture that was just drawn into.
    static void RefreshMipmaps(const Texture& texture);
    /// Gives back the memory of middle-sized encoded textures that were last drawn before that unscaled time.
    static void DropIdle(double since);

private:
    class Sending;
    struct Growing;
    struct Held {
        GlObject Object;
        /// The larger texture that is to take its place.
        std::unique_ptr<Growing> Larger;
        double LastDrawTime = 0;
        bool IsHalfSize = false;
    };
    using Droppable = std::vector<std::weak_ptr<Held>>;

    void Upload(const Texture& texture);
    void Grow(const Texture& texture);

    std::shared_ptr<Held> held;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
