#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

/// The cause of a change of balance: any event of the group "gc". The currency manager adds the figures and posts it,
/// so those event types declare no "p1", "p3" or "p4" of their own.
class IGcTemplate {
public:
    static constexpr std::string_view GroupId = "gc";

    template <AnalyticsEvent T>
        requires(T::Kind.GroupId == GroupId)
    IGcTemplate(const T& event) : builder(event) {}

    /// `changeAmount` is negative for a debit.
    void Post(const std::string& currencyId, int64_t changeAmount, int64_t newAmount) const;

private:
    BigQueryEventBuilder builder;
};

/// For a change that has no event of its own.
struct GcDbg {
    static constexpr EventKind Kind{IGcTemplate::GroupId, "dbg", EventDelivery::Always};

    std::optional<std::string> ItemId;

    static void Describe(FieldTable<GcDbg>& table);
};

} // namespace Quenlo::Orvane
