#include "services/orvane/persistence/UserEntity.h"

namespace Quenlo::Orvane {

void UserEntity::Describe(FieldTable<UserEntity>& table) {
    table.Field("CurrencyAccountsById", "cVs", &UserEntity::CurrencyAccountsById);
    table.Field("RestoreId", "rId", &UserEntity::RestoreId);
    table.Field("CreationDateTime", "cDT", &UserEntity::CreationDateTime);
}

std::unique_ptr<UserEntity> ReadUserEntity(const TypeInfo& type, const JsonValue& json) {
    if (json.IsNull())
        return nullptr;
    std::unique_ptr<UserEntity> entity = type.Create<UserEntity>();
    ReadValue(entity->AsValue(), json);
    return entity;
}

} // namespace Quenlo::Orvane
