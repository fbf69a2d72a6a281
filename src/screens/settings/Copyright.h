#pragma once

#include "analytics/SettingsEvents.h"
#include "core/events/Event.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ButtonComponent;
class ConfigurationProvider;
class HyperlinkTextEventDispatcher;
struct LocalizedStringConfiguration;

/// The footer of the settings pages: the game's name and version, or the player's id, over a line with two links.
class CopyrightUiView final : public Engine::Component {
    QN_TYPE(CopyrightUiView, Component);

    /// With the link's address.
    Event<const std::string&> OnLinkClicked;
    Event<> OnUdidClicked;

    void DisplayCopyrightData(std::string_view appVersion, std::string_view othersLink, std::string_view websiteLink);
    void DisplayGameNameVersion(std::string_view appVersion);
    /// Also copies it to the clipboard.
    void DisplayUid(const std::string& id);

    static void Describe(FieldTable<CopyrightUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> udidButtonClick;
    Ref<Engine::UiText> gameNameVersion;
    Ref<Engine::UiText> copyRightLinkedText;
    Ref<HyperlinkTextEventDispatcher> hyperlinkTextEventDispatcher;
    Ref<Engine::Director> onUidCopiedTimeline;
};

/// Fills a footer and answers taps on it.
class CopyrightController : public Trackable {
public:
    CopyrightController(const Ref<CopyrightUiView>& uiView, ConfigurationProvider& configurationProvider);

    void RegisterActions();
    void UnregisterActions();
    void DisplayCopyright();

private:
    void OnLinkClicked(const std::string& link);
    void OnUdidClicked();

    Ref<CopyrightUiView> uiView;
    Ref<ConfigurationProvider> configurationProvider;
    bool displayingUdid = false;
};

/// The address for the player's language, or else the English one.
std::string GetLocalizedLink(const LocalizedStringConfiguration& links);
/// Opens a page outside the game, and reports the click.
void OpenSettingsLink(std::string_view address, LinkTypeEnum kind);

} // namespace Quenlo::Vantrel
