/*
 * Declares the two events that tell analytics how content-delivery items fare.
 * `CdnConfigurationManagerBase` posts the error for an unusable entry of the backend's list;
 * `CdnItem` posts it for cache, download and listener failures, and posts the success once a
 * listener accepts. Both put time, type and address in the same fields, while "p5" holds either
 * the reason or the digest.
 */
#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

/// An item could not be fetched, read or applied.
struct CdnConfigError {
    static constexpr EventKind Kind{"cdn-config", "error"};

    std::string ItemType;
    std::string RequestedResourceUrl;
    std::string ReasonForFailure;
    /// Milliseconds; 0 unless a download had ended.
    int64_t TimeToDownload = 0;

    static void Describe(FieldTable<CdnConfigError>& table) {
        table.Field("TimeToDownload", "res", &CdnConfigError::TimeToDownload);
        table.Field("ItemType", "p1", &CdnConfigError::ItemType);
        table.Field("RequestedResourceUrl", "p2", &CdnConfigError::RequestedResourceUrl);
        table.Field("ReasonForFailure", "p5", &CdnConfigError::ReasonForFailure);
    }
};

/// A listener accepted an item.
struct CdnConfigSuccess {
    static constexpr EventKind Kind{"cdn-config", "success"};

    std::string ItemType;
    std::string RequestedResourceUrl;
    // Empty when the item was just loaded; a later registration passes the `Check` of the current
    // item.
    std::string Sha256sum;
    int64_t TimeToDownload = 0;

    static void Describe(FieldTable<CdnConfigSuccess>& table) {
        table.Field("TimeToDownload", "res", &CdnConfigSuccess::TimeToDownload);
        table.Field("ItemType", "p1", &CdnConfigSuccess::ItemType);
        table.Field("RequestedResourceUrl", "p2", &CdnConfigSuccess::RequestedResourceUrl);
        table.Field("Sha256sum", "p5", &CdnConfigSuccess::Sha256sum);
    }
};

} // namespace Quenlo::Orvane
