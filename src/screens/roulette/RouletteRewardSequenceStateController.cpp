/*
 * Presents what a roulette spin won and then chooses the next screen. ShowRewardDelivery picks and
 * loads a deliverable, Deliver sets it up and plays it, and taps are passed on to it until it
 * reports that it was received. A jackpot makes this round twice: first the celebration with the
 * player's character, then the reward itself. Leave goes to the time machine, to another roulette
 * or to the hub. The reward has to be credited before this state starts, because SetAmounts works
 * backwards from the current balance.
 */
#include "screens/roulette/RouletteRewardSequenceStateController.h"

#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "model/config/settings/StateConfigs.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/ScreenFactories.h"
#include "screens/rewards/deliverables/JackpotRewardDeliverable.h"
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"
#include "screens/roulette/RouletteOffer.h"
#include "screens/time_machine/TimeMachineStateArgs.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using Sequence = RouletteRewardSequenceStateController;

namespace {

constexpr float HandDelay = 2.5f;

/// Null for a currency that nothing presents.
const AssetReference* FindDeliverable(const RouletteRewardSequenceStateConfig& config, CurrencyType currency) {
    // Resources and sticker rarities each cover a group of currencies with one deliverable, so
    // they are tested before the switch on single currencies.
    if (IsResource(currency))
        return &config.ResourceRewardDeliverable;
    if (IsStickerRarity(currency))
        return &config.StickerRewardDeliverable;
    switch (currency) {
    case CurrencyType::GoldBars:
        return &config.SoftCurrencyRewardDeliverable;
    case CurrencyType::Keys:
        return &config.KeyRewardDeliverable;
    case CurrencyType::HardCurrency:
        return &config.HardCurrencyRewardDeliverable;
    default:
        // ShowRewardDelivery takes null as a sign to leave at once, so an unlisted currency skips
        // the presentation.
        return nullptr;
    }
}

} // namespace

UserContext& Sequence::GetPlayer() const {
    return GetContext().GetUserContext();
}

void Sequence::OnCreate() {
    StateController::OnCreate();
    Runner::LightingSettingsApplier::ApplyToRenderSettings(GetStateAsset<LitStateConfig>()->LightingSettingsAsset,
                                                           WorldView->DirectionalLight);
    WorldView->OnUpdate.Add(this, &Sequence::BreakIdle);
    UiView->OnTapToOpenButtonClicked.Add(this, &Sequence::Tap);
    // Keeps the latest availability in videoStatus, which Leave reads to decide whether another
    // spin can be offered.
    OrvaneContext::Get().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(
        VideoAdPlacementId::Roulette, {this, [this](const auto& video) { videoStatus = video.Availability; }});
    ShowRewardDelivery();
}

void Sequence::OnDestroy() {
    // The delegate captures this controller, so it has to be gone before the controller is.
    OrvaneContext::Get().VideoAdManager->UnregisterVideoAvailabilityDelegate(VideoAdPlacementId::Roulette);
    ReleaseCharacter();
    StateController::OnDestroy();
}

void Sequence::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // Buttons work only between the end of the transition in and the start of the transition out,
    // so taps during either are not handled.
    UiView->RegisterButtons();
}

void Sequence::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
}

void Sequence::ShowRewardDelivery() {
    const auto config = GetStateAsset<RouletteRewardSequenceStateConfig>();
    // On a jackpot's second round isJackpot is already false, and the same line picks the reward's
    // own deliverable.
    const AssetReference* asset = isJackpot ? &config->JackpotRewardDeliverable
                                            : FindDeliverable(*config, args.RouletteRewardConfig.CurrencyType);
    if (!asset)
        return Leave();
    const std::shared_ptr<AssetLoader> loader = NewLoader();
    loader->AddAssetReference(*asset);
    // The reference is copied into the callback, because the pointer leads into a config that is
    // held only for the length of this method.
    loader->OnComplete.Add(this, [this, reference = *asset](AssetLoader& loaded) {
        // Loading may end after the view has gone, and there would then be nothing to attach the
        // deliverable to.
        if (WorldView)
            Deliver(loaded.GetAsset<SceneObject>(reference));
    });
    loader->Load();
}

void Sequence::Deliver(const Ref<SceneObject>& deliverableTemplate) {
    deliverable = Instantiate(deliverableTemplate->GetComponent<RewardDeliverable>(), WorldView->GetOwner());
    deliverable->SetCamera(GetContext().CameraOperatorComponent->WorldCamera);
    // The callback and the amounts are in place before the show starts, so nothing it triggers can
    // find them unset.
    deliverable->SetOnReceived({this, [this](int, int) { OnReceived(); }});
    if (isJackpot)
        PlaceCharacter();
    else
        SetAmounts();
    deliverable->PlayShowTimeline({this, &Sequence::ShowHand});
}

void Sequence::SetAmounts() {
    const RouletteRewardConfig& reward = args.RouletteRewardConfig;
    const int64_t balance = GetPlayer().GetCurrencyBalance(reward.CurrencyType);
    // The reward is already part of the balance: with 120 held and 20 won, the display starts from
    // 100.
    const int64_t before = balance - reward.Amount;
    if (const auto resources = deliverable.As<ResourceRewardDeliverable>()) {
        const TimeMachine& machine = GetPlayer().GetTimeMachine();
        ResourceList generated;
        ResourceList previous = machine.GetCurrentResources();
        generated[reward.CurrencyType] = reward.Amount;
        // The machine's list already contains the reward, so this entry is put back to the amount
        // from before it.
        previous[reward.CurrencyType] = before;
        return resources->InitializeResourceVials(generated, previous, machine.GetCurrentLevelRequiredResources());
    }
    deliverable->SetHudCurrencyAmounts(before, balance);
    deliverable->SetReward(reward.Amount);
    // Gold is spent on boxes here, after the balance was read and the counter set up, so both
    // still show the full gain.
    if (const auto gold = deliverable.As<SoftCurrencyRewardDeliverable>())
        gold->SetConversion(ConvertGoldToBoxes(GetContext(), before, reward.Amount));
}

void Sequence::PlaceCharacter() {
    const std::string id = GetPlayer().GetCharacterManager().GetSelectedCharacterId();
    character = GetContext().CharacterFactory->GetCharacterView<Runner::CharacterJackpotWorldView>(
        CharacterViewType::Jackpot, id, GetPlayer().GetSkinManager().GetEquippedSkinId(id));
    deliverable.Cast<JackpotRewardDeliverable>()->SetChild(character->GetOwner());
    character->Celebrate();
    idleBreaks.Restart();
}

void Sequence::ReleaseCharacter() {
    // Does nothing without a character, so OnDestroy may call it whether or not a jackpot was
    // shown or already cleared away. The exchange empties the field, which also stops BreakIdle.
    if (character)
        GetContext().CharacterFactory->ReleaseView(std::exchange(character, nullptr));
}

void Sequence::BreakIdle(float deltaTime) {
    if (character)
        idleBreaks.Update(*character, deltaTime);
}

void Sequence::ShowHand() {
    WhenHintShows(GetContext().TutorialHelperController->ShowClickHint({UiView->HandAnchor}, HandDelay), this, [] {});
}

void Sequence::Tap() {
    // Empty until the first asset has loaded, and again between a jackpot and its reward.
    if (!deliverable)
        return;
    GetContext().TutorialHelperController->HideHand();
    // Settled before the touch is handled, since that touch may start hiding the vials. They stay
    // when the time machine is next.
    if (const auto resources = deliverable.As<ResourceRewardDeliverable>())
        resources->MuteHideVialsTrack(IsTimeMachineNext());
    deliverable->HandleOnTouch();
}

void Sequence::OnReceived() {
    // Clearing the flag as it is read makes the jackpot round happen once; the next report takes
    // the path below.
    if (std::exchange(isJackpot, false)) {
        // The character was made a child of the deliverable, so it goes back to its factory before
        // that object is destroyed.
        ReleaseCharacter();
        Destroy(Ref<SceneObject>(std::exchange(deliverable, nullptr)->GetOwner()));
        return ShowRewardDelivery();
    }
    const float glowSeconds =
        IsTimeMachineNext() ? deliverable.Cast<ResourceRewardDeliverable>()->PlayEndGlowTimelines() : 0;
    if (glowSeconds <= 0)
        return Leave();
    const std::shared_ptr<Timer> glow = Timer::Create(glowSeconds, WorldView->GetOwner());
    glow->AddListener({this, [this](Timer&) { Leave(); }});
    glow->Start();
}

bool Sequence::IsTimeMachineNext() const {
    return IsResource(args.RouletteRewardConfig.CurrencyType) && GetPlayer().GetTimeMachine().CanUpgrade();
}

void Sequence::Leave() {
    // Leave can be reached from within OnCreate, when a currency has no deliverable, so the next
    // state is presented only once this one has settled. The choice is made at that moment too,
    // with the video status as it is then.
    WhenSettledOnTop([this] {
        Context& context = GetContext();
        if (IsTimeMachineNext())
            PresentState(MakeTimeMachineState(context, {TimeMachineStateArgs::Opener::RouletteRewardSequence}));
        else if (videoStatus == Orvane::VideoAdAvailabilityStatus::Available)
            PresentState(MakeRouletteState(context, {.SequenceNumber = args.SequenceNumber + 1}));
        else
            PresentState(MakeHubState(context));
    });
}

} // namespace Quenlo::Vantrel
