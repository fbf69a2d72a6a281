/*
 * Declares the events for a changed setting and for an opened link. The three change events share
 * one group and event id and are told apart by p1, which is a constant for country and quality and
 * a member for music and sound.
 */
#pragma once

#include "analytics/AnalyticsEvent.h"

// Changed settings and opened legal links.
namespace Quenlo::Vantrel {

enum class SettingsTypeEnum { Music, SoundFx };
std::span<const std::string_view> WireTexts(SettingsTypeEnum);

// Do not cast a bool to this type: true is 1, which is Off.
enum class SwitchSettingEnum { On, Off };
std::span<const std::string_view> WireTexts(SwitchSettingEnum);

enum class QualitySettingEnum { Low, Medium, High };
std::span<const std::string_view> WireTexts(QualitySettingEnum);

enum class LinkTypeEnum { EULA, Contact, InterestBasedAds, PrivacyPolicy, RewardProbabilities, ThirdParty };
std::span<const std::string_view> WireTexts(LinkTypeEnum);

struct SettingsSettingsChangeCountry {
    // The fixed P1 takes the place of a member, so Describe must not list p1 as well.
    static constexpr EventKind Kind{.GroupId = "settings", .EventId = "settings-change", .P1 = "country"};

    OptionalText NewSetting;

    static void Describe(FieldTable<SettingsSettingsChangeCountry>& table);
};

struct SettingsSettingsChangeMusicAndSound {
    static constexpr EventKind Kind{"settings", "settings-change"};

    SettingsTypeEnum SettingsType{};
    // An enum and not text, unlike the country's NewSetting, so it has a value even when nobody
    // set it: On.
    SwitchSettingEnum NewSetting{};

    static void Describe(FieldTable<SettingsSettingsChangeMusicAndSound>& table);
};

struct SettingsSettingsChangeQuality {
    static constexpr EventKind Kind{.GroupId = "settings", .EventId = "settings-change", .P1 = "quality"};

    QualitySettingEnum NewSetting{};

    static void Describe(FieldTable<SettingsSettingsChangeQuality>& table);
};

struct SettingsSettingsClick {
    static constexpr EventKind Kind{"settings", "settings-click"};

    LinkTypeEnum LinkType{};

    static void Describe(FieldTable<SettingsSettingsClick>& table);
};

} // namespace Quenlo::Vantrel
