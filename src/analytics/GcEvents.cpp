/*
 * Ties the gc enums and records to the texts and keys they are sent under. Each WireTexts overload
 * returns a table whose positions follow its enum's values, and each Describe here pairs a member
 * with an event slot or a record key. The event templates keep their Describe in the header,
 * because a template's body must be visible where it is instantiated.
 */
#include "analytics/GcEvents.h"

namespace Quenlo::Vantrel {

std::span<const std::string_view> WireTexts(BoxInflowItem) {
    static constexpr std::string_view Texts[] = {"conversion", "level-up"};
    return Texts;
}

std::span<const std::string_view> WireTexts(BoxOutflowItem) {
    static constexpr std::string_view Texts[] = {"keys", "video", "instant"};
    return Texts;
}

// The last three texts equal those of BoxTypeEnum but stand four places later: PremiumBox is 4
// here and 0 there, so a value must be mapped by name and not cast.
std::span<const std::string_view> WireTexts(KeysInflowItem) {
    static constexpr std::string_view Texts[] = {"time-out",    "roulette", "keys-video",      "running-box",
                                                 "premium-box", "epic-box", "time-machine-box"};
    return Texts;
}

std::span<const std::string_view> WireTexts(GoldRunTypeEnum) {
    static constexpr std::string_view Texts[] = {"basic", "tutorial", "mission"};
    return Texts;
}

void GcContinueRun::Describe(FieldTable<GcContinueRun>& table) {
    table.Field("RunDuration", "res", &GcContinueRun::RunDuration);
    table.Field("Crash", "data", &GcContinueRun::Crash);
}

void GcEarnRunGoldBarsData::Describe(FieldTable<GcEarnRunGoldBarsData>& table) {
    table.Field("RunType", "runType", &GcEarnRunGoldBarsData::RunType);
    table.Field("RunSequenceNumber", "runSequenceNumber", &GcEarnRunGoldBarsData::RunSequenceNumber);
}

void GcRunGoldBars::Describe(FieldTable<GcRunGoldBars>& table) {
    table.Field("RunDuration", "res", &GcRunGoldBars::RunDuration);
    // With no Run set the data slot is left out. Crash above has no such mark, so the two events
    // differ when their record is missing.
    table.Field("Run", "data", &GcRunGoldBars::Run).OmitWhenNull();
}

} // namespace Quenlo::Vantrel
