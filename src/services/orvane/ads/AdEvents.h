#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

/// An interstitial is shown between two screens.
struct AdsInterstitialTransition {
    static constexpr EventKind Kind{"ads", "interstitial-transition"};

    std::optional<std::string> PreviousScreen;
    std::optional<std::string> CurrentScreen;

    static void Describe(FieldTable<AdsInterstitialTransition>& table) {
        table.Field("PreviousScreen", "p1", &AdsInterstitialTransition::PreviousScreen);
        table.Field("CurrentScreen", "p2", &AdsInterstitialTransition::CurrentScreen);
    }
};

/// A move between two screens went by without an interstitial.
struct AdsInterstitialOpportunityFail {
    static constexpr EventKind Kind{"ads", "interstitial-opportunity-fail"};

    /// The two screens' ids, joined by "_".
    std::string ScreenTransition;
    std::string FailReason;

    static void Describe(FieldTable<AdsInterstitialOpportunityFail>& table) {
        table.Field("ScreenTransition", "p1", &AdsInterstitialOpportunityFail::ScreenTransition);
        table.Field("FailReason", "p2", &AdsInterstitialOpportunityFail::FailReason);
    }
};

/// A placement that somebody is watching cannot offer a video.
struct AdsVideoOpportunityFail {
    static constexpr EventKind Kind{"ads", "video-opportunity-fail"};

    std::string VideoPosition;
    std::string FailReason;

    static void Describe(FieldTable<AdsVideoOpportunityFail>& table) {
        table.Field("VideoPosition", "p1", &AdsVideoOpportunityFail::VideoPosition);
        table.Field("FailReason", "p2", &AdsVideoOpportunityFail::FailReason);
    }
};

} // namespace Quenlo::Orvane
