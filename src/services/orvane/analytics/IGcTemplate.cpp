/*
 * Completes a prepared balance event with currency and amounts, on a copy, so that one template
 * can be posted repeatedly.
 */
#include "services/orvane/analytics/IGcTemplate.h"

namespace Quenlo::Orvane {

void IGcTemplate::Post(const std::string& currencyId, int64_t changeAmount, int64_t newAmount) const {
    BigQueryEventBuilder event = builder;
    event.Data.P1 = currencyId;
    event.Data.P3 = changeAmount;
    event.Data.P4 = newAmount;
    event.Post();
}

void GcDbg::Describe(FieldTable<GcDbg>& table) {
    table.Field("ItemId", "p2", &GcDbg::ItemId);
}

} // namespace Quenlo::Orvane
