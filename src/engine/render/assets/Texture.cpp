/*
 * Fills textures from pixels in memory, and lists the fields by which they are stored.
 */
#include "engine/render/assets/Texture.h"

namespace Quenlo::Engine {

void Texture::Describe(FieldTable<Texture>& table) {
    table.Field("width", &Texture::Width);
    table.Field("height", &Texture::Height);
    table.Field("format", &Texture::Format);
    table.Field("pixels", &Texture::Pixels);
    table.Field("encoded", &Texture::Encoded);
    table.Field("mipmaps", &Texture::Mipmaps);
    table.Field("repeat", &Texture::Repeat);
}

std::shared_ptr<Texture> Texture::FromImage(Image image) {
    auto texture = std::make_shared<Texture>();
    texture->Width = image.Width;
    texture->Height = image.Height;
    // The bytes are moved, not copied. Format stays Rgba, so they need four to a pixel.
    texture->Pixels = std::move(image.Bytes);
    return texture;
}

// Format is left alone, so the bytes have to suit the one already set.
void Texture::SetPixels(int width, int height, std::span<const std::uint8_t> pixels) {
    Width = width;
    Height = height;
    Pixels.assign(pixels.begin(), pixels.end());
    // Encoded stands in place of Pixels, so an old one must not remain beside the new picture.
    Encoded.clear();
    MarkChanged();
}

} // namespace Quenlo::Engine
