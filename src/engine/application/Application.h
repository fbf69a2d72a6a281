#pragma once

#include "core/events/Event.h"

#include <filesystem>
#include <string_view>

namespace Quenlo::Engine {

enum class ThreadPriority { Low, BelowNormal, Normal, High };

enum class NetworkReachability { NotReachable, CarrierDataNetwork, LocalAreaNetwork };

/// What the game asks of the platform, and where its files are.
struct ApplicationSettings {
    /// Writable, and kept between launches.
    std::filesystem::path PersistentDataPath;
    /// The cooked content. Starts as the folder "assets" beside the programs' folder.
    std::filesystem::path StreamingAssetsPath;
    int TargetFrameRate = 60;
    /// 0 is the lowest tier, 2 the highest.
    int QualityLevel = 2;
    bool IsSleepAllowed = true;
    /// Wishes that a desktop has no use for.
    int JobWorkerCount = 2;
    int MaxShaderDetail = 1000;
    ThreadPriority LoadingPriority = ThreadPriority::BelowNormal;
};

/// The process as the platform sees it. Notices are delivered between frames, in the order they were requested;
/// each kind alternates, and none comes at launch.
namespace Application {

ApplicationSettings& GetSettings();

bool IsPaused();
bool HasFocus();
bool IsQuitRequested();

/// As the platform last set it; a local network until then.
NetworkReachability GetInternetReachability();
void SetInternetReachability(NetworkReachability reachability);
bool IsInternetReachable();

void RequestPause(bool paused);
void RequestFocus(bool focused);
/// Ends the main loop after this frame. The application is paused before anything is torn down.
void RequestQuit();

Event<bool>& OnPauseChanged();
Event<bool>& OnFocusChanged();
Event<>& OnLowMemory();
/// Is called when the orderly end begins. Everything still stands, and what is saved now is kept.
void CallWhenQuitting(const Callback<>& handler);
void AnnounceQuitting();

/// For the frame loop. False when nothing was waiting.
bool DeliverNextNotice();

} // namespace Application
} // namespace Quenlo::Engine
