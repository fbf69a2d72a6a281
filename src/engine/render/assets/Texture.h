#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/assets/Image.h"
#include "engine/render/gl/GpuTexture.h"

namespace Quenlo::Engine {

enum class TextureFormat {
    /// Four bytes to a pixel, with straight alpha.
    Rgba,
    /// A half-precision number to a pixel, which shaders read as the alpha of white.
    Alpha,
};

/// A picture for shaders to read, with (0, 0) at its bottom left. It reaches the graphics driver when it is first
/// drawn, and again after MarkChanged: that is how films and glyph atlases update theirs.
class Texture : public Asset {
    QN_TYPE(Texture, Asset);

    static void Describe(FieldTable<Texture>& table);

    static std::shared_ptr<Texture> FromImage(Image image);

    /// Replaces the picture, reusing its memory. Rows come top first.
    void SetPixels(int width, int height, std::span<const std::uint8_t> pixels);
    void MarkChanged() { ++revision; }

    int Width = 1;
    int Height = 1;
    TextureFormat Format = TextureFormat::Rgba;
    /// Top row first, without padding. Empty means clear.
    std::vector<std::uint8_t> Pixels;
    /// A PNG or JPEG of Width by Height in place of Pixels. It is unpacked only for the driver, which saves memory.
    std::vector<std::byte> Encoded;
    bool Mipmaps = false;
    bool Repeat = false;

private:
    friend class GpuTexture;

    mutable GpuTexture gpu;
    unsigned revision = 0;
};

} // namespace Quenlo::Engine
