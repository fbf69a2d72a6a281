/*
 * Holds the latest display description, parsed from the native side's JSON. It comes from the
 * first `GetInfo` or from a change message, whichever is earlier. Later messages replace it before
 * listeners hear of them.
 */
#include "services/orvane/wrappers/DisplayObstructionsManager.h"

#include "core/json/Json.h"
#include "core/text/Strings.h"
#include "services/pendra/plugins/SystemPlugins.h"

namespace Quenlo::Orvane {

DisplayObstructionsManager::DisplayObstructionsManager(
    Ref<Pendra::IDisplayObstructionsPlugin> displayObstructionsPlugin)
    : plugin(std::move(displayObstructionsPlugin)) {
    plugin->OnInfoChanged.Add(this, &DisplayObstructionsManager::ApplyInfoChange);
}

const DisplayObstructionsInfo& DisplayObstructionsManager::GetInfo() {
    if (!currentInfo)
        currentInfo = ParseInfo(plugin->LoadInfo());
    return *currentInfo;
}

DisplayObstructionsInfo DisplayObstructionsManager::ParseInfo(std::string_view infoJson) {
    DisplayObstructionsInfo info;
    // JSON `null` gives an empty optional, so it ends as the same default as blank text.
    if (!IsBlank(infoJson))
        info = FromJson<std::optional<DisplayObstructionsInfo>>(infoJson).value_or(info);
    if (!info.SafeArea)
        info.SafeArea = DisplaySafeArea();
    if (!info.Obstructions)
        info.Obstructions.emplace();
    return info;
}

void DisplayObstructionsManager::ApplyInfoChange(const std::string& infoJson) {
    // Parsing comes first, so text that makes it throw leaves the former info in place and raises
    // no event.
    currentInfo = ParseInfo(infoJson);
    OnInfoChanged.Raise(*currentInfo);
}

} // namespace Quenlo::Orvane
