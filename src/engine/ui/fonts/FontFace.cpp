/*
 * Reads one font file through two libraries: HarfBuzz picks and places the glyphs of a text, and
 * FreeType supplies their outlines. Both work in the font's own units, which are scaled to ems on
 * the way out. An outline passes through a pen that turns curves into straight edges, and then has
 * any narrow gap below a dot or accent widened. Shaping reuses one buffer and one result vector,
 * so each call overwrites the last result.
 */
#include "engine/ui/fonts/FontFace.h"

#include "core/errors/Exceptions.h"

#include <ft2build.h>
#include <hb.h>

#include <algorithm>
#include <optional>

#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace Quenlo::Engine {

namespace {

constexpr int EdgesPerCurve = 6;
constexpr float UsualCapHeight = 0.7f;
/// In ems, between a letter and its dot or accent.
constexpr float LeastGap = 0.12f;

// Joined letters would not follow the letter spacing.
constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};

// Collects edges while FreeType walks an outline. Position is where the last stroke ended and the
// next one starts.
struct OutlinePen {
    float EmsPerUnit;
    Vector2 Position;
    std::vector<OutlineEdge> Edges;

    Vector2 ToEms(const FT_Vector* point) const { return Vector2(point->x, point->y) * EmsPerUnit; }

    void LineTo(Vector2 point) {
        Edges.push_back({Position, point});
        Position = point;
    }

    void CurveTo(Vector2 firstControl, Vector2 secondControl, Vector2 end) {
        // LineTo moves Position, so the start must be kept for the whole curve.
        const Vector2 start = Position;
        for (int step = 1; step < EdgesPerCurve; ++step) {
            const float t = static_cast<float>(step) / EdgesPerCurve;
            const float s = 1 - t;
            LineTo(s * s * s * start + 3 * s * s * t * firstControl + 3 * s * t * t * secondControl + t * t * t * end);
        }
        // The last edge takes the given end rather than a computed one, so rounding cannot open
        // the contour.
        LineTo(end);
    }
};

OutlinePen& PenOf(void* user) {
    return *static_cast<OutlinePen*>(user);
}

// FreeType draws each contour back to its start by itself, so move_to need not close the one
// before. Returning 0 lets the walk go on.
constexpr FT_Outline_Funcs PenStrokes{
    .move_to =
        [](const FT_Vector* to, void* user) {
            PenOf(user).Position = PenOf(user).ToEms(to);
            return 0;
        },
    .line_to =
        [](const FT_Vector* to, void* user) {
            PenOf(user).LineTo(PenOf(user).ToEms(to));
            return 0;
        },
    .conic_to =
        [](const FT_Vector* control, const FT_Vector* to, void* user) {
            // A quadratic curve equals a cubic whose controls lie two thirds of the way from each
            // end to the single control. With ends 0 and 3 and control 3, they are 2 and 3.
            OutlinePen& pen = PenOf(user);
            const Vector2 pull = 2.0f * pen.ToEms(control);
            pen.CurveTo((pen.Position + pull) / 3.0f, (pen.ToEms(to) + pull) / 3.0f, pen.ToEms(to));
            return 0;
        },
    .cubic_to =
        [](const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* user) {
            OutlinePen& pen = PenOf(user);
            pen.CurveTo(pen.ToEms(first), pen.ToEms(second), pen.ToEms(to));
            return 0;
        },
};

/// The heights between which nothing crosses the glyph, if it has a part above another.
std::optional<std::pair<float, float>> FindGap(std::span<const OutlineEdge> outline) {
    std::vector<std::pair<float, float>> heights;
    for (const auto& [from, to] : outline)
        heights.push_back(std::minmax({from.y, to.y}));
    // Sorted by lower end, the spans can be swept upwards once: a span that starts above
    // everything so far reveals the lowest gap. Spans 0 to 0.1 and 0.15 to 0.7 give 0.1 to 0.15.
    std::ranges::sort(heights);
    float top = heights.empty() ? 0 : heights.front().second;
    for (const auto& [low, high] : heights) {
        if (low > top)
            return std::pair(top, low);
        top = std::max(top, high);
    }
    return std::nullopt;
}

/// Raises a dot or accent. Over the dot of an exclamation or question mark, the stroke is shortened from below.
void WidenGap(std::vector<OutlineEdge>& outline) {
    const auto gap = FindGap(outline);
    if (!gap || gap->second - gap->first >= LeastGap)
        return;
    const auto [below, above] = *gap;
    // The contours are closed, so each point is the From of some edge, and looking at From alone
    // finds the extremes.
    const auto getHeight = [](const OutlineEdge& edge) { return edge.From.y; };
    const float bottom = std::ranges::min(outline, {}, getHeight).From.y;
    const float top = std::ranges::max(outline, {}, getHeight).From.y;
    // The smaller part is the mark. With a stem from 0 to 0.5 and a dot from 0.55 to 0.65, 0.1 is
    // less than 0.5, so the upper part is the dot.
    const bool isAccented = top - above < below - bottom;
    const float rise = LeastGap - (above - below);
    // An accent moves up whole. Otherwise the rise fades to nothing at the top, so the glyph keeps
    // its height: with a gap from 0.1 to 0.15 and a top of 0.7, 0.15 becomes 0.22 and 0.7 stays.
    for (OutlineEdge& edge : outline)
        for (float* height : {&edge.From.y, &edge.To.y})
            if (*height >= above)
                *height += isAccented ? rise : rise * (top - *height) / (top - above);
}

} // namespace

struct FontFace::Handles {
    FT_Library Library = nullptr;
    FT_Face Face = nullptr;
    hb_font_t* Shaper = nullptr;
    hb_buffer_t* Buffer = hb_buffer_create();
    float EmsPerUnit = 0;

    // Also runs when the FontFace constructor throws, with some handles still null, which these
    // calls accept. Closing the library closes its face too.
    ~Handles() {
        hb_buffer_destroy(Buffer);
        hb_font_destroy(Shaper);
        FT_Done_FreeType(Library);
    }
};

FontFace::FontFace(std::span<const std::byte> file) : handles(std::make_unique<Handles>()) {
    if (FT_Init_FreeType(&handles->Library) != 0 ||
        FT_New_Memory_Face(handles->Library, reinterpret_cast<const FT_Byte*>(file.data()),
                           static_cast<FT_Long>(file.size()), 0, &handles->Face) != 0 ||
        !FT_IS_SCALABLE(handles->Face)) {
        throw FormatException("The font's data is not a TrueType or OpenType file");
    }
    // Read only after the check above, as units per em have a meaning only in a scalable face.
    handles->EmsPerUnit = 1.0f / handles->Face->units_per_EM;

    // Neither library copies the bytes; both keep reading them for as long as the handles live.
    hb_blob_t* blob = hb_blob_create(reinterpret_cast<const char*>(file.data()), static_cast<unsigned>(file.size()),
                                     HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, 0);
    handles->Shaper = hb_font_create(face);
    // The shaper holds its own reference to the face, and the face to the blob, so the local ones
    // are released here.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

// Defined here because Handles is an incomplete type in the header.
FontFace::~FontFace() = default;

float FontFace::GetCapHeight() const {
    hb_codepoint_t glyph = 0;
    hb_glyph_extents_t extents{};
    if (!hb_font_get_nominal_glyph(handles->Shaper, 'H', &glyph) ||
        !hb_font_get_glyph_extents(handles->Shaper, glyph, &extents)) {
        return UsualCapHeight;
    }
    // The bearing is the top of the H above the baseline: 1400 units in a font of 2000 to the em
    // give 0.7.
    return static_cast<float>(extents.y_bearing) * handles->EmsPerUnit;
}

std::span<const ShapedGlyph> FontFace::Shape(std::u32string_view text) {
    hb_buffer_t* buffer = handles->Buffer;
    // Clearing keeps the buffer's memory but drops its content type and direction, so both are set
    // anew for each text.
    hb_buffer_clear_contents(buffer);
    hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
    for (unsigned index = 0; index < text.size(); ++index) {
        // The index goes in as the cluster, which comes back with each glyph and leads it to its
        // character.
        hb_buffer_add(buffer, text[index], index);
    }
    hb_buffer_guess_segment_properties(buffer);
    if (hb_buffer_get_direction(buffer) != HB_DIRECTION_LTR) {
        // Right-to-left text arrives joined and in drawing order already: see ShapeArabic.
        hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
        // A common script also keeps HarfBuzz from applying Arabic joining a second time.
        hb_buffer_set_script(buffer, HB_SCRIPT_COMMON);
    }
    hb_shape(handles->Shaper, buffer, &NoLigatures, 1);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    shaped.clear();
    for (unsigned index = 0; index < count; ++index) {
        shaped.push_back({.Glyph = glyphs[index].codepoint,
                          .Character = glyphs[index].cluster,
                          .Advance = static_cast<float>(places[index].x_advance) * handles->EmsPerUnit,
                          .Offset = Vector2(places[index].x_offset, places[index].y_offset) * handles->EmsPerUnit});
    }
    return shaped;
}

std::vector<OutlineEdge> FontFace::GetOutline(uint32_t glyph) {
    OutlinePen pen{.EmsPerUnit = handles->EmsPerUnit};
    // A glyph that fails to load leaves the outline empty, which the atlas treats as a blank.
    if (FT_Load_Glyph(handles->Face, glyph, FT_LOAD_NO_SCALE) == 0) {
        FT_Outline_Decompose(&handles->Face->glyph->outline, &PenStrokes, &pen);
    }
    WidenGap(pen.Edges);
    // A member of a local variable is not moved by a plain return, so the move is spelled out.
    return std::move(pen.Edges);
}

} // namespace Quenlo::Engine
