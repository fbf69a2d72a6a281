#include "screens/ScreenTypes.h"

#include "screens/hub/HubTypes.h"
#include "screens/intro_video/GameIntroVideoState.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/video_offers/VideoOfferStates.h"

namespace Quenlo::Vantrel {

void RegisterScreenTypes() {
    RegisterTypes<CustomDialogStateUiView, ExitGameStateUiView, NoticeStateUiView>();
    RegisterHubTypes();
    RegisterTypes<GameIntroVideoStateUiView>();
    RegisterTypes<GameWallStateUiView, RateThisAppStateUiView, UserSupportMessagePendingStateUiView>();
    RegisterTypes<PlayVideoStateUiView>();
}

} // namespace Quenlo::Vantrel
