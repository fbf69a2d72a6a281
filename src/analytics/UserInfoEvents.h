#pragma once

#include "analytics/AnalyticsEvent.h"

// What the player's account looks like.
namespace Quenlo::Vantrel {

enum class VerifiedParametersEnum { Successful, Fail };
std::span<const std::string_view> WireTexts(VerifiedParametersEnum);

/// Whether the time machine's order of rewards is the one that the backend asks for.
struct UserInfoConfigCheck {
    static constexpr EventKind Kind{"user-info", "config-check", EventDelivery::Always};

    VerifiedParametersEnum VerifiedParameters{};

    static void Describe(FieldTable<UserInfoConfigCheck>& table);
};

struct CurrencyeInfoData {
    OptionalText CurrencyId;
    int64_t CurrentBalance = 0;
    int64_t TotalEarned = 0;
    int64_t TotalSpent = 0;

    static void Describe(FieldTable<CurrencyeInfoData>& table);
};

struct CumulativeCountsData {
    int64_t DaysSinceInstall = 0;
    int64_t ActiveDaysSinceInstall = 0;
    int64_t SessionDuration = 0;
    int64_t TotalSessionDuration = 0;
    int64_t RunSequenceNumber = 0;
    int64_t CumulativeRunningBoxesEarned = 0;
    int64_t CumulativeRunningBoxesOpened = 0;
    int64_t TimeMachineLevel = 0;
    int64_t TimeMachineLevelProgress = 0;
    /// In minutes.
    int64_t TimeUntilNewKey = 0;
    std::vector<CurrencyeInfoData> BalanceInfo;

    static void Describe(FieldTable<CumulativeCountsData>& table);
};

/// Sent at every new session.
struct UserInfoCumulativeCounts {
    static constexpr EventKind Kind{"user-info", "cumulative-counts", EventDelivery::Always};

    std::optional<CumulativeCountsData> Data;

    static void Describe(FieldTable<UserInfoCumulativeCounts>& table);
};

} // namespace Quenlo::Vantrel
