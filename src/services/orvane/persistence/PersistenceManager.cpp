/*
 * Keeps the current player in memory, stores it as JSON under its id, and settles which copy wins
 * when a cloud backup or the backend offers another. Start-up finds the current id, checks for a
 * backup and then loads or creates the player. Saving serializes once and takes the same text to
 * the preferences, the disk and the remote stores, as far as the save type asks. A restore offer
 * stays open until it is applied or cancelled, and either answer for a backend offer ends in a
 * save that tells the backend which copy to keep.
 */
#include "services/orvane/persistence/PersistenceManager.h"

#include "core/containers/IsListed.h"
#include "core/json/TryFromJson.h"
#include "core/log/Log.h"
#include "core/object/FrameEnd.h"
#include "core/text/Strings.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/persistence/UserStateRestore.h"
#include "services/orvane/persistence/sync/BackendStateManager.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/plugins/BackendPlugins.h"
#include "services/pendra/plugins/SystemPlugins.h"

namespace Quenlo::Orvane {
namespace {

// Players are stored under their ids, beside these keys.
constexpr const char* ReservedPrefix = "PersistenceManager";
constexpr const char* AvailableUserIdsKey = "PersistenceManager::AvailableUserIds";
constexpr const char* CurrentUserIdKey = "PersistenceManager::CurrentUserId";
constexpr const char* OldStoreStateKey = "PersistenceManager::OldStoreState";
constexpr const char* RestoredFromCloudKey = "PersistenceManager::RestoredAutomaticallyFromCloud";
constexpr const char* UnreadablePrefix = "PersistenceManager::Unreadable.";

constexpr const char* DefaultUserId = "0";
constexpr PersistenceType AnyCloud = PersistenceType::GoogleCloud | PersistenceType::ICloud;

// Player "0" is kept in the cloud as "qnguid0".
std::string CloudKey(const std::string& key) {
    return fmt::format("qnguid{}", key);
}

void PostRestoreEvent(RestoreTypeEnum type, DateTime created) {
    PostEvent(UserStateRestore{.RestoreType = type, .FirstCreatedTimestamp = created.ToUnixMilliseconds()});
}

} // namespace

PersistenceManagerBase::PersistenceManagerBase(const TypeInfo& entityType, PersistenceSetup givenSetup)
    : entityType(entityType), setup(std::move(givenSetup)),
      backendStateManager(std::make_unique<BackendStateManager>(entityType, setup.BackendSettings,
                                                                setup.PlayerIdProvider, setup.GlobalPreferences)) {
    // The order matters: LoadUser needs the id that LoadUserIds finds, and tells the player where
    // it came from by the flag that InitializeCloudRestore sets.
    LoadUserIds();
    InitializeCloudRestore();
    LoadUser(currentUserId);
    // Both handlers send the player as it is now, without writing it to the preferences first.
    setup.BackendConfigurationManager->OnNewConfigurationDownload.Add(
        this, [this] { Send(Serialize(), SendingMode::Normal); });
    backendStateManager->OnPendingAdjustmentsApplied.Add(this, [this] { Send(Serialize(), SendingMode::Adjusted); });
}

PersistenceManagerBase::~PersistenceManagerBase() = default;

void PersistenceManagerBase::LoadUserIds() {
    // The list is only an index: the default player is found without it.
    if (auto stored = TryFromJson<std::vector<std::string>>(preferences.GetString(AvailableUserIdsKey)))
        availableUserIds = std::move(*stored);
    else
        CreateNewUser(DefaultUserId);

    currentUserId = preferences.GetString(CurrentUserIdKey, DefaultUserId);
    // An id missing from the list falls back to the default player. CreateNewUser refuses an id
    // that is already listed, so the default is not added twice.
    if (!IsListed(availableUserIds, currentUserId)) {
        currentUserId = std::string(DefaultUserId);
        CreateNewUser(DefaultUserId);
    }
}

// Only lists the id; the player itself is made by LoadUser when nothing is stored under it. Ids
// with the reserved prefix are refused because a player saved under one could overwrite the
// manager's own keys. Returns false for these, for an empty id and for a duplicate.
bool PersistenceManagerBase::CreateNewUser(const std::string& userId, bool saveToDisk) {
    if (userId.empty() || userId.starts_with(ReservedPrefix) || IsListed(availableUserIds, userId))
        return false;
    availableUserIds.push_back(userId);
    const std::string list = ToJson(availableUserIds);
    preferences.Set(AvailableUserIdsKey, list);
    if (saveToDisk)
        preferences.Save();
    setup.ICloudPlugin->SaveToICloud(CloudKey(AvailableUserIdsKey), list);
    return true;
}

// Leaves a player in place whether or not one was stored, which Serialize relies on. It doesn't
// save the outgoing player, so unsaved progress has to be saved before the call. The id should be
// listed through CreateNewUser, or the next start falls back to the default player.
void PersistenceManagerBase::LoadUser(const std::string& userId) {
    if (userId != currentUserId) {
        preferences.Set(CurrentUserIdKey, userId);
        currentUserId = userId;
    }
    if (std::unique_ptr<UserEntity> stored = ReadStoredEntity(userId)) {
        SetUserEntity(std::move(stored));
        userEntity->OnRestore(cloudRestoreReady ? PersistenceType::GoogleCloud : PersistenceType::Disk);
    } else {
        SetUserEntity(entityType.Create<UserEntity>());
        userEntity->CreationDateTime = AppTiming::UtcNow();
        userEntity->OnCreate();
    }
    OnUserEntityReplaced.Raise();
}

// Null means that there is nothing usable, and LoadUser then creates a new player.
std::unique_ptr<UserEntity> PersistenceManagerBase::ReadStoredEntity(const std::string& userId) {
    const std::string text = preferences.GetString(userId);
    if (IsBlank(text))
        return nullptr;
    try {
        return ReadUserEntity(entityType, JsonValue::Parse(text));
    } catch (const Exception& error) {
        // The next save overwrites the only copy of what may be years of play.
        std::string key = UnreadablePrefix + userId;
        // A free key returns the default, which is the text itself, so the loop stops at the first
        // key that is free or already holds this same text. For player "0" it tries
        // "Unreadable.0", then "Unreadable.0.2" and so on behind the manager's prefix. Repeated
        // starts with the same broken save therefore add no further copies.
        for (int number = 2; preferences.GetString(key, text) != text; ++number)
            key = fmt::format("{}{}.{}", UnreadablePrefix, userId, number);
        preferences.Set(key, text);
        Log::Warning("The saved player \"{}\" cannot be read and was set aside: {}", userId, error.what());
        return nullptr;
    }
}

void PersistenceManagerBase::SetUserEntity(std::unique_ptr<UserEntity> entity) {
    // Whoever asked for the change may still be reading the old player.
    if (userEntity)
        ReleaseAtFrameEnd(std::move(userEntity));
    userEntity = std::move(entity);
}

void PersistenceManagerBase::Save(UserEntitySaveType type) {
    Save(type, SendingMode::Normal);
}

// Memory only updates the preferences, Backend also writes them to disk and sends the player, and
// any other type stops after the disk.
void PersistenceManagerBase::Save(UserEntitySaveType type, SendingMode sendingMode) {
    const std::string userState = Serialize();
    preferences.Set(currentUserId, userState);
    if (type != UserEntitySaveType::Memory)
        preferences.Save();
    if (type == UserEntitySaveType::Backend)
        Send(userState, sendingMode);
}

// Listeners may still change the player here, so the text is made only after they have run.
std::string PersistenceManagerBase::Serialize() {
    OnPreEntitySave(*userEntity);
    return ToJson(*userEntity);
}

void PersistenceManagerBase::Send(const std::string& userState, SendingMode sendingMode) {
    // CancelBackendRestore saves to the backend and so comes back into Send. The offer is gone by
    // then, and that inner call takes the other branch and does the sending.
    if (WasRestoredFromCloud() && GetRestoredQnBackendUserEntity()) {
        // The cloud's copy has won already, so the player is not asked a second time.
        CancelBackendRestore();
    } else {
        if (HasAny(setup.PersistenceType, PersistenceType::QnBackend) && setup.BackendConfigurationManager->IsReady())
            backendStateManager->SendUserToBackend(userState, sendingMode);
        setup.BigQueryPlugin->SendEventsToBackend(false, false);
    }
    // Runs after either branch, so declining a backend offer doesn't keep the player from iCloud.
    if (HasAny(setup.PersistenceType, PersistenceType::ICloud))
        setup.ICloudPlugin->SaveToICloud(CloudKey(currentUserId), userState);
}

// The callback is set first because adjustments that are already waiting are applied at once.
void PersistenceManagerBase::RegisterAndTriggerAdjustments(
    const Callback<const std::vector<BackendRewardPack>&>& adjust) {
    backendStateManager->ApplyAdjustments = adjust;
    backendStateManager->ApplyPendingAdjustments();
}

// The offer keeps ownership. The pointer is null without an offer and must not be kept beyond the
// answer to it, since a declined player is released at the end of the frame.
UserEntity* PersistenceManagerBase::GetRestoredQnBackendUserEntity() const {
    return backendStateManager->GetRestoreOffer().RestoredUserEntity.get();
}

// Both offers can be open at once, so the result is a combination of flags. A backup is reported
// as GoogleCloud whichever cloud it came from.
PersistenceType PersistenceManagerBase::IsRestoreReady() const {
    return (GetRestoredQnBackendUserEntity() ? PersistenceType::QnBackend : PersistenceType::None) |
           (cloudRestoreReady ? PersistenceType::GoogleCloud : PersistenceType::None);
}

bool PersistenceManagerBase::WasRestoredFromCloud() const {
    return setup.GlobalPreferences->GetBool(RestoredFromCloudKey);
}

// Answers one offer per call: if the type names both a cloud and the backend, only the cloud's is
// applied.
void PersistenceManagerBase::ApplyRestore(PersistenceType type) {
    OnRestoreStateApplied.Raise();
    if (HasAny(type, AnyCloud))
        ApplyCloudRestore();
    else if (HasAny(type, PersistenceType::QnBackend))
        ApplyBackendRestore();
}

void PersistenceManagerBase::CancelRestore(PersistenceType type, bool continueCurrentState) {
    if (HasAny(type, AnyCloud))
        CancelCloudRestore(continueCurrentState);
    else if (HasAny(type, PersistenceType::QnBackend))
        CancelBackendRestore();
}

/// A backup brings back this manager's store but not the game's, so a mark found only here has come from one.
void PersistenceManagerBase::InitializeCloudRestore() {
    // A mark in the game's store shows that this installation has been through here before, so
    // there is nothing to detect.
    if (!HasAny(setup.PersistenceType, PersistenceType::ICloud) || setup.GlobalPreferences->GetBool(OldStoreStateKey))
        return;
    // With a mark in neither store this is a first start, and both are marked. With a mark only
    // here, the game's store stays unmarked until the player answers, so an unanswered offer
    // appears again at the next start.
    cloudRestoreReady = preferences.GetBool(OldStoreStateKey);
    if (cloudRestoreReady) {
        setup.GlobalPreferences->Set(RestoredFromCloudKey, true);
        setup.GlobalPreferences->Save();
    } else {
        MarkStoresAsSeen();
    }
}

void PersistenceManagerBase::MarkStoresAsSeen() {
    setup.GlobalPreferences->Set(OldStoreStateKey, true);
    preferences.Set(OldStoreStateKey, true);
    setup.GlobalPreferences->Save();
    preferences.Save();
}

// The backup's player was already loaded at start-up, so accepting it only closes the offer and
// reports it.
void PersistenceManagerBase::ApplyCloudRestore() {
    cloudRestoreReady = false;
    MarkStoresAsSeen();
    PostRestoreEvent(RestoreTypeEnum::RestoredCloud, userEntity->CreationDateTime);
}

void PersistenceManagerBase::CancelCloudRestore(bool continueCurrentState) {
    // Read first, because LoadUser below may replace the player and the event is about the one
    // that was declined.
    const DateTime created = userEntity->CreationDateTime;
    cloudRestoreReady = false;
    if (!continueCurrentState) {
        // Removes every player in this store, not just the current one, so that LoadUser finds
        // nothing and creates a new one. The marks are set afterwards because clearing would
        // remove the local one.
        preferences.Clear();
        preferences.Save();
        LoadUser(currentUserId);
    }
    MarkStoresAsSeen();
    PostRestoreEvent(RestoreTypeEnum::NewCloud, created);
}

// Does nothing without an offer. The offered player is put in place before the save, so that its
// state is what gets written and sent, and the forcing mode tells the backend that this was a
// restore.
void PersistenceManagerBase::ApplyBackendRestore() {
    auto [offered, isRemote] = backendStateManager->TakeRestoreOffer();
    if (!offered)
        return;
    SetUserEntity(std::move(offered));
    OnUserEntityReplaced.Raise();
    OnBackendRestoreStateApplied(isRemote);
    PostRestoreEvent(isRemote ? RestoreTypeEnum::RestoredRemote : RestoreTypeEnum::Restored,
                     userEntity->CreationDateTime);
    Save(UserEntitySaveType::Backend, SendingMode::ForcingOverwriteAsRestored);
    setup.GlobalPreferences->Save();
    Pendra::AppPlugin::UserStateRestored();
}

void PersistenceManagerBase::CancelBackendRestore() {
    // Taken before the save, which would otherwise find the offer and decline it again, for ever.
    auto [offered, isRemote] = backendStateManager->TakeRestoreOffer();
    if (!offered)
        return;
    PostRestoreEvent(isRemote ? RestoreTypeEnum::NewRemote : RestoreTypeEnum::New, offered->CreationDateTime);
    ReleaseAtFrameEnd(std::move(offered));
    // Saves the current player, who was never replaced, and sends it in a mode that records
    // whether the declined copy was a remote one.
    Save(UserEntitySaveType::Backend,
         isRemote ? SendingMode::ForcingOverwriteAsNewWithRemote : SendingMode::ForcingOverwriteAsNew);
    OnBackendRestoreStateCancel(isRemote);
}

} // namespace Quenlo::Orvane
