/*
 * Builds an enumeration's member table from a function signature rendered by the compiler, then
 * uses it to translate between numbers and texts. The constructor steps through the candidate
 * numbers and the pieces of the signature together, keeping the pieces that are names. Members
 * hold only views, so the signature and the wire texts must outlive the table.
 */
#include "core/fields/Enums.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

namespace Quenlo {
namespace {

/// The compiler renders a member as "Scope::Name" and any other number as "(Scope)7".
std::string_view MemberNameIn(std::string_view rendering) {
    // "Scope::Name" leaves "Name", while "(Scope)7" leaves "7", which does not start with a letter
    // and is dropped.
    const std::string_view name = rendering.substr(rendering.find_last_of(":) ") + 1);
    return std::isalpha(static_cast<unsigned char>(name.front())) ? name : std::string_view();
}

} // namespace

EnumTable::EnumTable(std::string_view signature, std::span<const std::string_view> wireTexts) {
    std::string_view rest = signature.substr(0, signature.rfind('}'));
    for (int64_t number = FirstNumber; number < FirstNumber + NumberCount; ++number) {
        const size_t end = rest.find(", ");
        // Wire texts pair up by position among the members, not by number: members numbered 1 and
        // 5 take texts 0 and 1.
        if (const std::string_view name = MemberNameIn(rest.substr(0, end)); !name.empty())
            members.push_back({number, name, members.size() < wireTexts.size() ? wireTexts[members.size()] : name});
        if (end != std::string_view::npos)
            rest.remove_prefix(end + 2);
    }
    // A member numbered outside the candidate range is not counted, so it shows up here as a
    // mismatch.
    if (!wireTexts.empty() && wireTexts.size() != members.size())
        throw InvalidOperationException(fmt::format("The enumeration with the text \"{}\" has {} members but {} texts",
                                                    wireTexts.front(), members.size(), wireTexts.size()));
}

const EnumTable::Member* EnumTable::Find(int64_t number) const {
    const auto found = std::ranges::find(members, number, &Member::Number);
    return found == members.end() ? nullptr : &*found;
}

const EnumTable::Member* EnumTable::Find(std::string_view text) const {
    const auto found = std::ranges::find_if(
        members, [text](const Member& member) { return member.Name == text || member.Text == text; });
    return found == members.end() ? nullptr : &*found;
}

const EnumTable::Member& EnumTable::At(int64_t number) const {
    if (const Member* member = Find(number))
        return *member;
    throw ArgumentOutOfRangeException(fmt::format("{} is not a member of the enumeration", number));
}

// Numbers are not checked against the members, so a later At may still throw.
int64_t EnumTable::Read(const JsonValue& json) const {
    if (!json.IsText())
        return CustomValue<int32_t>::Read(json);
    if (const Member* member = Find(json.AsText()))
        return member->Number;
    std::vector<std::string_view> choices;
    for (const Member& member : members)
        choices.push_back(member.Text);
    throw JsonException(fmt::format("\"{}\" is not one of {}", json.AsText(), fmt::join(choices, ", ")));
}

JsonValue EnumTable::Write(int64_t number) const {
    const Member* member = Find(number);
    // A number without a member stays a number, a form that Read also takes.
    return member ? JsonValue(member->Text) : JsonValue(number);
}

} // namespace Quenlo
