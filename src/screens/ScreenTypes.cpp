#include "screens/ScreenTypes.h"

#include "screens/developer/DebugWidgets.h"
#include "screens/developer/DeveloperPanel.h"
#include "screens/hub/HubTypes.h"
#include "screens/intro_video/GameIntroVideoState.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/rewards/RewardTypes.h"
#include "screens/settings/Copyright.h"
#include "screens/settings/CountryScrollerUiView.h"
#include "screens/settings/SettingsScrollerUiView.h"
#include "screens/settings/SettingsViews.h"
#include "screens/video_offers/VideoOfferStates.h"

namespace Quenlo::Vantrel {

void RegisterScreenTypes() {
    RegisterTypes<CustomDialogStateUiView, ExitGameStateUiView, NoticeStateUiView>();
    RegisterHubTypes();
    RegisterTypes<DeveloperMainPanelController, FPSComponent, VersionComponent, DebugSafeAreaDisplay,
                  DeveloperMenuStateUiView>();
    RegisterTypes<DebugMenuStyle, DebugButton, DebugToggle, DebugText, DebugSlider>();
    RegisterTypes<SettingsStateUiView, LegalTermsStateUiView, CountryStateUiView, CopyrightUiView>();
    RegisterTypes<SettingsScrollerUiView, SettingsButtonCellView, SettingsToggleCellView, SettingsQualityCellView,
                  CountryScrollerUiView, CountryCellView>();
    RegisterTypes<GameIntroVideoStateUiView>();
    RegisterTypes<GameWallStateUiView, RateThisAppStateUiView, UserSupportMessagePendingStateUiView>();
    RegisterRewardTypes();
    RegisterTypes<PlayVideoStateUiView>();
}

} // namespace Quenlo::Vantrel
