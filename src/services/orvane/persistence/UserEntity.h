#pragma once

#include "core/containers/OrderedMap.h"
#include "core/fields/FieldTable.h"
#include "core/time/IsoDateTime.h"
#include "services/orvane/persistence/PersistenceType.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"

#include <memory>

namespace Quenlo::Orvane {

/// The base of a game's saved player. The derived class opens with `QN_TYPE`, has a default constructor and describes
/// its own fields; `table.Inherit<UserEntity>()` says where these go among them.
class UserEntity : public Reflected, public Trackable {
    QN_TYPE(UserEntity, Reflected);

    /// An entry is null only when the saved text says so. Go through the currency manager.
    OrderedMap<std::string, std::unique_ptr<CurrencyAccount>> CurrencyAccountsById;
    /// Only ever set by the backend, in a player that it offers for a restore.
    std::optional<std::string> RestoreId;
    /// UTC.
    IsoDateTime CreationDateTime;

    /// Called once on a brand-new player.
    virtual void OnCreate() {}
    /// Called on a player that was read back, with where it came from.
    virtual void OnRestore(PersistenceType /*from*/) {}

    static void Describe(FieldTable<UserEntity>& table);

protected:
    UserEntity() = default;
};

/// A player of the class `type`; null for the JSON null. Throws `JsonException`.
std::unique_ptr<UserEntity> ReadUserEntity(const TypeInfo& type, const JsonValue& json);

} // namespace Quenlo::Orvane
