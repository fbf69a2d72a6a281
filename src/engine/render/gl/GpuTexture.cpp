#include "engine/render/gl/GpuTexture.h"

#include "core/errors/Exceptions.h"
#include "core/object/ProcessWide.h"
#include "engine/render/assets/PictureBands.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Time.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

/// Smaller textures are not worth unpacking twice, and larger ones take too long.
constexpr int FewestDroppedPixels = 512 * 512;
constexpr int MostDroppedPixels = 1024 * 1024;

bool IsDroppable(const Texture& texture) {
    const int pixels = texture.Width * texture.Height;
    return !texture.Encoded.empty() && pixels >= FewestDroppedPixels && pixels <= MostDroppedPixels;
}

/// The driver counts rows from the bottom.
void TurnOver(std::vector<std::uint8_t>& pixels, int rows) {
    const std::size_t rowSize = pixels.size() / std::max(rows, 1);
    const auto start = [&](int row) { return pixels.data() + row * rowSize; };
    for (int row = 0; row < rows / 2; ++row)
        std::swap_ranges(start(row), start(row + 1), start(rows - 1 - row));
}

void SendEncoded(const Texture& texture) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.Width, texture.Height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    int bottom = texture.Height;
    for (const std::span<const std::byte> encoded : PictureBands::Split(texture.Encoded)) {
        Image band = Image::Decode(encoded);
        TurnOver(band.Bytes, band.Height);
        bottom -= band.Height;
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, bottom, band.Width, band.Height, GL_RGBA, GL_UNSIGNED_BYTE,
                        band.Bytes.data());
    }
}

/// A texture without pixels comes out clear.
void SendPixels(const Texture& texture) {
    const glm::ivec2 size(texture.Width, texture.Height);
    std::vector<std::uint8_t> pixels = texture.Pixels;
    const bool alphaOnly = texture.Format == TextureFormat::Alpha;
    const std::size_t rowSize = static_cast<std::size_t>(size.x) * (alphaOnly ? 1 : 4);
    if (!pixels.empty() && pixels.size() != rowSize * size.y) {
        throw InvalidOperationException(fmt::format("The texture '{}' has {} bytes, which does not fit {}x{}",
                                                    texture.Name, pixels.size(), size.x, size.y));
    }

    pixels.resize(rowSize * size.y);
    TurnOver(pixels, size.y);

    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, alphaOnly ? GL_R8 : GL_RGBA8, size.x, size.y, 0, alphaOnly ? GL_RED : GL_RGBA,
                 GL_UNSIGNED_BYTE, pixels.data());
    if (alphaOnly) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
        for (const GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_ONE);
    }
}

void SendSampling(const Texture& texture) {
    const GLint wrap = texture.Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // Blending between two mipmaps would double what every pixel costs.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, texture.Mipmaps ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
}

} // namespace

unsigned GpuTexture::Bind(const Texture& texture) {
    GpuTexture& gpu = texture.gpu;
    const bool isHeld = gpu.held && gpu.held->Object;
    if (!isHeld) {
        gpu.held = std::make_shared<Held>(GlObject(GlObject::Kind::Texture));
        if (IsDroppable(texture))
            ProcessWide<Droppable>().push_back(gpu.held);
    }
    glBindTexture(GL_TEXTURE_2D, gpu.held->Object.GetName());
    if (!isHeld || gpu.revision != texture.revision)
        gpu.Upload(texture);
    gpu.held->LastDrawTime = Time::GetUnscaledTime();
    return gpu.held->Object.GetName();
}

void GpuTexture::DropIdle(double since) {
    std::erase_if(ProcessWide<Droppable>(), [&](const std::weak_ptr<Held>& candidate) {
        const std::shared_ptr<Held> held = candidate.lock();
        if (held && held->LastDrawTime < since)
            held->Object = {};
        return !held || !held->Object;
    });
}

void GpuTexture::RefreshMipmaps(const Texture& texture) {
    if (texture.Mipmaps) {
        Bind(texture);
        glGenerateMipmap(GL_TEXTURE_2D);
    }
}

void GpuTexture::Upload(const Texture& texture) {
    // Told first, the driver makes room for the mipmaps at once instead of moving the picture later.
    SendSampling(texture);
    if (texture.Encoded.empty())
        SendPixels(texture);
    else
        SendEncoded(texture);
    if (texture.Mipmaps)
        glGenerateMipmap(GL_TEXTURE_2D);
    revision = texture.revision;
}

} // namespace Quenlo::Engine
