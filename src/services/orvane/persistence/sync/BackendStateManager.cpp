#include "services/orvane/persistence/sync/BackendStateManager.h"

#include "core/bytes/Digests.h"
#include "core/bytes/Hex.h"
#include "core/json/Json.h"
#include "core/text/Strings.h"
#include "core/time/Clock.h"
#include "engine/net/UrlEscape.h"
#include "services/orvane/error_reporting/ExceptionHandler.h"
#include "services/orvane/http/ThreadedHttpRequest.h"
#include "services/pendra/AppPlugin.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

using namespace Pendra;

constexpr TimeSpan SendTimeout = TimeSpan::FromMinutes(2);

// The codes inside an answer; the HTTP status of each of these is a success.
constexpr int FirstSuccessCode = 200;
constexpr int LastSuccessCode = 299;
constexpr int OtherStateOfThisDevice = 406;
constexpr int StateOfAnotherDevice = 409;

bool IsForcing(SendingMode mode) {
    return mode >= SendingMode::ForcingOverwriteAsNew && mode <= SendingMode::ForcingOverwriteAsRestoredWithRemote;
}

std::string_view QueryOf(SendingMode mode) {
    switch (mode) {
    case SendingMode::Normal:
    case SendingMode::NormalWithRemote:
        return "";
    case SendingMode::ForcingOverwriteAsNew:
        return "&fOM=NEW";
    case SendingMode::ForcingOverwriteAsNewWithRemote:
        return "&fOM=MASTER";
    case SendingMode::ForcingOverwriteAsRestored:
    case SendingMode::ForcingOverwriteAsRestoredWithRemote:
        return "&fOM=RESTORED";
    case SendingMode::Adjusted:
        return "&fOM=ADJUSTED";
    }
    throw ArgumentOutOfRangeException("sendingMode");
}

} // namespace

BackendStateManager::BackendStateManager(const TypeInfo& entityType, BackendSettings backendSettings,
                                         const Ref<IPlayerIdProvider>& playerIdProvider,
                                         const Ref<IPreferences>& globalPreferences)
    : entityType(entityType), backendSettings(std::move(backendSettings)), playerIdProvider(playerIdProvider),
      userAgent(AppPlugin::GetUserAgentName()), adjuster(globalPreferences) {}

void BackendStateManager::SendUserToBackend(std::string userState, SendingMode sendingMode) {
    userStateUpdateQueue.push_back({PrepareUrl(sendingMode), sendingMode, std::move(userState)});
    PostSendUser();
}

std::string BackendStateManager::PrepareUrl(SendingMode sendingMode) const {
    const std::string time = std::to_string(Clock::UtcNow().ToUnixMilliseconds());
    const std::string signature = ToHex(Sha1(AsBytes(AppPlugin::GetUid() + time + backendSettings.AppSignatureMagic)));
    std::string url = fmt::format("{}{}?{}&s={}&t={}", AppPlugin::GetServerBaseUrl(), backendSettings.AppRestPath,
                                  AppPlugin::GetFormattedCommonQueryParams(), signature, time);
    if (const std::string playerId = playerIdProvider ? playerIdProvider->GetUniquePlayerId() : ""; !IsBlank(playerId))
        url += "&rId=" + Engine::EscapeForUrl(playerId);
    return url.append(QueryOf(sendingMode));
}

void BackendStateManager::PostSendUser() {
    std::deque<UpdateQuery>& queue = userStateUpdateQueue;
    if (IsForcing(queue.front().Mode))
        lastSendingRejected = false;

    if (lastSendingRejected)
        queue.pop_front();
    else if (queue.size() == 1)
        Send(queue.front()).Detach();
    else if (queue.size() > 2 || queue.back().Mode != SendingMode::NormalWithRemote)
        queue.erase(queue.begin() + 1);
}

Task<> BackendStateManager::Send(UpdateQuery query) {
    ThreadedHttpRequest request(query.Url, userAgent, SendTimeout, ToBytes(query.User));
    const Task<std::vector<std::byte>> exchange = request.StartCheckResponse();
    Answer answer;
    try {
        const std::vector<std::byte> body = co_await exchange;
        BackendUserEntity record = FromJson<BackendUserEntity>(AsText(body));
        answer.Entity = ReadUserEntity(entityType, record.UserEntity);
        answer.Record = std::move(record);
    } catch (const HttpCallException&) {
        // Being offline is ordinary. The empty answer has no effect.
    } catch (const Exception&) {
        ExceptionHandler::DispatchNonFatalException(std::current_exception());
    }
    Evaluate(std::move(answer));
    FinishStateSending();
}

void BackendStateManager::Evaluate(Answer answer) {
    const int code = answer.Record.ResponseCode;
    if (code == OtherStateOfThisDevice || code == StateOfAnotherDevice) {
        PrepareRestore(std::move(answer.Entity), code == StateOfAnotherDevice);
        lastSendingRejected = true;
    } else if (code >= FirstSuccessCode && code <= LastSuccessCode && answer.Record.Adjustment) {
        adjuster.ApplyAdjustment(*answer.Record.Adjustment);
        ApplyPendingAdjustments();
    }
}

void BackendStateManager::PrepareRestore(std::unique_ptr<UserEntity> entity, bool isFromRemoteDevice) {
    if (entity) {
        entity->OnRestore(PersistenceType::QnBackend);
        restoreOffer.IsFromRemoteDevice = isFromRemoteDevice;
    }
    restoreOffer.RestoredUserEntity = std::move(entity);
}

void BackendStateManager::FinishStateSending() {
    userStateUpdateQueue.pop_front();
    if (!userStateUpdateQueue.empty())
        PostSendUser();
}

void BackendStateManager::ApplyPendingAdjustments() {
    if (!ApplyAdjustments)
        return adjuster.SavePendingAdjustments();
    if (adjuster.PendingAdjustments.empty())
        return;
    ApplyAdjustments(adjuster.PendingAdjustments);
    adjuster.PendingAdjustments.clear();
    adjuster.SavePendingAdjustments();
    OnPendingAdjustmentsApplied.Raise();
    AppPlugin::AdjustmentChanged();
}

} // namespace Quenlo::Orvane
