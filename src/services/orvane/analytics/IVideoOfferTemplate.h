#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

/// A stage of an offer that a rewarded video can pay for. The video manager adds the placement's name and posts it,
/// so those event types declare no "p2" of their own.
class IVideoOfferTemplate {
public:
    static constexpr std::string_view VideoGroupId = "video-offers";
    static constexpr std::string_view NoVideoGroupId = "no-video-offers";

    template <AnalyticsEvent T>
        requires(T::Kind.GroupId == VideoGroupId || T::Kind.GroupId == NoVideoGroupId)
    IVideoOfferTemplate(const T& event) : builder(event) {}

    void Post(const std::string& videoType) const {
        BigQueryEventBuilder event = builder;
        event.Data.P2 = videoType;
        event.Post();
    }

private:
    BigQueryEventBuilder builder;
};

} // namespace Quenlo::Orvane
