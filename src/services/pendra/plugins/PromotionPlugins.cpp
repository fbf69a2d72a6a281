/*
 * Binds the messages of the news pages, the game wall and the video gallery to their events. The
 * event's type decides whether the text arrives as a flag, arrives unchanged or is dropped.
 */
#include "services/pendra/plugins/PromotionPlugins.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void NewsPlugin::Describe(FieldTable<NewsPlugin>& table) {
    Relay(table, "SetNewsReady", &NewsPlugin::OnAutoNewsReady);
    Relay(table, "UpdateManualNewsButton", &NewsPlugin::OnManualNewsButtonUpdate);
    // The text "true" means that the manual page closed; any other text stands for an automatic
    // one.
    Relay(table, "SetNewsClosed", &NewsPlugin::OnNewsClosed);
    Relay(table, "SetManualNewsReady", &NewsPlugin::OnManualNewsReady);
}

void GameWallPlugin::Describe(FieldTable<GameWallPlugin>& table) {
    Relay(table, "GameWallAvailable", &GameWallPlugin::OnGameWallAvailabilityChanged);
    Relay(table, "OpenMinigame", &GameWallPlugin::OnMiniGameOpen);
    // The event has no parameter, so the text is ignored.
    Relay(table, "CloseGameWall", &GameWallPlugin::OnGameWallClose);
    Relay(table, "GameWallRewardAvailable", &GameWallPlugin::OnGameWallRewardAvailabilityChanged);
    Relay(table, "OnInstantRewardClaim", &GameWallPlugin::OnInstantRewardClaimed);
}

void VideoGalleryPlugin::Describe(FieldTable<VideoGalleryPlugin>& table) {
    Relay(table, "_SetVideoGalleryReady", &VideoGalleryPlugin::OnStatusChanged);
}

} // namespace Quenlo::Pendra
