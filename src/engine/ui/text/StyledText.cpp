/*
 * Splits markup into characters and a style for each. The reader goes from left to right and
 * offers whatever stands between angle brackets to Obey; if that declines, the opening bracket is
 * taken as an ordinary character and reading goes on right after it. Colours, sizes and links are
 * kept on stacks of open tags, while bold, italic and underline are plain flags. Append combines
 * the two into the style of each character it adds.
 */
#include "engine/ui/text/StyledText.h"

#include "core/text/Utf8.h"

#include <charconv>

namespace Quenlo::Engine {

namespace {

// Takes the whole string or nothing: "12" gives 12, while "12px", "-1", an empty string and a
// number too large for an int give no value.
std::optional<int> ParseCount(std::string_view digits) {
    int count = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), count);
    return error == std::errc() && end == digits.end() && count >= 0 ? std::optional(count) : std::nullopt;
}

// "80%" gives 0.8. "80" and "7.5%" give no value, so their tag is shown as text.
std::optional<float> ParsePercentage(std::string_view text) {
    const auto percent = text.ends_with('%') ? ParseCount(text.substr(0, text.size() - 1)) : std::nullopt;
    return percent ? std::optional(static_cast<float>(*percent) / 100) : std::nullopt;
}

// The length check keeps a lone quote from counting as both the opening and the closing one.
std::string_view Unquote(std::string_view value) {
    const bool isQuoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

/// The values of the open tags of one kind. A closing tag without an opening one changes nothing.
template <typename T>
class OpenTags {
public:
    // A value that couldn't be parsed opens nothing, and the false result makes the reader show
    // the tag.
    bool Open(const std::optional<T>& value) {
        if (value) {
            values.push_back(*value);
        }
        return value.has_value();
    }

    // True even with nothing open, so a stray closing tag vanishes instead of being shown.
    bool Close() {
        if (!values.empty()) {
            values.pop_back();
        }
        return true;
    }

    std::optional<T> Innermost() const { return values.empty() ? std::nullopt : std::optional(values.back()); }

private:
    std::vector<T> values;
};

class MarkupReader {
public:
    MarkupReader(StyledText& text, FontStyle baseStyle) : text(text), baseStyle(baseStyle), style(baseStyle) {}

    void Read(std::string_view markup) {
        while (!markup.empty()) {
            const size_t tagEnd = markup.front() == '<' ? markup.find('>') : std::string_view::npos;
            if (tagEnd != std::string_view::npos && Obey(markup.substr(1, tagEnd - 1))) {
                markup.remove_prefix(tagEnd + 1);
            } else if (const char32_t character = TakeCodePoint(markup); character != U'\r') {
                Append(character);
            }
        }
    }

private:
    /// False when the tag is not one of ours.
    bool Obey(std::string_view tag) {
        const size_t equals = tag.find('=');
        if (equals != std::string_view::npos) {
            return ObeyWithValue(tag.substr(0, equals), Unquote(tag.substr(equals + 1)));
        }
        if (tag == "br") {
            Append(U'\n');
            return true;
        }
        return Switch(tag, "b", &FontStyle::Bold) || Switch(tag, "i", &FontStyle::Italic) ||
               Switch(tag, "u", &FontStyle::Underline) || (tag == "/color" && tints.Close()) ||
               (tag == "/size" && scales.Close()) || (tag == "/link" && links.Close());
    }

    bool ObeyWithValue(std::string_view name, std::string_view value) {
        if (name == "color") {
            return tints.Open(Color::Parse(value));
        }
        if (name == "size") {
            return scales.Open(ParsePercentage(value));
        }
        if (name == "link") {
            // Every opening tag adds an entry, even for an id seen before; styles refer to it by
            // index.
            text.LinkIds.emplace_back(value);
            return links.Open(static_cast<int>(text.LinkIds.size()) - 1);
        }
        // The tag is split at its first equals sign, so the word index is still part of the name
        // here.
        const std::optional<int> sprite = name == "sprite index" ? ParseCount(value) : std::nullopt;
        if (sprite) {
            Append(StyledText::SpritePlaceholder);
            // Only the entry just appended is marked, so the characters that follow carry no
            // sprite.
            text.Styles.back().Sprite = *sprite;
        }
        return sprite.has_value();
    }

    bool Switch(std::string_view tag, std::string_view name, bool FontStyle::* flag) {
        const bool closes = tag.starts_with('/');
        if (tag.substr(closes ? 1 : 0) != name) {
            return false;
        }
        // Closing goes back to the base style, not to off: in a text that is bold throughout, a
        // closing b tag leaves the letters bold. Openings aren't counted, so one closing tag ends
        // several.
        style.*flag = !closes || baseStyle.*flag;
        return true;
    }

    // Adds to both lists at once, because a character and its style share an index. Nested sizes
    // don't multiply: 50% inside 80% gives 0.5.
    void Append(char32_t character) {
        text.Characters.push_back(character);
        text.Styles.push_back({.Style = style,
                               .Tint = tints.Innermost(),
                               .Scale = scales.Innermost().value_or(1),
                               .Link = links.Innermost().value_or(CharacterStyle::None)});
    }

    StyledText& text;
    FontStyle baseStyle;
    FontStyle style;
    OpenTags<Color> tints;
    OpenTags<float> scales;
    OpenTags<int> links;
};

} // namespace

void StyledText::Parse(std::string_view markup, FontStyle baseStyle) {
    Characters.clear();
    Styles.clear();
    LinkIds.clear();
    MarkupReader(*this, baseStyle).Read(markup);
}

} // namespace Quenlo::Engine
