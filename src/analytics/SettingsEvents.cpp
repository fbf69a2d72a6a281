/*
 * Holds the wire texts of the settings enums and the slots of the settings events. In the change
 * events p1 says which setting changed and p2 gives its new value; p1 comes either from the Kind
 * or from a member.
 */
#include "analytics/SettingsEvents.h"

namespace Quenlo::Vantrel {

std::span<const std::string_view> WireTexts(SettingsTypeEnum) {
    static constexpr std::string_view Texts[] = {"music", "sound-fx"};
    return Texts;
}

// "on" comes first because On is 0, the reverse of a bool's order.
std::span<const std::string_view> WireTexts(SwitchSettingEnum) {
    static constexpr std::string_view Texts[] = {"on", "off"};
    return Texts;
}

std::span<const std::string_view> WireTexts(QualitySettingEnum) {
    static constexpr std::string_view Texts[] = {"low", "medium", "high"};
    return Texts;
}

// Two texts do not follow from their enumerator by rule: "EULA" keeps its capitals, and
// "3rd-party" starts with a digit, which an identifier cannot.
std::span<const std::string_view> WireTexts(LinkTypeEnum) {
    static constexpr std::string_view Texts[] = {
        "EULA", "contact", "interest-based-ads", "privacy-policy", "reward-probabilities", "3rd-party"};
    return Texts;
}

void SettingsSettingsChangeCountry::Describe(FieldTable<SettingsSettingsChangeCountry>& table) {
    table.Field("NewSetting", "p2", &SettingsSettingsChangeCountry::NewSetting);
}

void SettingsSettingsChangeMusicAndSound::Describe(FieldTable<SettingsSettingsChangeMusicAndSound>& table) {
    // Filled from the member because one event type serves two settings. Turning the music off
    // gives "music" in p1 and "off" in p2.
    table.Field("SettingsType", "p1", &SettingsSettingsChangeMusicAndSound::SettingsType);
    table.Field("NewSetting", "p2", &SettingsSettingsChangeMusicAndSound::NewSetting);
}

void SettingsSettingsChangeQuality::Describe(FieldTable<SettingsSettingsChangeQuality>& table) {
    table.Field("NewSetting", "p2", &SettingsSettingsChangeQuality::NewSetting);
}

void SettingsSettingsClick::Describe(FieldTable<SettingsSettingsClick>& table) {
    table.Field("LinkType", "p1", &SettingsSettingsClick::LinkType);
}

} // namespace Quenlo::Vantrel
