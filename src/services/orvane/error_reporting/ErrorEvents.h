/*
 * Describes an analytics event that carries one error text, nested so that it is found under
 * `data` and then `errorString`; the field tables tie each member to its key.
 */
#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

struct ErrorData {
    std::string ErrorString;

    static void Describe(FieldTable<ErrorData>& table) {
        table.Field("ErrorString", "errorString", &ErrorData::ErrorString);
    }
};

/// The services met a failure and went on.
struct ErrorError {
    static constexpr EventKind Kind{"error", "error", EventDelivery::Always};

    Orvane::ErrorData ErrorData;

    static void Describe(FieldTable<ErrorError>& table) { table.Field("ErrorData", "data", &ErrorError::ErrorData); }
};

} // namespace Quenlo::Orvane
