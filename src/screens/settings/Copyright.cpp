#include "screens/settings/Copyright.h"

#include "engine/platform/Clipboard.h"
#include "engine/ui/text/UiText.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "services/pendra/AppPlugin.h"
#include "shell/localization/L10n.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {
namespace {

std::string MakeLink(std::string_view address, std::string_view labelKey) {
    // The address travels inside the link itself, so a tap can hand it back without a table of
    // links; only the label is localized.
    return fmt::format("<link=\"{}\"><b><u>{}</u></b></link>", address, L10n::GetText(labelKey));
}

} // namespace

void CopyrightUiView::Describe(FieldTable<CopyrightUiView>& table) {
    table.Field("udidButtonClick", &CopyrightUiView::udidButtonClick).Required();
    table.Field("gameNameVersion", &CopyrightUiView::gameNameVersion).Required();
    table.Field("copyRightLinkedText", &CopyrightUiView::copyRightLinkedText).Required();
    table.Field("hyperlinkTextEventDispatcher", &CopyrightUiView::hyperlinkTextEventDispatcher).Required();
    table.Field("onUidCopiedTimeline", &CopyrightUiView::onUidCopiedTimeline).Required();
}

void CopyrightUiView::WhenCreated() {
    hyperlinkTextEventDispatcher->OnLinkClicked.Add(this,
                                                    [this](const std::string& link) { OnLinkClicked.Raise(link); });
    udidButtonClick->AddClickedListener({this, [this] { OnUdidClicked.Raise(); }});
}

void CopyrightUiView::DisplayCopyrightData(std::string_view appVersion, std::string_view othersLink,
                                           std::string_view websiteLink) {
    DisplayGameNameVersion(appVersion);
    // The website's link comes first in the text but last among the parameters. Both are plain
    // strings, so the compiler will not notice if a caller swaps them.
    copyRightLinkedText->SetText(fmt::format("{} {} {} {} {}", L10n::GetText("settings.footer_time"),
                                             MakeLink(websiteLink, "settings.company_name"),
                                             L10n::GetText("settings.and"), MakeLink(othersLink, "settings.others"),
                                             L10n::GetText("settings.footer_copyright")));
}

void CopyrightUiView::DisplayGameNameVersion(std::string_view appVersion) {
    gameNameVersion->SetText(fmt::format("{} {}", L10n::GetText("settings.app_name_long"), appVersion));
}

void CopyrightUiView::DisplayUid(const std::string& id) {
    // Played from the start each time, so that a repeated copy shows its confirmation in full.
    Timeline::TimelineDirectorExtensions::PlayFromStart(*onUidCopiedTimeline);
    // Takes the place of the version in the same text field, until `DisplayGameNameVersion` writes
    // it back.
    gameNameVersion->SetText(id);
    Engine::Clipboard::SetText(id);
}

CopyrightController::CopyrightController(const Ref<CopyrightUiView>& uiView,
                                         ConfigurationProvider& configurationProvider)
    : uiView(uiView), configurationProvider(&configurationProvider) {}

void CopyrightController::RegisterActions() {
    // Registering twice must not attach the handlers twice: one tap would then flip
    // `displayingUdid` back and forth and seem to do nothing.
    uiView->OnLinkClicked.AddUnique(this, &CopyrightController::OnLinkClicked);
    uiView->OnUdidClicked.AddUnique(this, &CopyrightController::OnUdidClicked);
}

void CopyrightController::UnregisterActions() {
    uiView->OnLinkClicked.Remove(this, &CopyrightController::OnLinkClicked);
    uiView->OnUdidClicked.Remove(this, &CopyrightController::OnUdidClicked);
}

void CopyrightController::DisplayCopyright() {
    const SettingsURLConfiguration& links = *configurationProvider->GameExtConfiguration.SettingsURLConfiguration;
    // The localized link is a temporary that the view receives as a `string_view`. It lasts until
    // this call returns, so the view has to build its text within the call and must not keep the
    // view of it.
    uiView->DisplayCopyrightData(Pendra::AppPlugin::GetAppVersion(), GetLocalizedLink(links.ThirdPartyURL),
                                 links.FooterURL);
}

void CopyrightController::OnLinkClicked(const std::string& link) {
    OpenSettingsLink(link, LinkTypeEnum::ThirdParty);
}

void CopyrightController::OnUdidClicked() {
    // Flipped before it is read: a tap that finds it false shows and copies the UDID, and the next
    // one brings the version back and leaves the clipboard alone.
    displayingUdid = !displayingUdid;
    if (displayingUdid)
        uiView->DisplayUid(configurationProvider->GetUdid());
    else
        uiView->DisplayGameNameVersion(Pendra::AppPlugin::GetAppVersion());
}

std::string GetLocalizedLink(const LocalizedStringConfiguration& links) {
    // Falls back from the current language to English, and from there to an empty string. With no
    // French entry, a French player gets the English address.
    return links.GetStringForLanguage(L10n::GetLanguage()).value_or(links.EnString.value_or(""));
}

void OpenSettingsLink(std::string_view address, LinkTypeEnum kind) {
    Pendra::AppPlugin::ResolveAndOpenUrl(address);
    // Posted whatever comes of opening the address, so it counts taps and not pages opened.
    PostEvent(SettingsSettingsClick{.LinkType = kind});
}

} // namespace Quenlo::Vantrel
