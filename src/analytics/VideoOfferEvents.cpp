/*
 * Supplies the wire texts of the offer enums and the wire keys of two records that go under an
 * offer's data key.
 */
#include "analytics/VideoOfferEvents.h"

namespace Quenlo::Vantrel {

std::span<const std::string_view> WireTexts(OptionsAvailableEnum) {
    // In the order of the enumerators: HardCurrency is 1, and Texts[1] is "hard-currency".
    static constexpr std::string_view Texts[] = {"video", "hard-currency", "both"};
    return Texts;
}

std::span<const std::string_view> WireTexts(FailReasonEnum) {
    static constexpr std::string_view Texts[] = {"no-reward", "native-cancel", "engine-timeout"};
    return Texts;
}

// The fail events carry this record in place of the one that the show, click and complete events
// of the same offer carry.
void FailedVideoData::Describe(FieldTable<FailedVideoData>& table) {
    table.Field("FailReason", "failReason", &FailedVideoData::FailReason);
}

void InstantKeyData::Describe(FieldTable<InstantKeyData>& table) {
    table.Field("CumulativeKeysEarned", "cumulativeKeysEarned", &InstantKeyData::CumulativeKeysEarned);
    table.Field("CumulativeKeysUsed", "cumulativeKeysUsed", &InstantKeyData::CumulativeKeysUsed);
    table.Field("CumulativeRunningBoxesOpened", "cumulativeRunningBoxesOpened",
                &InstantKeyData::CumulativeRunningBoxesOpened);
    table.Field("TimeMachineLevel", "timeMachineLevel", &InstantKeyData::TimeMachineLevel);
    table.Field("TimeMachineLevelProgress", "timeMachineLevelProgress", &InstantKeyData::TimeMachineLevelProgress);
    table.Field("TimeUntilNewKey", "timeUntilNewKey", &InstantKeyData::TimeUntilNewKey);
}

} // namespace Quenlo::Vantrel
