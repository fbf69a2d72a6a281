#include "engine/render/assets/PictureBands.h"

#include "core/bytes/Bytes.h"

namespace Quenlo::Engine::PictureBands {
namespace {

constexpr int MostPixelsUnbanded = 256 * 256;
/// Few enough for the decoder's buffers to come from the heap, and not fresh from the system each time.
constexpr int PixelsPerBand = 48 * 1024;

/// Every PNG ends with these same bytes, and the next one begins with those.
constexpr std::string_view PngEnd = "IEND\xAE\x42\x60\x82";
constexpr std::string_view Seam = "IEND\xAE\x42\x60\x82\x89PNG\r\n\x1A\n";

} // namespace

std::vector<std::byte> Encode(const Image& image) {
    if (image.Width * image.Height <= MostPixelsUnbanded)
        return image.EncodePng();
    const int rowsPerBand = std::max(PixelsPerBand / image.Width, 1);
    std::vector<std::byte> encoded;
    auto unread = image.Bytes.begin();
    for (int top = 0; top < image.Height; top += rowsPerBand) {
        Image band(image.Width, std::min(rowsPerBand, image.Height - top));
        unread = std::ranges::copy_n(unread, std::ssize(band.Bytes), band.Bytes.begin()).in;
        std::ranges::copy(band.EncodePng(), std::back_inserter(encoded));
    }
    return encoded;
}

std::vector<std::span<const std::byte>> Split(std::span<const std::byte> encoded) {
    std::vector<std::span<const std::byte>> bands;
    for (size_t seam; (seam = AsText(encoded).find(Seam)) != std::string_view::npos;) {
        bands.push_back(encoded.first(seam + PngEnd.size()));
        encoded = encoded.subspan(bands.back().size());
    }
    bands.push_back(encoded);
    return bands;
}

Image Decode(std::span<const std::byte> encoded) {
    Image whole;
    for (const std::span<const std::byte> bytes : Split(encoded)) {
        const Image band = Image::Decode(bytes);
        whole.Width = band.Width;
        whole.Height += band.Height;
        whole.Bytes.insert(whole.Bytes.end(), band.Bytes.begin(), band.Bytes.end());
    }
    return whole;
}

} // namespace Quenlo::Engine::PictureBands
