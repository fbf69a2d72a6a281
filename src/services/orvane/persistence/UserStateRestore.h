#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

enum class RestoreTypeEnum { New, Restored, RestoredRemote, NewRemote, RestoredCloud, NewCloud };

inline std::span<const std::string_view> WireTexts(RestoreTypeEnum) {
    static constexpr std::string_view RestoreTypeValues[] = {"new",        "restored",       "restored-remote",
                                                             "new-remote", "restored-cloud", "new-cloud"};
    return RestoreTypeValues;
}

/// The player accepted or declined a saved game that was offered.
struct UserStateRestore {
    static constexpr EventKind Kind{"user-state", "restore", EventDelivery::Always};

    RestoreTypeEnum RestoreType = RestoreTypeEnum::New;
    /// When the offered player was created: milliseconds since 1970, UTC.
    int64_t FirstCreatedTimestamp = 0;

    static void Describe(FieldTable<UserStateRestore>& table) {
        table.Field("RestoreType", "p2", &UserStateRestore::RestoreType);
        table.Field("FirstCreatedTimestamp", "p4", &UserStateRestore::FirstCreatedTimestamp);
    }
};

} // namespace Quenlo::Orvane
