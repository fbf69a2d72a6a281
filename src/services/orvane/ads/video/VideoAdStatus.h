#pragma once

namespace Quenlo::Orvane {

/// How a video that was shown ended.
enum class VideoAdStatus { NativeCancel, NoReward, TimeOut, Success };

enum class VideoAdAvailabilityStatus {
    Available,
    Unavailable,
    /// Nothing is missing but the video itself.
    UnavailableDueToNoFill,
};

/// How a button that starts a video is marked.
enum class VideoButtonStyle { Default, Caru, AdLabel, CaruAdLabel };

} // namespace Quenlo::Orvane
