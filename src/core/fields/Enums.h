#pragma once

#include "core/fields/CustomValue.h"

#include <array>
#include <optional>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Quenlo {

/// The members of one scoped enumeration. Names come from the compiler, for the values -1 to 62.
/// An enumeration that is written with other texts declares, beside itself,
/// `std::span<const std::string_view> WireTexts(Enum)`, which lists them in member order.
class EnumTable {
public:
    struct Member {
        int64_t Number = 0;
        std::string_view Name;
        std::string_view Text;
    };

    static constexpr int FirstNumber = -1;
    static constexpr int NumberCount = 64;

    /// `signature` is the compiler's rendering of a function instantiated with every candidate number.
    EnumTable(std::string_view signature, std::span<const std::string_view> wireTexts);

    std::span<const Member> GetMembers() const { return members; }
    const Member* Find(int64_t number) const;
    /// By name or by wire text, case-sensitive.
    const Member* Find(std::string_view text) const;
    /// Throws `ArgumentOutOfRangeException` for a number that is no member.
    const Member& At(int64_t number) const;

    /// Takes a name, a wire text or any number.
    int64_t Read(const JsonValue& json) const;
    JsonValue Write(int64_t number) const;

private:
    std::vector<Member> members;
};

template <auto... Candidates>
const char* EnumSignature() {
    return __PRETTY_FUNCTION__;
}

template <class Enum, int... Offsets>
const char* EnumSignatureOf(std::integer_sequence<int, Offsets...>) {
    return EnumSignature<static_cast<Enum>(EnumTable::FirstNumber + Offsets)...>();
}

template <class Enum>
const EnumTable& EnumTableOf() {
    static const EnumTable table = [] {
        std::span<const std::string_view> wireTexts;
        if constexpr (requires { WireTexts(Enum()); })
            wireTexts = WireTexts(Enum());
        return EnumTable(EnumSignatureOf<Enum>(std::make_integer_sequence<int, EnumTable::NumberCount>()), wireTexts);
    }();
    return table;
}

/// The member's name as it stands in the source.
template <class Enum>
std::string_view EnumName(Enum value) {
    return EnumTableOf<Enum>().At(static_cast<int64_t>(value)).Name;
}

/// The member's wire text, or its name when the enumeration has none.
template <class Enum>
std::string_view EnumText(Enum value) {
    return EnumTableOf<Enum>().At(static_cast<int64_t>(value)).Text;
}

template <class Enum>
std::optional<Enum> ParseEnum(std::string_view text) {
    const EnumTable::Member* member = EnumTableOf<Enum>().Find(text);
    return member ? std::optional(static_cast<Enum>(member->Number)) : std::nullopt;
}

template <class Enum>
std::vector<Enum> EnumValues() {
    std::vector<Enum> values;
    for (const EnumTable::Member& member : EnumTableOf<Enum>().GetMembers())
        values.push_back(static_cast<Enum>(member.Number));
    return values;
}

template <class Enum>
    requires std::is_enum_v<Enum>
struct CustomValue<Enum> {
    static Enum Read(const JsonValue& json) { return static_cast<Enum>(EnumTableOf<Enum>().Read(json)); }
    static JsonValue Write(Enum value) { return EnumTableOf<Enum>().Write(static_cast<int64_t>(value)); }
};

} // namespace Quenlo
