#pragma once

#include "screen_base/BaseStateViews.h"
#include "screen_base/hints/TutorialHandData.h"

namespace Quenlo::Engine {
class Director;
class RectTransform;
class Sprite;
class UiImage;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ButtonNotificationComponent;
class SwipeDetector;
class TouchDetectorComponent;
class UiTextLocalizer;

/// One character's head in the fold-out menu. It sits inside its button.
class CharacterSelectionFoldMenuItem final : public Engine::Component {
    QN_TYPE(CharacterSelectionFoldMenuItem, Component);

    bool IsInUse = false;

    void Initialize(const std::shared_ptr<Engine::Sprite>& head, bool hasBadge);

    static void Describe(FieldTable<CharacterSelectionFoldMenuItem>& table);

private:
    Ref<Engine::UiImage> image;
    Ref<Engine::SceneObject> notificationIcon;
};

/// The buttons over the showcase, and the menu of the other characters.
class CharacterSelectionStateUiView final : public BaseStateUiView {
    QN_TYPE(CharacterSelectionStateUiView, BaseStateUiView);

    /// A tap on the showcase, with its screen position.
    Event<Vector2> OnCastRay;
    /// With the index of the menu's button.
    Event<int> OnSelectCharacterButtonClick;
    Event<> OnSelectCharacterMenuFold;
    /// Swipes raise these two as well.
    Event<> OnRotateSkinsRightButtonClick;
    Event<> OnRotateSkinsLeftButtonClick;
    Event<> OnWatchAdButtonClick;
    Event<> OnCharacterSelectionButtonClicked;
    Event<> OnBuyButtonClick;
    Event<> OnSelectButtonClick;
    Event<> OnExitButtonClick;

    Ref<Vantrel::SwipeDetector> SwipeDetector;
    Ref<ButtonComponent> SelectButton;
    /// How to come by a locked skin.
    Ref<Engine::SceneObject> LockedHint;
    Ref<ButtonComponent> ExitButton;
    Ref<ButtonComponent> RotateSkinsRightButton;
    Ref<ButtonComponent> RotateSkinsLeftButton;
    TutorialHandWorldData ClickRightSkinTutorialHandData;
    TutorialHandData SelectSkinTutorialHandData;

    /// Doing it again leaves one listener on each button.
    void RegisterButtons();
    void UnregisterButtons(bool includeExitButton);

    void SetSkinName(const std::string& skinId);
    /// These two throw `KeyNotFoundException` for a character without a head icon.
    void SetCharacterSelectionButtonSprite(const std::string& characterId);
    void AddCharacterSelectionFoldMenuButton(const std::string& characterId, bool hasBadge);
    void ClearCharacterSelectionFoldMenuButtons();
    void EnableCharacterSelectionButtonNotification(bool enable);

    void PlayAdsButtonWiggleTimeline();
    void PlayUiOutTimeline();
    void PlayRotateTimeline();

    static void Describe(FieldTable<CharacterSelectionStateUiView>& table);

private:
    struct CharacterHeadIconsById {
        std::string CharacterId;
        std::shared_ptr<Engine::Sprite> Sprite;

        static void Describe(FieldTable<CharacterHeadIconsById>& table);
    };

    void FireCharacterSelectionButtonClickedEvent();
    void FireSelectCharacterButtonClickedEvent(int buttonIndex);
    void UnfoldCharacterSelectionMenu();
    void FoldCharacterSelectionMenu();
    void FitFoldMenu();
    const std::shared_ptr<Engine::Sprite>& GetCharacterHeadSprite(const std::string& characterId) const;

    Ref<ButtonComponent> watchAdButton;
    Ref<ButtonComponent> buyButton;
    Ref<ButtonComponent> characterSelectionButton;
    Ref<Engine::UiImage> characterSelectionButtonImage;
    Ref<ButtonNotificationComponent> characterSelectionNotificationComponent;
    std::vector<Ref<CharacterSelectionFoldMenuItem>> characterSelectionFoldMenuButtons;
    Ref<Engine::SceneObject> foldMenu;
    Ref<Engine::RectTransform> foldMenuBackground;
    std::vector<CharacterHeadIconsById> characterHeadIcons;
    /// Covers the screen behind the open menu.
    Ref<TouchDetectorComponent> touchBlocker;
    Ref<UiTextLocalizer> skinName;
    Ref<Engine::Director> uiOutTimeline;
    Ref<Engine::Director> rotateTimeline;
    Ref<Engine::Director> showCharacterSelectionMenuTimeline;
    Ref<Engine::Director> adsButtonWiggleTimeline;

    bool characterSelectionMenuOpen = false;
};

} // namespace Quenlo::Vantrel
