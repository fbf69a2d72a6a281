/*
 * Lays changes from a JSON document over existing settings and refuses those that cannot be used.
 * `WithFileIn` finds and parses the folder's file, then hands it to `With`, which checks the keys
 * and a few raw values, reads everything into a copy and checks the outcome. The settings it is
 * called on stay as they were, even when it throws. Key check and reader both rely on the fields
 * listed in `Describe`, so a member left out there cannot be set from JSON.
 */
#include "host/HostSettings.h"

#include "core/bytes/Files.h"
#include "core/json/Json.h"
#include "core/text/Guid.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <ranges>

namespace Quenlo::Host {
namespace {

// Shared by the check and the field table, so that both look under the same key.
constexpr std::string_view SigningTextKey = "signingText";

// `CheckValues` and `Describe` both walk this list, so an address added here is read and checked
// without further code.
constexpr std::pair<std::string_view, std::string HostSettings::*> WebAddresses[] = {
    {"serverUrl", &HostSettings::ServerUrl},
    {"homeUrl", &HostSettings::HomeUrl},
    {"privacyPolicyUrl", &HostSettings::PrivacyPolicyUrl},
    {"licenceUrl", &HostSettings::LicenceUrl},
    {"thirdPartyNoticesUrl", &HostSettings::ThirdPartyNoticesUrl},
    {"rewardOddsUrl", &HostSettings::RewardOddsUrl},
    {"lootBoxOddsUrl", &HostSettings::LootBoxOddsUrl},
    {"rouletteOddsUrl", &HostSettings::RouletteOddsUrl},
};

void Require(bool holds, std::string_view key, std::string_view expected) {
    if (!holds)
        throw JsonException(fmt::format("expected {}", expected), std::string(key));
}

// `IsUnattended` is not among the described fields, so a file that contains it is refused here as
// having an unknown key.
void CheckKeys(const JsonValue& changes, const TypeInfo& settings) {
    for (const auto& [key, value] : changes.AsObject())
        if (!settings.FindField(key))
            throw JsonException(
                fmt::format("there is no such setting. There are: {}",
                            fmt::join(settings.GetFields() | std::views::transform(&FieldInfo::Name), ", ")),
                key);
}

/// Comes before the general reader, whose errors quote the value.
void CheckSigningText(const JsonValue& changes) {
    const JsonValue* text = changes.Find(SigningTextKey);
    // A missing key is fine and leaves the former text in place. The hyphen is asked for because a
    // GUID can also be written as 32 bare digits, while the message demands the form with 36
    // characters.
    const bool isGood = !text || (text->IsText() && Contains(text->AsText(), "-") && Guid::TryParse(text->AsText()));
    Require(isGood, SigningTextKey, "36 characters in the form of a GUID");
}

/// The general reader would take any number for a mode.
void CheckModesAreTexts(const JsonValue& changes) {
    for (const std::string_view key : {"consent", "video", "purchase"})
        Require(!changes.Find(key) || changes[key].IsText(), key, "a text");
}

// Sees the settings after the changes are merged in, so values that no change touched must pass as
// well.
void CheckValues(const HostSettings& settings) {
    Require(!IsBlank(settings.Language), "language", "a language code");
    Require(Contains(settings.SupportAddress, "@"), "supportAddress", "a mail address");
    Require(!Contains(settings.Configuration, "://") || IsWebAddress(settings.Configuration), "configuration",
            "a file, or an http or https address");
    for (const auto& [key, member] : WebAddresses)
        Require(IsWebAddress(settings.*member), key, "an http or https address");
}

} // namespace

// In this and the next two lists the texts stand in the order of the enumerators: "no_fill" is at
// 1, as `VideoMode::NoFill` is. A new mode needs its text at the same place. The parameter only
// selects the overload.
std::span<const std::string_view> WireTexts(ConsentMode) {
    static constexpr std::string_view Texts[] = {"ask", "given"};
    return Texts;
}

std::span<const std::string_view> WireTexts(VideoMode) {
    static constexpr std::string_view Texts[] = {"ask", "no_fill", "reward", "skip"};
    return Texts;
}

std::span<const std::string_view> WireTexts(PurchaseMode) {
    static constexpr std::string_view Texts[] = {"ask", "buy", "cancel", "fail", "pending"};
    return Texts;
}

HostSettings HostSettings::With(const JsonValue& changes) const {
    if (changes.IsText())
        throw JsonException("expected an object");
    // The reader writes through `fields` into this copy, so a failure halfway cannot leave the
    // caller with half the changes.
    HostSettings changed = *this;
    const Value fields = ValueOf(changed);
    CheckKeys(changes, fields.Type->As<TypeInfo>());
    CheckSigningText(changes);
    CheckModesAreTexts(changes);
    ReadValue(fields, changes, {.Form = DocumentForm::Content});
    CheckValues(changed);
    return changed;
}

HostSettings HostSettings::WithFileIn(const std::filesystem::path& dataFolder) const {
    const std::filesystem::path file = dataFolder / "settings.json";
    if (!std::filesystem::exists(file))
        return *this;
    try {
        const std::string text = ReadTextFile(file);
        return IsBlank(text) ? *this : With(JsonValue::Parse(text));
    } catch (const Exception& error) {
        // `With` knows only the key at fault, so the path of the file is added here for the
        // player.
        throw FormatException(
            fmt::format("The settings in {} cannot be used: {}\nCorrect the file, or remove it to play "
                        "without it.",
                        file.string(), error.what()));
    }
}

std::string HostSettings::GetSystemLanguage() {
    // The first variable that names a language decides; unset and empty ones are passed over.
    // "pt_BR.UTF-8" is cut to "pt_BR" and becomes "pt-BR". "C.UTF-8" is cut to "C" and ends the
    // search, so LC_ALL=C gives "en" whatever LANG says.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        const std::string_view locale = value ? value : "";
        const std::string_view code = locale.substr(0, locale.find_first_of(".@"));
        if (code == "C" || code == "POSIX")
            break;
        if (!code.empty())
            return Replace(code, "_", "-");
    }
    return "en";
}

void HostSettings::Describe(FieldTable<HostSettings>& table) {
    table.Field("language", &HostSettings::Language);
    table.Field("configuration", &HostSettings::Configuration);
    table.Field("network", &HostSettings::Network);
    table.Field("banner", &HostSettings::Banner);
    table.Field("interstitial", &HostSettings::Interstitial);
    table.Field("news", &HostSettings::News);
    table.Field("support", &HostSettings::Support);
    table.Field("gallery", &HostSettings::Gallery);
    table.Field("gameWall", &HostSettings::GameWall);
    table.Field("consent", &HostSettings::Consent);
    table.Field("video", &HostSettings::Video);
    table.Field("purchase", &HostSettings::Purchase);
    table.Field(SigningTextKey, &HostSettings::SigningText);
    table.Field("supportAddress", &HostSettings::SupportAddress);
    for (const auto& [key, member] : WebAddresses)
        table.Field(key, member);
}

bool IsWebAddress(std::string_view text) {
    const size_t schemeEnd = text.find("://");
    const std::string_view scheme = text.substr(0, schemeEnd);
    // Without "://" the scheme above is the whole text, and the test for `npos` turns it down. The
    // characters are taken as unsigned because the bytes of non-ASCII letters could otherwise be
    // negative and count as control characters.
    return schemeEnd != text.npos && (EqualsIgnoreCase(scheme, "http") || EqualsIgnoreCase(scheme, "https")) &&
           std::ranges::none_of(text, [](unsigned char character) { return character <= ' '; });
}

} // namespace Quenlo::Host
