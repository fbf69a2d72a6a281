#pragma once

#include "core/events/Event.h"
#include "services/orvane/wrappers/DisplayObstructionsInfo.h"

namespace Quenlo::Pendra {
class IDisplayObstructionsPlugin;
}

namespace Quenlo::Orvane {

/// Follows the display's cut-outs and safe area. The native side is not asked until they are first needed.
class DisplayObstructionsManager : public Trackable {
public:
    Event<const DisplayObstructionsInfo&> OnInfoChanged;

    explicit DisplayObstructionsManager(Ref<Pendra::IDisplayObstructionsPlugin> displayObstructionsPlugin);

    const DisplayObstructionsInfo& GetInfo();

    /// What the text leaves out reads as no obstructions and no insets. Throws `JsonException` when it is unreadable.
    static DisplayObstructionsInfo ParseInfo(std::string_view infoJson);

private:
    void ApplyInfoChange(const std::string& infoJson);

    Ref<Pendra::IDisplayObstructionsPlugin> plugin;
    std::optional<DisplayObstructionsInfo> currentInfo;
};

} // namespace Quenlo::Orvane
