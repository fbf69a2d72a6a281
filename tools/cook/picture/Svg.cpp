/*
 * Turns SVG text into an image of straight RGBA bytes. DrawSvg parses the text with librsvg,
 * settles the size in whole pixels and lets Cairo draw straight into the image's own memory. A
 * last pass then rewrites each pixel in place, from Cairo's packed form to four separate bytes.
 */
#include "cook/picture/Svg.h"

#include "core/errors/Exceptions.h"
#include "core/math/Vectors.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <cmath>
#include <cstring>

namespace Quenlo::Cook {
namespace {

template <class T, auto Free>
using Owned = std::unique_ptr<T, std::integral_constant<decltype(Free), Free>>;

[[noreturn]] void ThrowSvgError(GError* error) {
    const Owned<GError, g_error_free> owned(error);
    throw FormatException(fmt::format("the SVG cannot be drawn: {}", error->message));
}

Vector2 GetSize(RsvgHandle* document) {
    double width = 0;
    double height = 0;
    if (rsvg_handle_get_intrinsic_size_in_pixels(document, &width, &height))
        return {width, height};
    gboolean hasViewBox = false;
    RsvgRectangle viewBox{};
    // Without a size in pixels the view box decides. With neither, the size stays 0 by 0, which
    // DrawSvg refuses before it divides by it.
    rsvg_handle_get_intrinsic_dimensions(document, nullptr, nullptr, nullptr, nullptr, &hasViewBox, &viewBox);
    return {viewBox.width, viewBox.height};
}

/// Cairo keeps a pixel as one number, alpha first, with the colours multiplied by it.
void ToStraightRgba(std::span<uint8_t, 4> pixel) {
    uint32_t packed = 0;
    std::memcpy(&packed, pixel.data(), sizeof packed);
    const uint32_t alpha = packed >> 24;
    const auto channel = [&](int shift) {
        // Adding half of alpha rounds to the nearest: colour 64 at alpha 128 gives (16320 + 64) /
        // 128 = 128. Alpha 0 would divide by zero.
        return alpha == 0 ? 0 : ((packed >> shift & 0xff) * 255 + alpha / 2) / alpha;
    };
    pixel[0] = channel(16);
    pixel[1] = channel(8);
    pixel[2] = channel(0);
    pixel[3] = alpha;
}

} // namespace

Engine::Image DrawSvg(std::string_view text, float scale) {
    GError* error = nullptr;
    const Owned<RsvgHandle, g_object_unref> document(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
    if (!document)
        ThrowSvgError(error);

    const Vector2 size = GetSize(document.get());
    const Vector2 pixels = glm::round(size * scale);
    if (std::min(pixels.x, pixels.y) < 1 || std::max(pixels.x, pixels.y) > LargestPictureSide)
        throw FormatException(fmt::format("the SVG would be {} by {} pixels; each must be from 1 to {}", pixels.x,
                                          pixels.y, LargestPictureSide));

    Engine::Image image(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    const Owned<cairo_surface_t, cairo_surface_destroy> surface(cairo_image_surface_create_for_data(
        image.Bytes.data(), CAIRO_FORMAT_ARGB32, image.Width, image.Height, image.Width * 4));
    const Owned<cairo_t, cairo_destroy> canvas(cairo_create(surface.get()));
    // Not simply `scale`, because the size was rounded: a side of 10.4 at scale 1 becomes 10
    // pixels and is drawn at 10 / 10.4, so that the picture fills the image exactly.
    cairo_scale(canvas.get(), pixels.x / size.x, pixels.y / size.y);
    const RsvgRectangle viewport{0, 0, size.x, size.y};
    if (!rsvg_handle_render_document(document.get(), canvas.get(), &viewport, &error))
        ThrowSvgError(error);
    // Cairo may hold drawing back until it is flushed, and the loop below reads the bytes without
    // going through it.
    cairo_surface_flush(surface.get());

    for (size_t offset = 0; offset < image.Bytes.size(); offset += 4)
        ToStraightRgba(std::span(image.Bytes).subspan(offset).first<4>());
    return image;
}

} // namespace Quenlo::Cook
