#pragma once

#include "core/object/Ref.h"

#include <optional>
#include <string>

namespace Quenlo::Pendra {
class IUserSupportPlugin;
}

namespace Quenlo::Orvane {

/// Opens the native help centre, and tells whether a reply is waiting there.
class UserSupportManager : public Trackable {
public:
    explicit UserSupportManager(const Ref<Pendra::IUserSupportPlugin>& userSupportPlugin) : plugin(userSupportPlugin) {}

    bool IsAvailable() const;
    /// Asked once, and again after the centre or the message was shown.
    bool IsMessagePending();

    void ShowCenter();
    void ShowPendingMessage();
    /// Reports that the support button was tapped on that screen.
    void SendEventClick(const std::string& currentScreenId) const;

private:
    Ref<Pendra::IUserSupportPlugin> plugin;
    std::optional<bool> isMessagePendingCached;
};

} // namespace Quenlo::Orvane
