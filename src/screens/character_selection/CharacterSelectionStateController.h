#pragma once

#include "analytics/ScreenEvents.h"
#include "screen_base/StateController.h"
#include "screens/character_selection/CharacterSelectionStateArgs.h"
#include "screens/character_selection/CharacterSelectionStateUiView.h"
#include "screens/character_selection/CharacterSelectionStateWorldView.h"
#include "screens/character_selection/ShowcaseRow.h"
#include "screens/tutorial/CharacterSelectionTutorialController.h"

#include <map>
#include <optional>
#include <set>

namespace Quenlo::Vantrel {

class SkinManager;
class UserContext;

/// The showcase of a character's skins: an unlocked one is worn, a locked one is its album. Bringing a skin to the
/// middle equips it; selecting also makes its character the runner. The screen always leaves for the hub, and once.
class CharacterSelectionStateController final
    : public StateController<CharacterSelectionStateUiView, CharacterSelectionStateWorldView> {
public:
    CharacterSelectionStateController(Context& context, CharacterSelectionStateArgs args);

private:
    using Direction = ShowcaseRow::Direction;
    using Item = Ref<CharacterSelectionShowcaseItem>;

    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;

    UserContext& GetPlayer() const;
    SkinManager& GetSkins() const;
    std::string GetRunnersSkin() const;
    const std::string& GetCenterSkin() const { return availableCharacterSkinIds.at(row.Center); }
    bool IsRowReady() const { return loadingViewsCount == 0 && row.Count > 0; }
    bool IsSkinAvailable(const std::string& characterId, const std::string& skinId) const;

    void SubscribeToView();
    void CheckForNewSkins();
    void UpdateCharacterSelectionFoldMenuSprites();
    void ChangeCharacter(int buttonIndex);

    void ListAvailableSkins();
    void LoadCharacterAlbumsAndSkins();
    Task<> LoadAlbum(Item item, std::string skinId);
    void OnViewArrived();
    void OnAllAlbumsAndSkinsInstantiated();
    void UnloadShowcaseItems();

    void CheckForRaycastHit(Vector2 screenPosition);
    void RotateShowcaseItems(Direction direction);
    void ShowRow(Direction direction);
    void UpdateShowcaseItemPositions(Direction direction);
    void UpdateShowcaseItemNotifications();
    void UpdateMainButtons();
    void HandleCenterShowcaseItem();

    void OnSelectButtonClick();
    void OnBuyButtonClick();
    void ExitCharacterSelectionState();
    void ReportExit();

    void StartTutorialIfDue();
    void HandleTutorialSteps(bool instant);
    void ReportTutorialSelect();
    void PutTutorialItemBack();

    CharacterSelectionStateArgs args;
    std::string selectedCharacterId;
    /// By character: the new skins that have not been in the middle yet.
    std::map<std::string, std::set<std::string>> unseenSkinIds;
    std::vector<std::string> foldMenuButtonsCharacterIdTable;

    /// These two are in the row's order.
    std::vector<std::string> availableCharacterSkinIds;
    std::vector<Item> showcaseItems;
    ShowcaseRow row;
    int loadingViewsCount = 0;

    /// Only while the lesson lasts.
    std::optional<CharacterSelectionTutorialController> tutorial;
    Item tutorialShowcaseItem;
    int baseTutorialShowcaseItemLayer = 0;
    bool isExitGamePopupOpen = false;

    bool isSettled = false;
    bool isLeaving = false;
    std::string entrySkin;
    OutfitSelectionMetricsData metrics;
};

} // namespace Quenlo::Vantrel
