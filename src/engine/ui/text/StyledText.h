#pragma once

#include "core/math/Color.h"
#include "engine/ui/text/TextFormat.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo::Engine {

/// What the tags round one character say about it.
struct CharacterStyle {
    static constexpr int None = -1;

    FontStyle Style;
    std::optional<Color> Tint;
    float Scale = 1;
    int Link = None;
    int Sprite = None;

    bool operator==(const CharacterStyle&) const = default;
};

/// A text with its markup taken out and noted for each character. The tags are `<b>`, `<i>`, `<u>`,
/// `<color=#RRGGBB[AA]>`, `<size=80%>` and `<link="id">` with their closing tags, `<sprite index=N>` and `<br>`.
/// Anything else between angle brackets is shown as written.
struct StyledText {
    /// The character that stands for an inline sprite.
    static constexpr char32_t SpritePlaceholder = U'\uFFFC';

    /// Replaces the contents, reusing their memory.
    void Parse(std::string_view markup, FontStyle baseStyle);

    std::u32string Characters;
    std::vector<CharacterStyle> Styles;
    std::vector<std::string> LinkIds;
};

} // namespace Quenlo::Engine
