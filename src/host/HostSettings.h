#pragma once

#include "services/orvane/utils/PublisherSettings.h"

#include <filesystem>
#include <span>
#include <string>

namespace Quenlo {
class JsonValue;
template <class T>
class FieldTable;
} // namespace Quenlo

namespace Quenlo::Host {

// How each simulated dialog is answered. `Ask` leaves it to the player.
enum class ConsentMode { Ask, Given };
enum class VideoMode { Ask, NoFill, Reward, Skip };
enum class PurchaseMode { Ask, Buy, Cancel, Fail, Pending };

std::span<const std::string_view> WireTexts(ConsentMode);
std::span<const std::string_view> WireTexts(VideoMode);
std::span<const std::string_view> WireTexts(PurchaseMode);

/// All that settings.json can say; docs/desktop.md lists the keys.
struct HostSettings : Orvane::PublisherSettings {
    std::string Language = GetSystemLanguage();
    /// A file, which may be relative to the data folder, or a web address. Empty for the bundled document.
    std::string Configuration;

    bool Network = true;
    bool Banner = false;
    bool Interstitial = false;
    bool News = true;
    bool Support = false;
    bool Gallery = false;
    bool GameWall = false;
    ConsentMode Consent = ConsentMode::Ask;
    VideoMode Video = VideoMode::Ask;
    PurchaseMode Purchase = PurchaseMode::Ask;

    /// A script is playing: pages close by themselves and no browser opens. The file cannot set it.
    bool IsUnattended = false;

    /// These settings with the given keys changed. A bad key or value throws a `JsonException` that names the key.
    HostSettings With(const JsonValue& changes) const;
    /// The same, from the folder's settings.json if it has one.
    HostSettings WithFileIn(const std::filesystem::path& dataFolder) const;

    /// Such as "pt-BR".
    static std::string GetSystemLanguage();
    static void Describe(FieldTable<HostSettings>& table);
};

/// Whether it starts with http:// or https://, and has no blanks or control characters.
bool IsWebAddress(std::string_view text);

} // namespace Quenlo::Host
