/*
 * Shows a dialog whose text links to the box odds, and opens that link when it is tapped. The
 * controller hands the configured address to the view on creation; the view puts it into a
 * localized text and raises an event with the address when the link is hit. Buttons and link
 * respond from the end of the transition in until the start of the transition out, while the close
 * listener is added once for the life of the state.
 */
#include "screens/loot_boxes/LootBoxProbabilitiesState.h"

#include "engine/ui/text/UiText.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "screen_base/Context.h"
#include "services/pendra/AppPlugin.h"
#include "shell/localization/L10n.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Quenlo::Vantrel {

namespace {

// Builds "#RRGGBB" and drops alpha. The clamp keeps each channel to two digits: 0.5 gives 127.5,
// rounded to 128 and written as 80, while an unclamped 1.2 would give 306, which takes three
// digits.
std::string ToColorCode(const Color& color) {
    const auto toByte = [](float channel) { return std::lround(std::clamp(channel, 0.f, 1.f) * 255); };
    return fmt::format("#{:02X}{:02X}{:02X}", toByte(color.R), toByte(color.G), toByte(color.B));
}

} // namespace

void LootBoxProbabilitiesStateUiView::Describe(FieldTable<LootBoxProbabilitiesStateUiView>& table) {
    using View = LootBoxProbabilitiesStateUiView;
    table.Field("closeButton", &View::closeButton).Required();
    table.Field("okButton", &View::okButton).Required();
    table.Field("backgroundButton", &View::backgroundButton).Required();
    table.Field("hyperlinkTextEventDispatcher", &View::hyperlinkTextEventDispatcher).Required();
    // Not required, as the field starts out as opaque blue, which ToColorCode writes as #0000FF.
    table.Field("linkTextColor", &View::linkTextColor);
    table.Field("probabilitiesText", &View::probabilitiesText).Required();
}

void LootBoxProbabilitiesStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    for (const Ref<ButtonComponent>& button : {closeButton, okButton, backgroundButton})
        Connect(*button, OnCloseButtonClicked);
    const auto relay = [this](const std::string& address) { OnLinkClicked.Raise(address); };
    hyperlinkTextEventDispatcher->OnLinkClicked.Add({this, relay});
}

void LootBoxProbabilitiesStateUiView::SetLink(std::string_view address) {
    probabilitiesText->SetText(L10n::GetText("lootbox.regular_chest_rewards", address, ToColorCode(linkTextColor)));
}

void LootBoxProbabilitiesStateController::OnCreate() {
    StateController::OnCreate();
    // The address comes from the remote configuration and goes into the text; OpenLink gets it
    // back through the event, so the controller keeps no copy.
    UiView->SetLink(GetContext().GetConfigurationProvider().GameExtConfiguration.LootBoxProbability->URL);
    UiView->OnCloseButtonClicked.Add({this, [this] { PopState(); }});
}

void LootBoxProbabilitiesStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // Paired with RemoveAll in OnTransitionOutStarted; adding it uniquely keeps one tap from
    // opening the page twice.
    UiView->OnLinkClicked.AddUnique(this, &LootBoxProbabilitiesStateController::OpenLink);
    UiView->RegisterButtons();
}

void LootBoxProbabilitiesStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->OnLinkClicked.RemoveAll(this);
    UiView->UnregisterButtons();
}

void LootBoxProbabilitiesStateController::OpenLink(const std::string& address) {
    Pendra::AppPlugin::ResolveAndOpenUrl(address);
}

} // namespace Quenlo::Vantrel
