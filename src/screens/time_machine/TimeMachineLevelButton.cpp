/*
 * Draws one level marker and turns pointer events into one start and one end signal per drag.
 * SetLevel, SetEra and SetSpecialPath all begin with SetCircleBackground, which hides the three
 * kinds of content and sets the frame, and then show what their own kind needs. That order lets a
 * button be relabelled from an era to a number with nothing left over. The drag flag is the one
 * piece of state kept here between calls; the look is written straight to the widgets.
 */
#include "screens/time_machine/TimeMachineLevelButton.h"

#include "engine/render/assets/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/GradientMapComponent.h"
#include "toolkit/widgets/text/TextStyleComponent.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

void TimeMachineLevelButton::Describe(FieldTable<TimeMachineLevelButton>& table) {
    using Self = TimeMachineLevelButton;
    table.Field("button", &Self::Button).Required();
    table.Field("circleBackground", &Self::circleBackground).Required();
    table.Field("buttonBackground", &Self::buttonBackground).Required();
    table.Field("buttonOverlay", &Self::buttonOverlay).Required();
    table.Field("activeVFX", &Self::activeVFX).Required();
    table.Field("levelTextMesh", &Self::levelTextMesh).Required();
    table.Field("levelTextStyle", &Self::levelTextStyle).Required();
    table.Field("checkmarkIcon", &Self::checkmarkIcon).Required();
    table.Field("lockIcon", &Self::lockIcon).Required();
    table.Field("lockBookmarksTimeline", &Self::lockBookmarksTimeline).Required();
    table.Field("eraIconObject", &Self::eraIconObject).Required();
    table.Field("eraImage", &Self::eraImage).Required();
    table.Field("eraGlow", &Self::eraGlow).Required();
    table.Field("eraIcons", &Self::eraIcons).Required();
    table.Field("eraGlowColors", &Self::eraGlowColors).Required();
    table.Field("specialPathIconObject", &Self::specialPathIconObject).Required();
    table.Field("specialPathImage", &Self::specialPathImage).Required();
    table.Field("specialPathGradient", &Self::specialPathGradient).Required();
    table.Field("specialPathIcons", &Self::specialPathIcons).Required();
    table.Field("gradientSpecialPathInactive", &Self::gradientSpecialPathInactive);
    table.Field("gradientSpecialPathActive", &Self::gradientSpecialPathActive);
    table.Field("borderGradientIndexNormal", &Self::borderGradientIndexNormal);
    table.Field("borderGradientIndexAchieved", &Self::borderGradientIndexAchieved);
    table.Field("overlayGradientIndexNormal", &Self::overlayGradientIndexNormal);
    table.Field("overlayGradientIndexAchievedActive", &Self::overlayGradientIndexAchievedActive);
    table.Method("PlayUnlockAnimation", &Self::PlayUnlockAnimation);
}

void TimeMachineLevelButton::WhenCreated() {
    // A drag can end by the button's release or by WhenDragEnded. Both lead to EndDrag, and
    // whichever comes second finds the flag cleared and raises nothing.
    Button->AddReleaseListener({this, &TimeMachineLevelButton::EndDrag});
}

void TimeMachineLevelButton::WhenDragged(const Engine::PointerEvent&) {
    // The exchange returns the old flag, so only the first drag event of a gesture raises the
    // start. The flag is set before listeners run.
    if (!std::exchange(draggingButton, true))
        OnStartDrag.Raise();
}

void TimeMachineLevelButton::EndDrag() {
    if (std::exchange(draggingButton, false))
        OnEndDragEvent.Raise();
}

void TimeMachineLevelButton::SetCircleBackground(bool showCircle, bool active, bool achieved) {
    eraIconObject->SetActive(false);
    specialPathIconObject->SetActive(false);
    levelTextMesh->GetOwner().SetActive(false);
    circleBackground->SetActive(showCircle);
    activeVFX->SetActive(showCircle && active);
    checkmarkIcon->SetActive(achieved);
    // Tick and lock are opposites, so an Active button still shows its lock, which
    // PlayUnlockAnimation can then break.
    lockIcon->SetActive(!achieved);
    // Active lights the overlay but leaves the border at its normal row; the border changes once
    // the level is achieved.
    buttonOverlay->SetGradientIndex(active || achieved ? overlayGradientIndexAchievedActive
                                                       : overlayGradientIndexNormal);
    buttonBackground->SetGradientIndex(achieved ? borderGradientIndexAchieved : borderGradientIndexNormal);
}

void TimeMachineLevelButton::SetLevel(int number, Look look) {
    SetCircleBackground(true, look != Look::Locked, look == Look::Achieved);
    // Must follow SetCircleBackground, which has just hidden the number. An achieved level shows
    // the tick instead.
    levelTextMesh->GetOwner().SetActive(look != Look::Achieved);
    levelTextStyle->SetTextStyleState(look != Look::Locked);
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*levelTextMesh, number);
}

void TimeMachineLevelButton::SetSpecialPath(int eraIndex, Look look) {
    SetCircleBackground(true, look != Look::Locked, look == Look::Achieved);
    specialPathIconObject->SetActive(look != Look::Achieved);
    // Counts from 0. An index without an entry makes at() throw std::out_of_range.
    specialPathImage->SetSprite(specialPathIcons.at(eraIndex));
    specialPathGradient->SetGradientIndex(look == Look::Locked ? gradientSpecialPathInactive
                                                               : gradientSpecialPathActive);
}

void TimeMachineLevelButton::SetEra(int eraIndex, Look look) {
    const bool achieved = look == Look::Achieved;
    // An era has no circle until it is achieved, and Active is not passed on, so Locked and Active
    // look the same here.
    SetCircleBackground(achieved, false, achieved);
    eraIconObject->SetActive(!achieved);
    eraImage->SetSprite(eraIcons.at(eraIndex));
    // Icons and glow colours are parallel lists, so a new era needs an entry in both.
    eraGlow->SetColor(eraGlowColors.at(eraIndex));
}

void TimeMachineLevelButton::PlayWobbleAnimation() {
    lockBookmarksTimeline->Play("LockWobble");
}

void TimeMachineLevelButton::PlayUnlockAnimation() {
    lockBookmarksTimeline->Play("LockBreak");
}

} // namespace Quenlo::Vantrel
