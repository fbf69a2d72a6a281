/*
 * Passes help requests to the native plugin and remembers whether a message is pending. That
 * answer is asked for once and kept until either `Show` method drops it. A click on support takes
 * another path and goes out as an analytics event.
 */
#include "services/orvane/wrappers/UserSupportManager.h"

#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/pendra/plugins/SupportPlugins.h"

namespace Quenlo::Orvane {
namespace {

struct AppFeaturesSupportClick {
    static constexpr EventKind Kind{"app-features", "support-click"};

    std::string CurrentScreenId;

    static void Describe(FieldTable<AppFeaturesSupportClick>& table) {
        table.Field("CurrentScreenId", "p2", &AppFeaturesSupportClick::CurrentScreenId);
    }
};

} // namespace

bool UserSupportManager::IsAvailable() const {
    return plugin->IsAvailable();
}

bool UserSupportManager::IsMessagePending() {
    if (!isMessagePendingCached)
        isMessagePendingCached = plugin->IsMessagePending();
    return *isMessagePendingCached;
}

void UserSupportManager::ShowCenter() {
    // Dropped before the native call, so the old answer does not outlive a call that throws.
    isMessagePendingCached.reset();
    plugin->ShowCenter();
}

void UserSupportManager::ShowPendingMessage() {
    isMessagePendingCached.reset();
    plugin->ShowPendingMessage();
}

void UserSupportManager::SendEventClick(const std::string& currentScreenId) const {
    PostEvent(AppFeaturesSupportClick{currentScreenId});
}

} // namespace Quenlo::Orvane
