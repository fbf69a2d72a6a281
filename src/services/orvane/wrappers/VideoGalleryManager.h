/*
 * Forwards gallery requests to the native plugin and follows its status. The constructor connects
 * a handler that stores each reported status, so `IsReady` answers from memory and is false until
 * the first report. Opening does not look at that flag, so checking it first is left to the
 * caller.
 */
#pragma once

#include "services/pendra/plugins/PromotionPlugins.h"

namespace Quenlo::Orvane {

/// Opens the native gallery of videos, and knows whether it is ready.
class VideoGalleryManager : public Trackable {
public:
    explicit VideoGalleryManager(const Ref<Pendra::IVideoGalleryPlugin>& videoGalleryPlugin)
        : plugin(videoGalleryPlugin) {
        plugin->OnStatusChanged.Add(this, [this](bool ready) { isReady = ready; });
    }

    bool IsReady() const { return isReady; }

    void OpenVideoGalleryView(const std::optional<std::string>& videoId, std::string_view source) {
        plugin->OpenVideoGalleryView(videoId, source);
    }

    void ReportVideoGalleryButtonImpression() { plugin->ReportVgButtonImpression(); }

private:
    Ref<Pendra::IVideoGalleryPlugin> plugin;
    bool isReady = false;
};

} // namespace Quenlo::Orvane
