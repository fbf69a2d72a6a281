/*
 * Maps the user-info events and their nested records to wire keys. The config check is flat and
 * uses the numbered key p2, while the cumulative counts put a whole record under data. That record
 * in turn holds a list of currency balances, so three of the Describe methods take part in
 * describing one event.
 */
#include "analytics/UserInfoEvents.h"

namespace Quenlo::Vantrel {

// Successful is 0 and Fail is 1, which are the positions of their texts.
std::span<const std::string_view> WireTexts(VerifiedParametersEnum) {
    static constexpr std::string_view Texts[] = {"successful", "fail"};
    return Texts;
}

void UserInfoConfigCheck::Describe(FieldTable<UserInfoConfigCheck>& table) {
    table.Field("VerifiedParameters", "p2", &UserInfoConfigCheck::VerifiedParameters);
}

// Describes one element of CumulativeCountsData::BalanceInfo, so these keys apply to each entry of
// that list and not to the event itself.
void CurrencyeInfoData::Describe(FieldTable<CurrencyeInfoData>& table) {
    table.Field("CurrencyId", "currencyId", &CurrencyeInfoData::CurrencyId);
    table.Field("CurrentBalance", "currentBalance", &CurrencyeInfoData::CurrentBalance);
    table.Field("TotalEarned", "totalEarned", &CurrencyeInfoData::TotalEarned);
    table.Field("TotalSpent", "totalSpent", &CurrencyeInfoData::TotalSpent);
}

void CumulativeCountsData::Describe(FieldTable<CumulativeCountsData>& table) {
    table.Field("DaysSinceInstall", "daysSinceInstall", &CumulativeCountsData::DaysSinceInstall);
    table.Field("ActiveDaysSinceInstall", "activeDaysSinceInstall", &CumulativeCountsData::ActiveDaysSinceInstall);
    table.Field("SessionDuration", "sessionDuration", &CumulativeCountsData::SessionDuration);
    table.Field("TotalSessionDuration", "totalSessionDuration", &CumulativeCountsData::TotalSessionDuration);
    table.Field("RunSequenceNumber", "runSequenceNumber", &CumulativeCountsData::RunSequenceNumber);
    table.Field("CumulativeRunningBoxesEarned", "cumulativeRunningBoxesEarned",
                &CumulativeCountsData::CumulativeRunningBoxesEarned);
    table.Field("CumulativeRunningBoxesOpened", "cumulativeRunningBoxesOpened",
                &CumulativeCountsData::CumulativeRunningBoxesOpened);
    table.Field("TimeMachineLevel", "timeMachineLevel", &CumulativeCountsData::TimeMachineLevel);
    table.Field("TimeMachineLevelProgress", "timeMachineLevelProgress",
                &CumulativeCountsData::TimeMachineLevelProgress);
    table.Field("TimeUntilNewKey", "timeUntilNewKey", &CumulativeCountsData::TimeUntilNewKey);
    table.Field("BalanceInfo", "balanceInfo", &CumulativeCountsData::BalanceInfo);
}

void UserInfoCumulativeCounts::Describe(FieldTable<UserInfoCumulativeCounts>& table) {
    // Data is an optional that starts out empty, and it is the one field here that is marked to be
    // left out in that case.
    table.Field("Data", "data", &UserInfoCumulativeCounts::Data).OmitWhenNull();
}

} // namespace Quenlo::Vantrel
