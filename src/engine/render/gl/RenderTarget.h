#pragma once

#include "engine/render/gl/GlObject.h"

#include <glm/glm.hpp>

#include <optional>

namespace Quenlo::Engine {

class Image;
class Texture;

/// Colour and depth to draw into. Each Bind makes it the target of the next draws, remaking it if its shape differs.
class RenderTarget {
public:
    /// With buffers of its own. More than 0 samples smooths the edges of triangles.
    void Bind(glm::ivec2 size, int samples);
    /// With the texture as its colour.
    void Bind(const Texture& texture);

    /// Clears the depth of the bound target and, given a colour, its picture.
    static void Clear(std::optional<glm::vec4> color);

    /// Averages the samples into another target, which is left bound.
    void ResolveInto(RenderTarget& other) const;
    /// Puts the picture into the window, black all round it. The area is x, y, width and height from the bottom left.
    void CopyToWindow(glm::ivec4 area) const;
    /// Makes it the texture's picture, without alpha. The texture is left as it is when nothing was drawn yet.
    void CopyTo(const Texture& texture) const;
    Image ReadPixels() const;

private:
    void Bind(glm::ivec2 newSize, int newSamples, unsigned texture, bool hasDepth);
    GlObject Attach(unsigned attachment, unsigned format) const;

    GlObject framebuffer;
    GlObject color;
    GlObject depth;
    glm::ivec2 size;
    int samples = 0;
};

} // namespace Quenlo::Engine
