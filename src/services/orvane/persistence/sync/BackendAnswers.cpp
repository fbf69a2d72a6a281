#include "services/orvane/persistence/sync/BackendAnswers.h"

namespace Quenlo::Orvane {

void Adjustment::Describe(FieldTable<Adjustment>& table) {
    table.Field("Id", "aId", &Adjustment::Id);
    table.Field("AdjustmentPacks", "pRs", &Adjustment::AdjustmentPacks);
}

void BackendUserEntity::Describe(FieldTable<BackendUserEntity>& table) {
    table.Field("UserEntity", "u", &BackendUserEntity::UserEntity);
    table.Field("ResponseCode", "responseCode", &BackendUserEntity::ResponseCode);
    table.Field("Adjustment", "aD", &BackendUserEntity::Adjustment);
}

void Coupon::Describe(FieldTable<Coupon>& table) {
    table.Field("ResponseCode", "responseCode", &Coupon::ResponseCode);
    table.Field("Rewards", "pRs", &Coupon::Rewards);
}

} // namespace Quenlo::Orvane
