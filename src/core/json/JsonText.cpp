/*
 * Writes a tree as compact JSON text, appending to a single string from front to back. `Write`
 * picks an overload by the kind held, and lists and objects call it again for what is inside them.
 * Bytes become Base64 text, so parsing the result gives a text in their place.
 */
#include "core/json/JsonValue.h"
#include "core/text/Base64.h"

#include <fmt/format.h>

#include <cmath>

namespace Quenlo {

class JsonTextWriter {
public:
    std::string Text;

    void Write(const JsonValue& value) {
        std::visit([this](const auto& held) { WriteHeld(held); }, value.data);
    }

private:
    void WriteHeld(std::monostate) { Text += "null"; }
    void WriteHeld(const JsonValue::Bytes& bytes) { WriteHeld(ToBase64(bytes)); }
    // Takes booleans too, which fmt writes as true and false.
    void WriteHeld(std::integral auto value) { fmt::format_to(std::back_inserter(Text), "{}", value); }

    void WriteHeld(std::floating_point auto number) {
        if (!std::isfinite(number))
            throw JsonException("a number that is not finite cannot be written");
        // The number keeps its own type up to here, so a `float` gets the shortest digits for 32
        // bits: 0.1f is written as 0.1 and not as 0.10000000149011612.
        fmt::format_to(std::back_inserter(Text), "{}", number);
    }

    void WriteHeld(const std::string& text) {
        Text += '"';
        for (const char character : text)
            WriteCharacter(character);
        Text += '"';
    }

    void WriteHeld(const JsonValue::Array& items) {
        Text += '[';
        for (const JsonValue& item : items) {
            // Compares addresses, not values, so an item equal to the first one still gets its
            // comma.
            if (&item != &items.front())
                Text += ',';
            Write(item);
        }
        Text += ']';
    }

    void WriteHeld(const JsonValue::Members& members) {
        Text += '{';
        for (const auto& member : members) {
            if (&member != &members.front())
                Text += ',';
            WriteHeld(member.first);
            Text += ':';
            Write(member.second);
        }
        Text += '}';
    }

    void WriteCharacter(char character) {
        // The two strings run in parallel: a newline is at index 4 in the first, and index 4 in
        // the second is the letter n. Other characters below a space become four hex digits. The
        // unsigned comparison keeps UTF-8 bytes, which may be negative as `char`, out of that
        // branch.
        constexpr std::string_view Escaped = "\"\\\b\f\n\r\t";
        constexpr std::string_view Letters = "\"\\bfnrt";
        if (const size_t index = Escaped.find(character); index != std::string_view::npos)
            Text += {'\\', Letters[index]};
        else if (static_cast<unsigned char>(character) < ' ')
            Text += fmt::format("\\u{:04x}", static_cast<int>(character));
        else
            Text += character;
    }
};

std::string JsonValue::ToString() const {
    JsonTextWriter writer;
    writer.Write(*this);
    return std::move(writer.Text);
}

} // namespace Quenlo
