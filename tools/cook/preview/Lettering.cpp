/*
 * Shapes a line of text, turns the glyphs' outlines into SVG path data and has that drawn as an
 * image. All lengths are in ems until the drawing scales them to pixels.
 */
#include "cook/preview/Lettering.h"

#include "cook/picture/Svg.h"
#include "core/text/Utf8.h"
#include "engine/assets/Resources.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

constexpr const char* FontPath = "ui/style/font";
constexpr float PixelsPerEm = 13;
/// In ems.
constexpr float LineHeight = 1.5f;
// From the top of the line down to the baseline. Outlines grow upwards and SVG downwards, so a
// point 0.7 above the baseline lands at 1.15 - 0.7 = 0.45.
constexpr float Baseline = 1.15f;

std::shared_ptr<Font> LoadFont() {
    if (std::shared_ptr<Font> font = Resources::Load<Font>(FontPath))
        return font;
    throw KeyNotFoundException(fmt::format("labels need the font \"{}\"", FontPath));
}

// Starts a new contour only where an edge does not begin at the last one's end, so that joined
// edges stay one shape to fill.
std::string ToPathData(std::span<const OutlineEdge> outline, float left) {
    std::string data;
    std::optional<Vector2> pen;
    for (const OutlineEdge& edge : outline) {
        if (pen != edge.From)
            data += fmt::format("M{} {}", left + edge.From.x, Baseline - edge.From.y);
        data += fmt::format("L{} {}", left + edge.To.x, Baseline - edge.To.y);
        pen = edge.To;
    }
    return data;
}

} // namespace

// `face` is made from the data of `font`, so `font` must stay declared before it.
Lettering::Lettering() : font(LoadFont()), face(font->Data) {}

Image Lettering::Write(std::string_view text) {
    std::string data;
    float width = 0;
    for (const ShapedGlyph& glyph : face.Shape(DecodeUtf8(text))) {
        data += ToPathData(face.GetOutline(glyph.Glyph), width);
        width += glyph.Advance;
    }
    // The least width of one em gives an empty text a picture too.
    return DrawSvg(fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{}" height="{}">)"
                               R"(<path fill="white" d="{}"/></svg>)",
                               std::max(width, 1.f), LineHeight, data),
                   PixelsPerEm);
}

} // namespace Quenlo::Cook
