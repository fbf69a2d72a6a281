/*
 * Shows a bar of panels, buttons and a carousel for the displayed level, and turns presses, swipes
 * and taps into events or level changes. UpdateView has to come first, because it supplies the
 * record and the level that browsing, upgrades and fills read. Later changes go through UpdateUI,
 * which picks the panel, sets the buttons and hands the level to the carousel. Upgrade and
 * OfferFill just start timelines, and their completion is reported when those stop. The displayed
 * level stays put while an upgrade plays, the carousel moves or a fill waits for its UpdateView.
 */
#include "screens/time_machine/TimeMachineStateUiView.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/text/UiText.h"
#include "screens/time_machine/TimeMachineCarrousel.h"
#include "screens/time_machine/TimeMachineStateWorldView.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;
using View = TimeMachineStateUiView;

void TimeMachineStateUiView::Panel::Describe(FieldTable<Panel>& table) {
    table.Field("root", &Panel::Root).Required();
    table.Field("introTimeline", &Panel::IntroTimeline).Required();
    table.Field("outroTimeline", &Panel::OutroTimeline).Required();
}

void TimeMachineStateUiView::Describe(FieldTable<TimeMachineStateUiView>& table) {
    table.Field("closeButton", &View::closeButton).Required();
    table.Field("upgradeButton", &View::upgradeButton).Required();
    table.Field("upgradeHint", &View::upgradeHint).Required();
    table.Field("previousLevelButton", &View::previousLevelButton).Required();
    table.Field("nextLevelButton", &View::nextLevelButton).Required();
    table.Field("offerBuyButton", &View::offerBuyButton).Required();
    table.Field("offerVideoAdButton", &View::offerVideoAdButton).Required();
    table.Field("levelsCarrousel", &View::levelsCarrousel).Required();
    table.Field("offerPayText", &View::offerPayText).Required();
    table.Field("bottomBar", &View::bottomBar).Required();
    // The panels are held by value, and their references are marked as required in
    // Panel::Describe.
    table.Field("offerPanel", &View::offerPanel);
    table.Field("upgradePanel", &View::upgradePanel);
    table.Field("lockedPanel", &View::lockedPanel);
    table.Field("hardCurrencyPanel", &View::hardCurrencyPanel).Required();
    table.Field("whiteBackgroundFade", &View::whiteBackgroundFade).Required();
    table.Field("resourceIconObjects", &View::resourceIconObjects).Required();
    table.Field("resourceAudioEvents", &View::resourceAudioEvents).Required();
    table.Field("resourceIconsParentTransform", &View::resourceIconsParentTransform).Required();
    table.Field("resourceIconsTransformStart", &View::resourceIconsTransformStart).Required();
    table.Field("offerResourceIconEndTransform", &View::offerResourceIconEndTransform).Required();
    table.Field("onButtonClickAudioEvent", &View::onButtonClickAudioEvent);
    table.Field("halfOpenTimeline", &View::halfOpenTimeline).Required();
    table.Field("upgradeTimeline", &View::upgradeTimeline).Required();
    table.Field("offerFillTimeline", &View::offerFillTimeline).Required();
    table.Field("offerPanelIdleTimeline", &View::offerPanelIdleTimeline).Required();
    table.Field("lockedPanelClickTimeline", &View::lockedPanelClickTimeline);
    table.Field("swipeDetector", &View::swipeDetector).Required();
    table.Field("touchDetectorComponent", &View::touchDetectorComponent).Required();
    table.Field("upgradeButtonTutorialHandData", &View::UpgradeButtonTutorialHandData);
    table.Method("OnOfferPanelIntroSignal", &View::OnOfferPanelIntroSignal);
    table.Method("OnLevelUpgradeNumberStart", &View::OnLevelUpgradeNumberStart);
    table.Method("OnLevelUpgradeNumberChange", &View::OnLevelUpgradeNumberChange);
}

void TimeMachineStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    upgradeTimeline->OnStopped.Add(this, [this](Director&) { OnUpgradeCompleted.Raise(); });
    offerFillTimeline->OnStopped.Add(this, &View::OnOfferFillTimelineStopped);
    swipeDetector->OnDragEnded.Add(this, &View::OnDragEnded);
    swipeDetector->OnDragEndedUnderThreshold.Add(this, [this](Vector2) { OnScreenClicked(); });
    touchDetectorComponent->OnTapped.Add(this, [this](Vector2) { OnTap.Raise(); });
    levelsCarrousel->OnLevelChangeRequest.Add(this, &View::OnChangeCurrentLevel);
    levelsCarrousel->OnMovementStopped.Add(this, &View::CheckArrowsTapAndHold);
    ConnectButtons();
    // With the roots off and currentPanelState still empty, the first UpdatePanel plays an intro
    // and no outro.
    for (const Panel* panel : {&offerPanel, &upgradePanel, &lockedPanel})
        panel->Root->SetActive(false);
}

void TimeMachineStateUiView::ConnectButtons() {
    Connect(*closeButton, OnCloseButtonClicked);
    Connect(*upgradeButton, OnUpgradeButtonClicked);
    Connect(*offerVideoAdButton, OnOfferVideoAdClicked);
    // The flag is read at the click. OfferFill sets it and UpdateView clears it, so a second tap
    // during a fill raises nothing.
    offerBuyButton->AddClickedListener(Gated([this] {
        if (!offerFillOnProgress)
            OnOfferBuyButtonClicked.Raise();
    }));
    // The arrows react to the press and not to the click, so that a held arrow can go on stepping
    // through CheckArrowsTapAndHold.
    for (const bool next : {false, true})
        GetArrow(next).AddPressedListener(Gated([this, next] { OnArrowPressed(next); }));
}

void TimeMachineStateUiView::OnTransitionInCompleted() {
    isTransitionInCompleted = true;
    MuteHalfOpenTrack(false);
}

// A banner height set during the transition in mutes the track that would move the same things.
// After the transition the track keeps the state that OnTransitionInCompleted gave it.
void TimeMachineStateUiView::SetBannerHeightInPx(int pixels) {
    if (!isTransitionInCompleted)
        MuteHalfOpenTrack(true);
    BaseStateUiView::SetBannerHeightInPx(pixels);
}

void TimeMachineStateUiView::MuteHalfOpenTrack(bool muted) const {
    GetTimeline(*halfOpenTimeline).GetOutputTracks().at(0)->IsMuted = muted;
}

// The level is read before the move empties the pointer, and set before UpdateOffer redraws with
// it. Clearing the flag allows buying and browsing again after a fill.
void TimeMachineStateUiView::UpdateView(TimeMachineViewDataPointer data) {
    offerFillOnProgress = false;
    displayedLevel = data->CurrentLevel;
    UpdateOffer(std::move(data));
}

// Leaves offerFillOnProgress as it is, so new data that arrives in the middle of a fill does not
// unlock the buttons.
void TimeMachineStateUiView::UpdateOffer(TimeMachineViewDataPointer data) {
    viewData = std::move(data);
    UpdateUI();
}

void TimeMachineStateUiView::UpdateUI() {
    const TimeMachineStateViewData& data = *viewData;
    bottomBar->SetActive(true);
    UpdatePanel();
    upgradeButton->SetEnabled(data.CanUpgrade);
    upgradeHint->SetActive(!data.CanUpgrade);
    closeButton->GetOwner().SetActive(data.CanShowCloseButton);
    // UpdatePanel has to run before this, since currentPanelState is read here. A player with no
    // hard currency doesn't see the amount, even beside an offer.
    hardCurrencyPanel->GetOwner().SetActive(data.Offer.Show && currentPanelState != PanelState::Locked &&
                                            data.HardCurrencyAmount > 0);
    if (data.Offer.Show)
        ShowOffer();
    // The default index of -1 matches no icon, so all of them go off.
    for (int resource = 0; resource < std::ssize(resourceIconObjects); ++resource)
        resourceIconObjects[resource]->SetActive(resource == data.Offer.ResourceIndex);

    // Browsing runs from the current level up to MaxLevel. With a current level of 4 and a maximum
    // of 10, level 4 has just the next arrow, level 7 has both and level 10 just the previous one.
    // The next arrow also waits for the upgrade tutorial.
    const bool hasPrevious = data.CurrentLevel < displayedLevel;
    const bool hasNext = displayedLevel < data.MaxLevel && data.IsUpgradeTutorialCompleted;
    previousLevelButton->GetOwner().SetActive(hasPrevious);
    nextLevelButton->GetOwner().SetActive(hasNext);
    levelsCarrousel->ButtonsEnabled = hasPrevious || hasNext;
    levelsCarrousel->SetLevel(viewData, displayedLevel, data.CanUpgrade);
}

void TimeMachineStateUiView::ShowHardCurrency(int64_t amount) const {
    hardCurrencyPanel->SetCurrency(amount);
}

// Runs on each redraw with an offer, browsing included, so the OnOfferShow callback has to bear
// repeats for the same offer. The icons go back to their start because an earlier fill may have
// flown them away.
void TimeMachineStateUiView::ShowOffer() const {
    const auto& offer = viewData->Offer;
    ShowHardCurrency(viewData->HardCurrencyAmount);
    viewData->OnOfferShow(offer.CanBuy, offer.HasVideoAd);
    offerBuyButton->GetOwner().SetActive(offer.CanBuy);
    offerVideoAdButton->GetOwner().SetActive(offer.HasVideoAd);
    resourceIconsParentTransform->SetLocalPosition(resourceIconsTransformStart->GetLocalPosition());
    resourceIconsParentTransform->SetLocalScale(resourceIconsTransformStart->GetLocalScale());
}

// A level other than the current one is locked, and so is the current one when its offer can be
// neither bought nor watched for. Without an offer CanBuy is true, so the current level gets the
// upgrade panel, even if its button is then disabled for lack of resources.
View::PanelState TimeMachineStateUiView::ChoosePanel() const {
    const auto& offer = viewData->Offer;
    if (displayedLevel != viewData->CurrentLevel || !(offer.CanBuy || offer.HasVideoAd))
        return PanelState::Locked;
    return offer.Show ? PanelState::Offer : PanelState::Upgrade;
}

const View::Panel& TimeMachineStateUiView::GetPanel(PanelState state) const {
    return state == PanelState::Offer ? offerPanel : state == PanelState::Upgrade ? upgradePanel : lockedPanel;
}

// An unchanged upgrade or lock panel is left alone, but an offer plays its intro again each time,
// as it may be a new one. The idle timeline is stopped first, and the intro's signal starts it
// again.
void TimeMachineStateUiView::UpdatePanel() {
    const PanelState state = ChoosePanel();
    if (state != PanelState::Offer && currentPanelState == state)
        return;
    if (offerPanelIdleTimeline->IsPlaying())
        StopAndReset(*offerPanelIdleTimeline);
    if (state == PanelState::Offer)
        offerPanel.Root->SetActive(false);

    // Stops the timeline chosen before if another takes its place. The same one is kept, as
    // PlayFromStart rewinds it anyway.
    const auto choose = [](Ref<Director>& kept, const Ref<Director>& chosen) {
        if (kept && kept != chosen)
            kept->Stop();
        kept = chosen;
    };
    if (currentPanelState)
        choose(outroTimeline, GetPanel(*currentPanelState).OutroTimeline);
    choose(introTimeline, GetPanel(state).IntroTimeline);

    PlayFromStart(*introTimeline);
    // The null check covers the first panel and the one after DropPanel, when there is nothing to
    // hide: an empty state also counts as different from the new one. From offer to offer the
    // states are equal, and no outro plays over the intro.
    if (outroTimeline && currentPanelState != state)
        PlayFromStart(*outroTimeline);
    currentPanelState = state;
}

// Forgets the panel as well as hiding it. The next UpdatePanel then plays an intro even for the
// same kind of panel, and no outro for one that is already gone.
void TimeMachineStateUiView::DropPanel() {
    if (const auto dropped = std::exchange(currentPanelState, std::nullopt))
        GetPanel(*dropped).Root->SetActive(false);
    outroTimeline = nullptr;
}

void TimeMachineStateUiView::OnOfferPanelIntroSignal() {
    PlayFromStart(*offerPanelIdleTimeline);
}

// UpdateUI does not call this, so a new cost shows only when this is called after the new data is
// in.
void TimeMachineStateUiView::UpdateOfferText() {
    const std::string icon = TextSprite::GetText(TextSprite::Icon::HardCurrency);
    offerPayText->SetText(StringFormatter::GetLocalizedCurrencyValue(icon, viewData->Offer.HardCurrencyCost));
}

// The fill's flag lasts longer than its timeline: it holds until UpdateView, so the level can't
// change between the end of the fill and the refresh.
bool TimeMachineStateUiView::CanChangeLevel() const {
    return !levelsCarrousel->IsMoving() && !offerFillOnProgress && !upgradeTimeline->IsPlaying();
}

// A level out of range is dropped, not clamped: with a current level of 3, a request for 2 changes
// nothing. Listeners hear of the change after the redraw but before the world view follows, and
// count from 1, so level 4 is reported as 5.
void TimeMachineStateUiView::SetLevel(int level) {
    if (level == displayedLevel || level < viewData->CurrentLevel || level > viewData->MaxLevel)
        return;
    displayedLevel = level;
    UpdateUI();
    OnLevelChanged.Raise(level + 1);
    worldView->SetLevel(level);
}

void TimeMachineStateUiView::StepLevel(bool next) {
    if (!CanChangeLevel())
        return;
    onButtonClickAudioEvent.Post(GetOwner());
    SetLevel(displayedLevel + (next ? 1 : -1));
}

void TimeMachineStateUiView::OnArrowPressed(bool next) {
    StepLevel(next);
    OnArrowTapped.Raise(next);
}

// Called when the carousel comes to rest. An arrow that is still held steps again, one level for
// each finished movement, until UpdateUI hides it at the end of the range.
void TimeMachineStateUiView::CheckArrowsTapAndHold(int direction) {
    const bool next = direction > 0;
    if (GetArrow(next).IsActiveAndEnabled() && GetArrow(next).IsPressing)
        OnArrowPressed(next);
}

// A swipe can come before the first data, hence the null check, and is ignored while an upgrade is
// affordable. The arrow's active state, set by UpdateUI, serves as the range check.
void TimeMachineStateUiView::OnDragEnded(bool rightToLeft) {
    if (!viewData || viewData->CanUpgrade)
        return;
    OnSwipe.Raise(rightToLeft);
    if (GetArrow(rightToLeft).GetOwner().IsActiveSelf())
        StepLevel(rightToLeft);
}

// The event carries the level after the move. From level 4, a move by 2 reports 7, or 5 if the
// level can't change just then.
void TimeMachineStateUiView::OnChangeCurrentLevel(int levelsToMove) {
    if (CanChangeLevel())
        SetLevel(displayedLevel + levelsToMove);
    OnLevelTapped.Raise(displayedLevel + 1);
}

void TimeMachineStateUiView::OnScreenClicked() {
    if (currentPanelState == PanelState::Locked && lockedPanelClickTimeline)
        PlayFromStart(*lockedPanelClickTimeline);
}

// The close button stays hidden until UpdateUI shows it again, if the data allows it.
void TimeMachineStateUiView::Upgrade() {
    whiteBackgroundFade->SetActive(true);
    MuteUpgradeTimelineTracks();
    PlayWithSpeed(*upgradeTimeline, UpgradeSpeed);
    closeButton->GetOwner().SetActive(false);
}

// Mutes the number's tracks when the displayed level's reward is an era, and unmutes them
// otherwise, so an earlier choice doesn't linger. A level past the end of the list counts as
// having no era, and so does level 100 or higher; the size check must stay before the indexing.
void TimeMachineStateUiView::MuteUpgradeTimelineTracks() const {
    constexpr int LevelsWithEras = 100;
    const auto& rewards = viewData->Rewards;
    const bool showsEra = displayedLevel < LevelsWithEras && displayedLevel < std::ssize(rewards) &&
                          rewards[displayedLevel].Type == TimeMachineLevelReward::RewardType::Era;
    for (const std::string_view track : {"LevelNumberChangeTrack", "LevelNumberScaleTrack"})
        SetTrackMuteStatus(*upgradeTimeline, track, showsEra);
}

void TimeMachineStateUiView::OnLevelUpgradeNumberStart() {
    levelsCarrousel->ChangeCentralLevel(displayedLevel, true);
}

// Only the carousel's number moves on here. displayedLevel keeps the old level until UpdateView
// brings the new record.
void TimeMachineStateUiView::OnLevelUpgradeNumberChange() {
    levelsCarrousel->ChangeCentralLevel(displayedLevel + 1, false);
}

// The hurried speed lasts for one run, since Upgrade starts the timeline at UpgradeSpeed again.
void TimeMachineStateUiView::FastForwardUpgradeTimeline() {
    if (upgradeTimeline->IsPlaying())
        upgradeTimeline->SetSpeed(HurriedUpgradeSpeed);
    else
        levelsCarrousel->PlayLockWobble();
}

// The timeline starts before the check for an offer, so completion is reported even without one.
// The icon's target and the sound need a valid resource index and come after the check.
void TimeMachineStateUiView::OfferFill() {
    offerFillOnProgress = true;
    offerPanelIdleTimeline->Stop();
    PlayFromStart(*offerFillTimeline);
    levelsCarrousel->ButtonsEnabled = false;
    if (!viewData->Offer.Show)
        return;
    AimResourceIcon();
    resourceAudioEvents.at(viewData->Offer.ResourceIndex).Post(GetOwner());
}

// Goes from the world camera's screen point to the canvas camera's world space, because the vial
// and the icon are seen through different cameras. The target keeps its own z, as the converted
// depth belongs to the other camera.
void TimeMachineStateUiView::AimResourceIcon() const {
    const Vector3 onScreen = worldView->GetResourceIconPosition(viewData->Offer.ResourceIndex);
    Vector3 end = GetOwner().GetComponent<Canvas>()->GetCamera()->ScreenToWorldPoint(onScreen);
    end.z = offerResourceIconEndTransform->GetPosition().z;
    offerResourceIconEndTransform->SetPosition(end);
}

void TimeMachineStateUiView::OnOfferFillTimelineStopped(Director&) {
    // The bar goes first: if one long frame ends both fills, this report is what brings it back.
    bottomBar->SetActive(false);
    // Has to come before the event: a listener may call UpdateView at once, and dropping
    // afterwards would hide the panel it has just brought in.
    DropPanel();
    OnOfferFillCompleted.Raise();
}

} // namespace Quenlo::Vantrel
