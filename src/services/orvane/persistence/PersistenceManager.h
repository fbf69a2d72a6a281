#pragma once

#include "core/events/Event.h"
#include "services/orvane/backend/BackendSettings.h"
#include "services/orvane/persistence/UserEntity.h"
#include "services/orvane/preferences/Preferences.h"

#include <vector>

namespace Quenlo::Pendra {
class IBigQueryPlugin;
class IICloudPlugin;
} // namespace Quenlo::Pendra

namespace Quenlo::Orvane {

class BackendConfigurationManager;
class BackendStateManager;
class IPlayerIdProvider;
struct BackendRewardPack;
enum class SendingMode;

/// What a persistence manager works with.
struct PersistenceSetup {
    Ref<Pendra::IBigQueryPlugin> BigQueryPlugin;
    Ref<Orvane::BackendConfigurationManager> BackendConfigurationManager;
    /// The game's own store.
    Ref<IPreferences> GlobalPreferences;
    Ref<Pendra::IICloudPlugin> ICloudPlugin;
    /// May be empty.
    Ref<IPlayerIdProvider> PlayerIdProvider;
    Orvane::BackendSettings BackendSettings;
    /// With `Disk` alone nothing leaves the device and no restore is ever offered.
    Orvane::PersistenceType PersistenceType = Orvane::PersistenceType::Disk;
};

/// Keeps the saved player: loads it at construction, writes all of it at every save, and settles the offers of another
/// saved game that come from the backend or a cloud backup. A saved text that cannot be read is set aside, never lost.
/// This is everything that does not depend on the player's class; make a `PersistenceManager<T>`.
class PersistenceManagerBase : public Trackable {
public:
    static constexpr const char* StoreName = "com.quenlo.orvane.persistence";

    /// Runs before the player is written anywhere.
    Callback<UserEntity&> OnPreEntitySave;
    /// These two are told whether the offer came from another device.
    Callback<bool> OnBackendRestoreStateApplied;
    Callback<bool> OnBackendRestoreStateCancel;
    /// Raised just before an accepted offer takes effect.
    Event<> OnRestoreStateApplied;
    /// Raised once another player is in place: one that was restored, loaded or started afresh.
    Event<> OnUserEntityReplaced;

    ~PersistenceManagerBase() override;

    /// Do not keep it beyond the frame: loading and restoring replace it.
    UserEntity& GetUserEntity() const { return *userEntity; }
    /// The player that the backend offers; null without an offer.
    UserEntity* GetRestoredQnBackendUserEntity() const;
    const std::string& GetCurrentUserId() const { return currentUserId; }
    const std::vector<std::string>& GetAvailableUserIds() const { return availableUserIds; }

    /// A failure of the backend never reaches the caller.
    void Save(UserEntitySaveType type);

    /// False for an id that is empty, known, or could be taken for one of the manager's own keys.
    bool CreateNewUser(const std::string& userId, bool saveToDisk = true);
    /// Without a readable saved text the player is a new one, which is not stored until the next save.
    void LoadUser(const std::string& userId);

    /// `adjust` gets every reward that the backend grants, once; those that were waiting, at once.
    void RegisterAndTriggerAdjustments(const Callback<const std::vector<BackendRewardPack>&>& adjust);

    /// Where offers are waiting. A player offered by a cloud backup is the current one already.
    PersistenceType IsRestoreReady() const;
    bool WasRestoredFromCloud() const;
    void ApplyRestore(PersistenceType type);
    /// Declining a cloud backup starts a new player, unless `continueCurrentState`.
    void CancelRestore(PersistenceType type, bool continueCurrentState);

protected:
    PersistenceManagerBase(const TypeInfo& entityType, PersistenceSetup setup);

private:
    void LoadUserIds();
    std::unique_ptr<UserEntity> ReadStoredEntity(const std::string& userId);
    void SetUserEntity(std::unique_ptr<UserEntity> entity);

    std::string Serialize();
    void Save(UserEntitySaveType type, SendingMode sendingMode);
    void Send(const std::string& userState, SendingMode sendingMode);

    void InitializeCloudRestore();
    void MarkStoresAsSeen();
    void ApplyCloudRestore();
    void CancelCloudRestore(bool continueCurrentState);
    void ApplyBackendRestore();
    void CancelBackendRestore();

    const TypeInfo& entityType;
    PersistenceSetup setup;
    Preferences preferences{StoreName};
    std::unique_ptr<BackendStateManager> backendStateManager;
    std::vector<std::string> availableUserIds;
    std::string currentUserId;
    std::unique_ptr<UserEntity> userEntity;
    bool cloudRestoreReady = false;
};

/// The persistence manager of a game whose saved player is a `T`.
template <class T>
class PersistenceManager final : public PersistenceManagerBase {
public:
    explicit PersistenceManager(PersistenceSetup setup) : PersistenceManagerBase(TypeOf<T>(), std::move(setup)) {}

    T& GetUserEntity() const { return static_cast<T&>(PersistenceManagerBase::GetUserEntity()); }

    T* GetRestoredQnBackendUserEntity() const {
        return static_cast<T*>(PersistenceManagerBase::GetRestoredQnBackendUserEntity());
    }
};

} // namespace Quenlo::Orvane
