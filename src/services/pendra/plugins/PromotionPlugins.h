#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// Promotional news: automatic pages that open by themselves, and a manual one behind a button.
class INewsPlugin {
public:
    Event<bool> OnAutoNewsReady;
    /// Carries JSON that names the button's picture.
    Event<const std::string&> OnManualNewsButtonUpdate;
    /// True when the page that closed was the manual one.
    Event<bool> OnNewsClosed;
    Event<bool> OnManualNewsReady;

    virtual ~INewsPlugin() = default;

    virtual void InitNews() = 0;
    virtual void OpenManualNews() = 0;
    virtual void OpenAutoNews() = 0;
};

/// The native page that offers mini-games.
class IGameWallPlugin {
public:
    Event<bool> OnGameWallAvailabilityChanged;
    /// Carries the game's id.
    Event<const std::string&> OnMiniGameOpen;
    Event<> OnGameWallClose;
    Event<bool> OnGameWallRewardAvailabilityChanged;
    /// Carries the reward as JSON.
    Event<const std::string&> OnInstantRewardClaimed;

    virtual ~IGameWallPlugin() = default;

    virtual void UpdateMiniGames(std::string_view jsonString) = 0;
    virtual void ToggleSfxSound(bool enable) = 0;
    virtual void Open() = 0;
};

/// The native gallery of videos.
class IVideoGalleryPlugin {
public:
    /// Whether the gallery is ready.
    Event<bool> OnStatusChanged;

    virtual ~IVideoGalleryPlugin() = default;

    virtual void ReportVgButtonImpression() = 0;
    virtual void OpenVideoGalleryView(const std::optional<std::string>& videoId, std::string_view source) = 0;
};

class NewsPlugin final : public Plugin, public INewsPlugin {
    QN_TYPE(NewsPlugin, Plugin);

    NewsPlugin() : Plugin("getPromoNewsManager") {}

    void InitNews() override { Call("initNews"); }
    void OpenManualNews() override { Call("openManualNews"); }
    void OpenAutoNews() override { Call("openAutoNews"); }

    static void Describe(FieldTable<NewsPlugin>& table);
};

class GameWallPlugin final : public Plugin, public IGameWallPlugin {
    QN_TYPE(GameWallPlugin, Plugin);

    GameWallPlugin() : Plugin("getGameWallPlugin") {}

    void UpdateMiniGames(std::string_view jsonString) override { Call("UpdateMinigames", {jsonString}); }
    void ToggleSfxSound(bool enable) override { Call("ToggleSfxSound", {enable}); }
    void Open() override { Call("ShowGameWall"); }

    static void Describe(FieldTable<GameWallPlugin>& table);
};

class VideoGalleryPlugin final : public Plugin, public IVideoGalleryPlugin {
    QN_TYPE(VideoGalleryPlugin, Plugin);

    void ReportVgButtonImpression() override { Call("reportVGButtonImpression"); }

    void OpenVideoGalleryView(const std::optional<std::string>& videoId, std::string_view source) override {
        Call("openVideoGalleryView", {videoId, source});
    }

    void OpenVideoGalleryView(const std::optional<std::string>& videoId) { Call("openVideoGalleryView", {videoId}); }
    void OpenVideoGalleryViewWithUrl(std::string_view videoUrl) { Call("openVideoGalleryViewWithUrl", {videoUrl}); }

    static void Describe(FieldTable<VideoGalleryPlugin>& table);
};

} // namespace Quenlo::Pendra
