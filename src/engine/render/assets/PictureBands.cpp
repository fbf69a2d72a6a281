/*
 * Cuts a large picture into strips of rows, each a complete PNG, and joins them with no header or
 * index. Split finds the strips again by the bytes where one PNG ends and the next begins, so it
 * has to match what Encode writes. Decode stacks the full-size strips back into one picture. A
 * half-size copy may follow them, and Split tells it apart by its width.
 */
#include "engine/render/assets/PictureBands.h"

#include "core/bytes/Bytes.h"

namespace Quenlo::Engine::PictureBands {
namespace {

constexpr int MostPixelsUnbanded = 256 * 256;
constexpr int Channels = 4;
/// Few enough for the decoder's buffers to come from the heap, and not fresh from the system each time.
constexpr int PixelsPerBand = 48 * 1024;

/// Every PNG ends with these same bytes, and the next one begins with those.
constexpr std::string_view PngEnd = "IEND\xAE\x42\x60\x82";
constexpr std::string_view Seam = "IEND\xAE\x42\x60\x82\x89PNG\r\n\x1A\n";

/// Only for comparing: it is a number, but stays bytes.
std::string_view GetWidthOfPng(std::span<const std::byte> png) {
    // A PNG opens with an 8-byte signature, then the length and type of its first chunk, 4 bytes
    // each, so the width is at byte 16.
    return AsText(png).substr(16, 4);
}

} // namespace

std::vector<std::byte> Encode(const Image& image) {
    if (image.Width * image.Height <= MostPixelsUnbanded)
        return image.EncodePng();
    // An even number, so that each band can be halved by itself.
    const int rowsPerBand = std::max(PixelsPerBand / image.Width / 2 * 2, 2);
    std::vector<std::byte> encoded;
    auto unread = image.Bytes.begin();
    // At 1024 pixels wide a band has 49152 / 1024 = 48 rows, so 100 rows become bands of 48, 48
    // and 4.
    for (int top = 0; top < image.Height; top += rowsPerBand) {
        Image band(image.Width, std::min(rowsPerBand, image.Height - top));
        // The iterator that comes back is where the next band starts reading.
        unread = std::ranges::copy_n(unread, std::ssize(band.Bytes), band.Bytes.begin()).in;
        std::ranges::copy(band.EncodePng(), std::back_inserter(encoded));
    }
    return encoded;
}

std::vector<std::byte> EncodeWithHalf(const Image& image) {
    std::vector<std::byte> encoded = Encode(image);
    // The half has to come last, because Split takes the first band's width for the full one.
    std::ranges::copy(Encode(Halve(image)), std::back_inserter(encoded));
    return encoded;
}

// The spans point into the encoded bytes, which have to outlive them.
Bands Split(std::span<const std::byte> encoded) {
    Bands bands;
    const auto add = [&](std::span<const std::byte> band) {
        // The first band is taken as whole without reading its width, so a lone file need not be a
        // PNG.
        const bool isWhole = bands.Whole.empty() || GetWidthOfPng(band) == GetWidthOfPng(bands.Whole.front());
        (isWhole ? bands.Whole : bands.Half).push_back(band);
    };
    for (size_t seam; (seam = AsText(encoded).find(Seam)) != std::string_view::npos;) {
        add(encoded.first(seam + PngEnd.size()));
        // The cut falls between the two halves of the seam, so the rest starts with its own
        // signature.
        encoded = encoded.subspan(seam + PngEnd.size());
    }
    // No seam follows the last band, or a picture that is a single one.
    add(encoded);
    return bands;
}

Image Halve(const Image& image) {
    Image half(std::max(image.Width / 2, 1), std::max(image.Height / 2, 1));
    // Where a side is one pixel long the step is 0, so that pixel is averaged with itself instead
    // of reading past the edge.
    const size_t right = image.Width > 1 ? Channels : 0,
                 below = image.Height > 1 ? static_cast<size_t>(image.Width) * Channels : 0;
    uint8_t* target = half.Bytes.data();
    for (int y = 0; y < half.Height; ++y) {
        // Starting each row afresh skips the last column of an odd width: 5 pixels become 2.
        const uint8_t* source = &image.Bytes[2 * y * below];
        for (int x = 0; x < half.Width; ++x, source += 2 * right)
            for (int channel = 0; channel < Channels; ++channel)
                *target++ = static_cast<uint8_t>((source[channel] + source[channel + right] + source[channel + below] +
                                                  source[channel + below + right] + 2) /
                                                 4);
    }
    return half;
}

Image Decode(std::span<const std::byte> encoded) {
    Image whole;
    for (const std::span<const std::byte> bytes : Split(encoded).Whole) {
        const Image band = Image::Decode(bytes);
        whole.Width = band.Width;
        whole.Height += band.Height;
        whole.Bytes.insert(whole.Bytes.end(), band.Bytes.begin(), band.Bytes.end());
    }
    return whole;
}

} // namespace Quenlo::Engine::PictureBands
