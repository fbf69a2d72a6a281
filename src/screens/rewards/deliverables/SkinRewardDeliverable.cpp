/*
 * Reveals a won skin and, when asked to, offers a button for trying it. ShowSkin announces the
 * skin's id with the place for the character, then plays the reveal, and SkinRewardDeliverable
 * continues with OfferToTry. From there showTryButton decides what leads on: the button's event,
 * or a forced change that ends the part.
 */
#include "screens/rewards/deliverables/SkinRewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

using namespace Timeline::TimelineDirectorExtensions;

void SkinShowingDeliverable::Describe(FieldTable<SkinShowingDeliverable>& table) {
    table.Field("characterParentTransform", &SkinShowingDeliverable::characterParentTransform).Required();
    table.Field("skinUnlockedTimeline", &SkinShowingDeliverable::skinUnlockedTimeline).Required();
}

void SkinShowingDeliverable::ShowSkin(const std::string& skinId, const Callback<>& next) {
    // Raised before the timeline starts, so that listeners can put the character in place before
    // it is revealed.
    OnSkinUnlocked.Raise(skinId, characterParentTransform);
    PlayThen(*skinUnlockedTimeline, next);
}

void SkinRewardDeliverable::Describe(FieldTable<SkinRewardDeliverable>& table) {
    table.Field("trySkinButton", &SkinRewardDeliverable::trySkinButton).Required();
    table.Field("showTrySkinButtonTimeline", &SkinRewardDeliverable::showTrySkinButtonTimeline).Required();
    table.Field("tapHint", &SkinRewardDeliverable::tapHint).Required();
}

void SkinRewardDeliverable::Initialise(std::string skin, bool withTryButton) {
    skinId = std::move(skin);
    showTryButton = withTryButton;
    StopAndReset(*showTrySkinButtonTimeline);
    // The hint and the button exclude each other, because ForceStateChange refuses to move on
    // while the button is offered.
    tapHint->SetActive(!withTryButton);
}

void SkinRewardDeliverable::PlayShowFromLootBoxTimeline(const Callback<>& shown) {
    BeginShow(shown);
    ShowSkin(skinId, {this, &SkinRewardDeliverable::OfferToTry});
}

void SkinRewardDeliverable::OfferToTry() {
    // Reported with or without the button, so whoever started the show hears that it ended in both
    // cases.
    OnShownCompleted();
    if (!showTryButton)
        return;
    trySkinButton->AddClickedListener({this, [this] { OnTrySkinButtonPressed.Raise(skinId); }});
    PlayFromStart(*showTrySkinButtonTimeline);
}

bool SkinRewardDeliverable::ForceStateChange() {
    if (showTryButton || state == DeliverableState::Finished)
        return false;
    DropWait();
    OnReceivedCompleted();
    OnNewSkinShownEnded.Raise();
    return true;
}

} // namespace Quenlo::Vantrel
