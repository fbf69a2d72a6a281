/*
 * Draws into offscreen framebuffers and hands the finished picture to another target, the window,
 * a texture or main memory. The private Bind does the setting up: it keeps the current framebuffer
 * while its shape fits, and otherwise builds a new one from `size` and `samples`, which Attach and
 * the copying methods read afterwards. An empty `framebuffer` means that there is no picture to
 * copy. The copies point GL's read binding at this target and leave it there.
 */
#include "engine/render/gl/RenderTarget.h"

#include "engine/platform/GraphicsContext.h"
#include "engine/render/assets/Texture.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {

void RenderTarget::Bind(glm::ivec2 newSize, int newSamples) {
    Bind(newSize, newSamples, 0, true);
}

void RenderTarget::Bind(const Texture& texture) {
    Bind({texture.Width, texture.Height}, 0, GpuTexture::Bind(texture), true);
}

void RenderTarget::Bind(glm::ivec2 newSize, int newSamples, unsigned texture, bool hasDepth) {
    // A target with depth also serves a caller that needs none, but not the reverse: one that
    // ResolveInto made without depth is rebuilt when a Bind of the same shape asks for it.
    if (framebuffer && size == newSize && samples == newSamples && (depth || !hasDepth)) {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer.GetName());
    } else {
        // Attach takes its dimensions from these members, so they are set before it allocates.
        size = newSize;
        samples = newSamples;
        framebuffer = GlObject(GlObject::Kind::Framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer.GetName());
        depth = hasDepth ? Attach(GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24) : GlObject();
        if (texture == 0)
            color = Attach(GL_COLOR_ATTACHMENT0, GL_RGBA8);
        else
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
            // Without a name the next Bind builds afresh, instead of taking the short way with an
            // incomplete framebuffer.
            framebuffer = {};
            throw DisplayException(fmt::format("The graphics driver cannot draw a picture of {}x{}", size.x, size.y));
        }
    }
    glViewport(0, 0, size.x, size.y);
}

GlObject RenderTarget::Attach(unsigned attachment, unsigned format) const {
    GlObject buffer(GlObject::Kind::Renderbuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer.GetName());
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer.GetName());
    return buffer;
}

void RenderTarget::Clear(std::optional<glm::vec4> color) {
    // glClear obeys both the scissor rectangle and the depth mask, so state left by earlier draws
    // would leave parts uncleared.
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
    if (color)
        glClearColor(color->r, color->g, color->b, color->a);
    glClear(GL_DEPTH_BUFFER_BIT | (color ? GL_COLOR_BUFFER_BIT : 0));
}

void RenderTarget::ResolveInto(RenderTarget& other) const {
    // This binds the other target for reading and drawing alike; the bind of GL_READ_FRAMEBUFFER
    // below takes back only the reading side.
    other.Bind(size, 0, 0, false);
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.GetName());
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void RenderTarget::CopyToWindow(glm::ivec4 area) const {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // Clear also switches off the scissor test, which would otherwise clip the blit.
    Clear(glm::vec4(0, 0, 0, 1));
    if (framebuffer) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.GetName());
        const bool isExact = size == glm::ivec2(area.z, area.w);
        glBlitFramebuffer(0, 0, size.x, size.y, area.x, area.y, area.x + area.z, area.y + area.w, GL_COLOR_BUFFER_BIT,
                          isExact ? GL_NEAREST : GL_LINEAR);
    }
    // So that the picture is finished while its moment is waited for.
    glFlush();
}

void RenderTarget::CopyTo(const Texture& texture) const {
    if (!framebuffer)
        return;
    GpuTexture::Bind(texture);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.GetName());
    // GL refuses to copy from a multisampled framebuffer, so this needs a target with 0 samples,
    // as ResolveInto makes.
    glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB8, 0, 0, size.x, size.y, 0);
}

Image RenderTarget::ReadPixels() const {
    Image image(size.x, size.y);
    if (!framebuffer)
        return image;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.GetName());
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, image.Bytes.data());

    // GL delivers the bottom row first, so the rows are mirrored in place. Of 5 rows, 0 swaps with
    // 4 and 1 with 3, while row 2 stays.
    const auto row = [&](int y) { return image.Bytes.begin() + std::ptrdiff_t{4} * size.x * y; };
    for (int y = 0; y < size.y / 2; ++y)
        std::swap_ranges(row(y), row(y + 1), row(size.y - 1 - y));
    return image;
}

} // namespace Quenlo::Engine
