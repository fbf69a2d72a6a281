/*
 * Holds pictures as four bytes to a pixel, reads them from PNG or JPEG and writes them as PNG with
 * the stb libraries. Decode looks at the first bytes before it calls the decoder, and EncodePng
 * collects what the writer hands to a callback. Width, Height and Bytes are public, and the length
 * of Bytes has to match the other two, because pixel access checks only the coordinates.
 */
#include "engine/render/assets/Image.h"

#include "core/bytes/Files.h"
#include "core/bytes/Gzip.h"
#include "core/errors/Exceptions.h"

#include <fmt/format.h>
#include <stb_image.h>

#include <algorithm>
#include <cstring>

/// The writer's own compressor makes files half as large again. It frees the result itself.
static unsigned char* CompressForPng(unsigned char* bytes, int size, int* compressedSize, int) {
    const std::vector<std::byte> compressed = Quenlo::ZlibCompress(std::as_bytes(std::span(bytes, size)));
    *compressedSize = static_cast<int>(compressed.size());
    // The writer releases the block with free, so it must come from malloc and not from the
    // vector. Null makes the writer fail, and EncodePng then throws.
    void* copy = std::malloc(compressed.size());
    return static_cast<unsigned char*>(copy ? std::memcpy(copy, compressed.data(), compressed.size()) : nullptr);
}

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
// Has to be defined before the include, which compiles the implementation right here.
#define STBIW_ZLIB_COMPRESS CompressForPng
#include <stb/stb_image_write.h>

namespace Quenlo::Engine {
namespace {

constexpr int Channels = 4;

/// Pictures also come from outside, and the decoder knows many formats that we have no reason to trust it with.
bool IsPngOrJpeg(std::span<const std::byte> bytes) {
    // Only the start is compared, so a damaged file can pass and is refused by Decode later. Empty
    // input matches neither.
    const std::string_view text = AsText(bytes);
    return text.starts_with("\x89PNG") || text.starts_with("\xFF\xD8");
}

} // namespace

// The cast comes first so that the whole product is a size_t: 32768 x 32768 x 4 is 4294967296,
// more than an int holds.
Image::Image(int width, int height)
    : Width(width), Height(height), Bytes(static_cast<std::size_t>(width) * height * Channels) {}

Image Image::Decode(std::span<const std::byte> bytes) {
    if (!IsPngOrJpeg(bytes))
        throw FormatException("The picture is neither PNG nor JPEG");

    Image image;
    // Frees the decoder's memory on every way out, also when copying it throws. Asking for four
    // channels makes the layout the same for grey and opaque pictures.
    const std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> pixels(
        stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(bytes.data()), static_cast<int>(bytes.size()),
                              &image.Width, &image.Height, nullptr, Channels),
        &stbi_image_free);
    if (!pixels)
        throw FormatException("The picture is damaged");
    image.Bytes.assign(pixels.get(), pixels.get() + static_cast<std::size_t>(image.Width) * image.Height * Channels);
    return image;
}

std::vector<std::byte> Image::EncodePng() const {
    // The writer takes a plain function pointer, so the lambda captures nothing and receives the
    // vector as its context.
    const auto append = [](void* png, void* data, int size) {
        std::copy_n(static_cast<std::byte*>(data), size,
                    std::back_inserter(*static_cast<std::vector<std::byte>*>(png)));
    };
    std::vector<std::byte> png;
    // The last argument, 0, tells the writer that rows follow each other without gaps.
    if (Bytes.empty() || stbi_write_png_to_func(append, &png, Width, Height, Channels, Bytes.data(), 0) == 0)
        throw InvalidOperationException(fmt::format("Cannot encode a picture of {}x{}", Width, Height));
    return png;
}

void Image::SavePng(const std::filesystem::path& path) const {
    WriteFileAtomically(path, EncodePng(), Durability::Cached);
}

PackedColor Image::GetPixel(int x, int y) const {
    const std::uint8_t* pixel = &Bytes[OffsetOf(x, y)];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

void Image::SetPixel(int x, int y, PackedColor color) {
    // Copies the colour as it lies in memory, so PackedColor must keep its red, green, blue and
    // alpha bytes in this order.
    std::memcpy(&Bytes[OffsetOf(x, y)], &color, Channels);
}

std::size_t Image::OffsetOf(int x, int y) const {
    if (x < 0 || y < 0 || x >= Width || y >= Height)
        throw ArgumentOutOfRangeException(fmt::format("No pixel ({}, {}) in a picture of {}x{}", x, y, Width, Height));
    // Pixel (2, 1) of a picture 10 wide starts at (1 * 10 + 2) * 4 = 48.
    return (static_cast<std::size_t>(y) * Width + x) * Channels;
}

} // namespace Quenlo::Engine
