#pragma once

#include "core/tasks/Task.h"
#include "services/orvane/backend/BackendSettings.h"
#include "services/orvane/persistence/UserEntity.h"
#include "services/orvane/persistence/sync/Adjuster.h"
#include "services/orvane/persistence/sync/IPlayerIdProvider.h"

#include <deque>

namespace Quenlo::Orvane {

/// How the backend is to treat a saved player. The forcing modes answer an offer, and overrule the backend's copy.
enum class SendingMode {
    Normal,
    NormalWithRemote,
    ForcingOverwriteAsNew,
    ForcingOverwriteAsNewWithRemote,
    ForcingOverwriteAsRestored,
    ForcingOverwriteAsRestoredWithRemote,
    Adjusted,
};

/// Sends the saved player to the backend, one signed request at a time, and takes in what comes back: rewards, or the
/// backend's own copy when the two disagree. Nothing is retried, since the next save carries the whole player again.
class BackendStateManager : public Trackable {
public:
    struct RestoreOffer {
        /// Null when nothing is on offer.
        std::unique_ptr<UserEntity> RestoredUserEntity;
        bool IsFromRemoteDevice = false;
    };

    /// Grants the backend's rewards. While it is unset they wait, also across launches.
    Callback<const std::vector<BackendRewardPack>&> ApplyAdjustments;
    Event<> OnPendingAdjustmentsApplied;

    BackendStateManager(const TypeInfo& entityType, BackendSettings backendSettings,
                        const Ref<IPlayerIdProvider>& playerIdProvider, const Ref<IPreferences>& globalPreferences);

    /// The state is dropped while another is on its way, unless it is `NormalWithRemote` or takes the place of one
    /// that waits. After a rejection every state is dropped until a forcing one comes.
    void SendUserToBackend(std::string userState, SendingMode sendingMode);
    bool IsSending() const { return !userStateUpdateQueue.empty(); }

    void ApplyPendingAdjustments();

    const RestoreOffer& GetRestoreOffer() const { return restoreOffer; }
    /// Hands the offer over and forgets it.
    RestoreOffer TakeRestoreOffer() { return std::exchange(restoreOffer, {}); }

private:
    struct UpdateQuery {
        std::string Url;
        SendingMode Mode;
        std::string User;
    };

    struct Answer {
        BackendUserEntity Record;
        std::unique_ptr<UserEntity> Entity;
    };

    std::string PrepareUrl(SendingMode sendingMode) const;
    void PostSendUser();
    Task<> Send(UpdateQuery query);
    void Evaluate(Answer answer);
    void PrepareRestore(std::unique_ptr<UserEntity> entity, bool isFromRemoteDevice);
    void FinishStateSending();

    const TypeInfo& entityType;
    BackendSettings backendSettings;
    Ref<IPlayerIdProvider> playerIdProvider;
    std::string userAgent;
    Adjuster adjuster;
    /// The first is the one on its way; at most one waits behind it.
    std::deque<UpdateQuery> userStateUpdateQueue;
    bool lastSendingRejected = false;
    RestoreOffer restoreOffer;
};

} // namespace Quenlo::Orvane
