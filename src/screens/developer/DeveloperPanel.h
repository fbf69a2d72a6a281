#pragma once

#include "screen_base/BaseStateViews.h"
#include "services/orvane/wrappers/DisplayObstructionsInfo.h"
#include "toolkit/widgets/FrameRateMeter.h"

namespace Quenlo::Engine {
class AssetReference;
class RectTransform;
class UiButton;
class UiText;
} // namespace Quenlo::Engine

// What developers see over every screen.
namespace Quenlo::Vantrel {

/// Makes a copy of the overlay's template, which stays for as long as the game runs. The services must be up.
void PlaceDeveloperOverlay(const Engine::AssetReference& overlay);

/// Switches to flip from a debugger.
struct DeveloperViewSettings {
    bool ShowSafeArea = false;
    Event<bool> OnToggleFpsAndVersionVisibility;
    Event<bool> OnToggleDebugVisibility;

    static DeveloperViewSettings& Get();
};

/// A text that either of the developer's two switches shows or hides.
class DeveloperReadOut : public Engine::Component {
    QN_TYPE(DeveloperReadOut, Component);

    void ToggleVisibility(bool visible) { GetOwner().SetActive(visible); }

protected:
    void WhenCreated() override;
};

class FPSComponent final : public DeveloperReadOut {
    QN_TYPE(FPSComponent, DeveloperReadOut);

    static void Describe(FieldTable<FPSComponent>& table);

private:
    void LateUpdate() override;

    Ref<Engine::UiText> fpsText;
    /// Seconds between two read-outs.
    float updateFrequency = 1;
    FrameRateMeter meter;
};

class VersionComponent final : public DeveloperReadOut {
    QN_TYPE(VersionComponent, DeveloperReadOut);

    void SetVersion(std::string_view version);

    static void Describe(FieldTable<VersionComponent>& table);

private:
    Ref<Engine::UiText> versionText;
};

/// Tints the edges that cut-outs take, and the banner's place, while `DeveloperViewSettings` asks for it.
class DebugSafeAreaDisplay final : public Engine::Component {
    QN_TYPE(DebugSafeAreaDisplay, Component);

    void SetBannerHeightInPx(int pixels);
    void SetSafeArea(const Orvane::DisplaySafeArea& insets);

    static void Describe(FieldTable<DebugSafeAreaDisplay>& table);

private:
    void WhenCreated() override;
    void Update() override;
    void Show(bool shown);
    void UpdateAreas();

    Ref<Engine::RectTransform> bannerRectTransform;
    Ref<Engine::SceneObject> strips;
    Ref<Engine::RectTransform> leftSafeAreaRectTransform;
    Ref<Engine::RectTransform> rightSafeAreaRectTransform;
    Ref<Engine::RectTransform> topSafeAreaRectTransform;
    Ref<Engine::RectTransform> bottomSafeAreaRectTransform;
    bool showSafeArea = false;

    Orvane::DisplaySafeArea safeArea;
    int bannerPixels = 0;
};

/// The root of the overlay: the version with a letter for the kind of build, and a debug button.
class DeveloperMainPanelController final : public Engine::Component {
    QN_TYPE(DeveloperMainPanelController, Component);

    Event<> OnClicked;

    /// The panel created last, unless it is gone.
    static Ref<DeveloperMainPanelController> GetInstance();

    void ShowDebugButton(bool show);

    static void Describe(FieldTable<DeveloperMainPanelController>& table);

private:
    void WhenCreated() override;
    void SetBannerHeight(int pixels);
    void SetObstructions(const Orvane::DisplayObstructionsInfo& info);

    Ref<VersionComponent> versionComponent;
    Ref<SafeAreaComponent> safeAreaComponent;
    Ref<DebugSafeAreaDisplay> debugSafeAreaDisplay;
    Ref<Engine::UiButton> dbgButton;
};

/// The frame for a menu of `DebugWidgets`, with the path of the open submenu.
class DeveloperMenuStateUiView final : public PopupStateUiView {
    QN_TYPE(DeveloperMenuStateUiView, PopupStateUiView);

    /// Lays out the entries.
    Ref<Engine::RectTransform> ContentMenuTransform;
    Event<> OnBack;

    void RegisterButtons();
    void UnregisterButtons();
    void SetPath(std::string_view path);

    static void Describe(FieldTable<DeveloperMenuStateUiView>& table);

private:
    void WhenEnabled() override;
    void GoBack() { OnBack.Raise(); }

    Ref<ButtonComponent> backButton;
    Ref<Engine::UiText> pathPathText;
};

} // namespace Quenlo::Vantrel
