/*
 * Registers the view, cell and widget types of the screens in a single pass. The hub, loot boxes,
 * time machine, rewards, roulette and shop have functions of their own for this, which are called
 * from here, while the types of the other screens are named directly.
 */
#include "screens/ScreenTypes.h"

#include "screens/SpareViews.h"
#include "screens/character_selection/CharacterSelectionShowcaseItem.h"
#include "screens/character_selection/CharacterSelectionStateUiView.h"
#include "screens/character_selection/CharacterSelectionStateWorldView.h"
#include "screens/developer/DebugWidgets.h"
#include "screens/developer/DeveloperPanel.h"
#include "screens/game_over/GameOverStateUiView.h"
#include "screens/game_over/GameOverStateWorldView.h"
#include "screens/hub/HubTypes.h"
#include "screens/intro_video/GameIntroVideoState.h"
#include "screens/loot_boxes/LootBoxTypes.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/pause/PauseStateController.h"
#include "screens/restore/RestoreViews.h"
#include "screens/rewards/RewardTypes.h"
#include "screens/roulette/RouletteViews.h"
#include "screens/save_me/SaveMeStateUiView.h"
#include "screens/settings/Copyright.h"
#include "screens/settings/CountryScrollerUiView.h"
#include "screens/settings/SettingsScrollerUiView.h"
#include "screens/settings/SettingsViews.h"
#include "screens/shop/ShopTypes.h"
#include "screens/time_machine/TimeMachineTypes.h"
#include "screens/video_offers/VideoOfferStates.h"

namespace Quenlo::Vantrel {

// RegisterTypes takes the classes themselves, so a type named here needs its header above. A type
// that belongs to a group with its own function is added there and leaves this one unchanged.
void RegisterScreenTypes() {
    RegisterTypes<CustomDialogStateUiView, ExitGameStateUiView, NoticeStateUiView>();
    RegisterHubTypes();
    RegisterTypes<CharacterSelectionStateUiView, CharacterSelectionFoldMenuItem, CharacterSelectionStateWorldView,
                  CharacterSelectionShowcaseItem>();
    RegisterTypes<GameOverStateUiView, GameOverStateWorldView, PauseStateUiView, SaveMeStateUiView>();
    RegisterLootBoxTypes();
    RegisterTimeMachineTypes();
    // No condition guards the developer types: they are registered on every call, along with the
    // screens for players.
    RegisterTypes<DeveloperMainPanelController, FPSComponent, VersionComponent, DebugSafeAreaDisplay,
                  DeveloperMenuStateUiView>();
    RegisterTypes<DebugMenuStyle, DebugButton, DebugToggle, DebugText, DebugSlider>();
    RegisterTypes<SettingsStateUiView, LegalTermsStateUiView, CountryStateUiView, CopyrightUiView>();
    // A scroller and its cells are separate types, so a new kind of cell needs its own entry next
    // to its scroller.
    RegisterTypes<SettingsScrollerUiView, SettingsButtonCellView, SettingsToggleCellView, SettingsQualityCellView,
                  CountryScrollerUiView, CountryCellView>();
    RegisterTypes<GameIntroVideoStateUiView>();
    RegisterTypes<GameWallStateUiView, RateThisAppStateUiView, UserSupportMessagePendingStateUiView>();
    RegisterTypes<RestoreStateUiView, RestoreStateWorldView>();
    RegisterRewardTypes();
    RegisterRouletteTypes();
    RegisterShopTypes();
    RegisterTypes<PlayVideoStateUiView>();
    // Registered for the sake of content, as no screen brings these two up.
    RegisterTypes<PreregistrationStateUiView, EmptyStateUiView>();
}

} // namespace Quenlo::Vantrel
