/*
 * Registers the toolkit's widget types through one explicit function. The types are passed as
 * template arguments, without any objects, which is why their headers are included here. The calls
 * are grouped by theme: general widgets, buttons, badges, screen fitting, graphics, inert
 * components, input and text.
 */
#include "toolkit/widgets/WidgetTypes.h"

#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/VideoPlayerComponent.h"
#include "toolkit/widgets/buttons/ButtonAnimation.h"
#include "toolkit/widgets/buttons/ButtonLooks.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/fitting/SafeAreaComponent.h"
#include "toolkit/widgets/fitting/SpriteScreenFitter.h"
#include "toolkit/widgets/graphics/GradientMapComponent.h"
#include "toolkit/widgets/graphics/InertComponents.h"
#include "toolkit/widgets/graphics/LastPicture.h"
#include "toolkit/widgets/graphics/MeshEffects.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"
#include "toolkit/widgets/input/SwipeGestureRecognizerComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"
#include "toolkit/widgets/text/TextStyleComponent.h"
#include "toolkit/widgets/text/TrackedProperties.h"
#include "toolkit/widgets/text/UiTextLocalizer.h"

namespace Quenlo::Vantrel {

// A new type has to be added to one of these lists by hand, along with its header. Leaving it out
// causes no compile error here, so the omission would show only at run time.
void RegisterWidgetTypes() {
    RegisterTypes<HudCurrency, ProgressBarComponent, VideoPlayerComponent>();
    // The list is not limited to components: `ButtonAnimationConfig` is an asset and is registered
    // in the same way.
    RegisterTypes<ButtonComponent, ButtonAnimation, ButtonAnimationConfig, ButtonBaseStyleComponent,
                  ButtonStyleComponent, ButtonStateComponent>();
    RegisterTypes<SimpleButtonNotificationComponent, ButtonNotificationComponent, NumberNotificationComponent>();
    RegisterTypes<SafeAreaComponent, SafeAreaEdgeOffset, SpriteScreenFitter>();
    RegisterTypes<SlicedFilledImage, ImageFlip, UiUv1Setter, GradientComponent, MultipleGradientComponent,
                  GradientMapComponent, GradientMapConfig, LastPicture>();
    RegisterTypes<InvisibleRaycastTargetComponent, ManualUpdateLayoutGroup, OverlayRaycastBlockerComponent,
                  PlaceholderComponent>();
    RegisterTypes<SwipeGestureRecognizerComponent, SwipeDetector, TouchDetectorComponent, TouchFeedbackComponent>();
    RegisterTypes<TextStyleComponent, TextBaseStyleComponent, TrackedProperties, UiTextLocalizer,
                  HyperlinkTextEventDispatcher>();
}

} // namespace Quenlo::Vantrel
