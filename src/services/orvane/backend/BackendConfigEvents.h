#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

/// A configuration document could not be read.
struct BackendConfigParseError {
    static constexpr EventKind Kind{"backend-config", "parse-error", EventDelivery::AlwaysAndAtOnce};

    /// Which document.
    std::string Type;
    std::string ErrorString;

    static void Describe(FieldTable<BackendConfigParseError>& table) {
        table.Field("Type", "p1", &BackendConfigParseError::Type);
        table.Field("ErrorString", "p2", &BackendConfigParseError::ErrorString);
    }
};

/// A listener threw while it applied a configuration document.
struct BackendConfigApplyError : BackendConfigParseError {
    static constexpr EventKind Kind{"backend-config", "apply-error", EventDelivery::AlwaysAndAtOnce};

    static void Describe(FieldTable<BackendConfigApplyError>& table) { table.Inherit<BackendConfigParseError>(); }
};

// Both tell the terminal, too, what analytics hears: once, though a document is read again and again.
void WarnOfDocumentFault(const std::string& fault);
void WarnOfListFault(const std::string& type, const std::string& url, const std::string& fault);

} // namespace Quenlo::Orvane
