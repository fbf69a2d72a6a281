/*
 * Turns clicks on one button into the OnTapToOpenButtonClicked event and starts the fade from the
 * last picture; the owner calls RegisterButtons to begin hearing taps and UnregisterButtons to
 * stop.
 */
#include "screens/rewards/LootBoxRewardStateUiView.h"

#include "engine/scene/SceneObject.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/LastPicture.h"

namespace Quenlo::Vantrel {

void LootBoxRewardStateUiView::Describe(FieldTable<LootBoxRewardStateUiView>& table) {
    table.Field("tapToOpenButton", &LootBoxRewardStateUiView::tapToOpenButton).Required();
    table.Field("handAnchor", &LootBoxRewardStateUiView::HandAnchor).Required();
    table.Field("handResourcesAnchor", &LootBoxRewardStateUiView::HandResourcesAnchor).Required();
    table.Field("whiteBackgroundFade", &LootBoxRewardStateUiView::WhiteBackgroundFade).Required();
    table.Field("lastPicture", &LootBoxRewardStateUiView::lastPicture).Required();
}

// Removes the listener first, so a second call in a row still leaves one listener and a tap raises
// the event once.
void LootBoxRewardStateUiView::RegisterButtons() {
    UnregisterButtons();
    tapToOpenButton->AddClickedListener({this, &LootBoxRewardStateUiView::RaiseTap});
}

void LootBoxRewardStateUiView::UnregisterButtons() {
    tapToOpenButton->RemoveClickedListener({this, &LootBoxRewardStateUiView::RaiseTap});
}

void LootBoxRewardStateUiView::FadeFromLastPicture() {
    lastPicture->Show();
}

} // namespace Quenlo::Vantrel
