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

} // namespace Quenlo::Orvane
