/*
 * Decides when any pop-up may open, and passes session and configuration changes on to the
 * individual pop-ups. A request passes the shared limits first and then the pop-up's own rules.
 * Openings and closings must be reported through OnPopUpOpend and OnPopUpClosed, because the
 * count, the time of the last close and the two flags that the shared limits read are set there.
 * Count and time are stored at each change, while the flags live in memory alone.
 */
#include "services/orvane/pop_ups/PopUpManager.h"

#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/pop_ups/StoredRecord.h"
#include "services/orvane/timers/AppSession.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view PrefsKey = "PopUpManager::PopUpPrefs";

// The first entry with the pop-up's id wins. The pointer leads into the configuration document, so
// it is good only while that document lives; null makes UpdateGrid return to the default rules.
const PopUpBEConfig* FindRules(const std::optional<Ext>& ext, const PopUp& popUp) {
    if (ext && ext->PopUps)
        for (const std::shared_ptr<PopUpBEConfig>& rules : *ext->PopUps)
            if (rules && rules->Id == popUp.GetId())
                return rules.get();
    return nullptr;
}

} // namespace

void MasterPopUpPrefs::Describe(FieldTable<MasterPopUpPrefs>& table) {
    table.Field("OpenedPopUpCount", "oPUC", &MasterPopUpPrefs::OpenedPopUpCount);
    table.Field("MidSessionTimeWindowStartTime", "mSTW", &MasterPopUpPrefs::MidSessionTimeWindowStartTime);
}

PopUpManager::PopUpManager(BackendConfigurationManager& backendConfigurationManager, const Ref<AppSession>& appSession,
                           const Ref<IPreferences>& preferences, std::vector<std::shared_ptr<PopUp>> popUps)
    : appSession(appSession), preferences(preferences), popUps(std::move(popUps)),
      prefs(ReadStoredRecord<MasterPopUpPrefs>(*preferences, PrefsKey)) {
    // Init must come before both registrations, which can call back at once. It takes the rules in
    // force as the defaults, so backend rules applied earlier would become the ones to fall back
    // to.
    for (const Ref<PopUp> popUp : this->popUps)
        popUp->Init(appSession, preferences);
    appSession->RegisterAndTriggerOnNewSessionEvent({this, &PopUpManager::OnNewSession});
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &PopUpManager::UpdateGridData});
}

bool PopUpManager::CanShow(const PopUp& popUp, std::optional<std::string_view> from, std::string_view to,
                           std::string* failReason) const {
    // The shared limits come first, and a refusal there ends the check, so the pop-up's own
    // reasons are not added to it.
    return CanShowAnyPopUp(failReason) && popUp.CanShow(from, to, failReason);
}

void PopUpManager::OnPopUpOpend(PopUp& popUp) {
    isPopUpOpen = true;
    popUp.OnPopUpShow();
    ++prefs.OpenedPopUpCount;
    // Kept from the moment of opening, because the pop-up may stay open past the start window,
    // when CanShowAnyPopUp needs to know where it began.
    openedInStartSession = IsInStartWindow();
    SavePrefs();
}

void PopUpManager::OnPopUpClosed(PopUp& popUp) {
    // Zero would say that nothing has closed.
    prefs.MidSessionTimeWindowStartTime =
        std::max(appSession->GetCurrentSessionRunningDuration(), TimeSpan::FromTicks(1));
    SavePrefs();
    popUp.OnPopUpClose();
    openedInStartSession = false;
    isPopUpOpen = false;
}

// Inside the start window only the count matters and the cooldown is ignored: with a limit of 2, a
// third opening is refused there. After the window the count no longer matters.
bool PopUpManager::CanShowAnyPopUp(std::string* failReason) const {
    if (IsInStartWindow()) {
        if (prefs.OpenedPopUpCount < config.StartSessionPopUpCountLimit)
            return true;
        PopUp::AddFailReason(failReason, "popup-start-limit-reached");
        return false;
    }
    if (!IsCoolingDown())
        return true;
    if (!openedInStartSession)
        PopUp::AddFailReason(failReason, "popup-mid-time-window-active");
    return false;
}

bool PopUpManager::IsInStartWindow() const {
    return appSession->GetCurrentSessionRunningDuration().TotalSeconds() < config.StartSessionTimeWindowDurationSeconds;
}

// While a pop-up is open, any positive cooldown blocks the next one. After a close the end is
// inclusive: closed at 100 s with a cooldown of 60, the session is still cooling down at exactly
// 160 s.
bool PopUpManager::IsCoolingDown() const {
    if (isPopUpOpen)
        return config.MidSessionCooldownDurationSeconds > 0;
    if (prefs.MidSessionTimeWindowStartTime <= TimeSpan::Zero())
        return false;
    const TimeSpan sinceClose = appSession->GetCurrentSessionRunningDuration() - prefs.MidSessionTimeWindowStartTime;
    return static_cast<float>(sinceClose.TotalSeconds()) <=
           static_cast<float>(config.MidSessionCooldownDurationSeconds);
}

// The stored time belongs to the old session's clock. Kept after a close at 500 s, it would give
// -490 at 10 s into the new session, which counts as cooling down.
void PopUpManager::OnNewSession(int) {
    prefs = {};
    SavePrefs();
    for (const std::shared_ptr<PopUp>& popUp : popUps)
        popUp->ResetSessionParameters();
}

void PopUpManager::UpdateGridData(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    const std::optional<Ext>& ext = configuration->Ext;
    // A document without this section brings back the built-in limits; those of an earlier
    // document do not linger.
    config = ext && ext->PopUpConfiguration ? *ext->PopUpConfiguration : MasterPopUpBEConfig();
    for (const std::shared_ptr<PopUp>& popUp : popUps)
        popUp->UpdateGrid(FindRules(ext, *popUp));
}

void PopUpManager::SavePrefs() {
    preferences->Set(PrefsKey, ToJson(prefs));
}

} // namespace Quenlo::Orvane
