#pragma once

#include "services/orvane/pop_ups/PopUp.h"

namespace Quenlo::Orvane {

class BackendConfigurationManager;

/// What is remembered about all pop-ups of the current session.
struct MasterPopUpPrefs {
    int OpenedPopUpCount = 0;
    /// The session's running time at the last close; zero when there was none.
    TimeSpan MidSessionTimeWindowStartTime;

    static void Describe(FieldTable<MasterPopUpPrefs>& table);
};

/// Keeps pop-ups from piling up: only a few may open in a session's first seconds, and later each close is followed by
/// a cooldown. It also hands each pop-up the rules that the backend has for it.
class PopUpManager : public Trackable {
public:
    PopUpManager(BackendConfigurationManager& backendConfigurationManager, const Ref<AppSession>& appSession,
                 const Ref<IPreferences>& preferences, std::vector<std::shared_ptr<PopUp>> popUps);

    /// `from` is absent when no screen is being left. A refusal adds its reason to `failReason`, if one is given;
    /// waiting for a pop-up from the session's first seconds to close has no reason.
    bool CanShow(const PopUp& popUp, std::optional<std::string_view> from, std::string_view to,
                 std::string* failReason = nullptr) const;
    bool CanPrepare(const PopUp& popUp) const { return popUp.CanPrepare(); }

    void OnPopUpOpend(PopUp& popUp);
    void OnPopUpClosed(PopUp& popUp);

private:
    bool CanShowAnyPopUp(std::string* failReason) const;
    bool IsInStartWindow() const;
    bool IsCoolingDown() const;
    void OnNewSession(int sessionId);
    void UpdateGridData(const std::shared_ptr<CommonBackendConfiguration>& configuration);
    void SavePrefs();

    Ref<AppSession> appSession;
    Ref<IPreferences> preferences;
    std::vector<std::shared_ptr<PopUp>> popUps;
    MasterPopUpBEConfig config;
    MasterPopUpPrefs prefs;
    bool isPopUpOpen = false;
    bool openedInStartSession = false;
};

} // namespace Quenlo::Orvane
