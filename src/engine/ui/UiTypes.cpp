/*
 * Registers the UI's types in one call, grouped by area. A type left out of these lists is not
 * registered here, so a new one needs an entry as well as its include.
 */
#include "engine/ui/UiTypes.h"

#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "engine/ui/controls/LongText.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/controls/UiSlider.h"
#include "engine/ui/controls/UiToggle.h"
#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "engine/ui/input/InputModule.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LinearLayout.h"
#include "engine/ui/text/UiText.h"
#include "engine/ui/text/WorldText.h"

namespace Quenlo::Engine {

void RegisterUiTypes() {
    // RectTransform has no include of its own here; it comes in with Canvas.h by way of
    // UiComponent.h.
    RegisterTypes<RectTransform, Canvas, CanvasGroup, RectClip, InputModule>();
    RegisterTypes<UiImage, UiRawImage, UiText, WorldText>();
    RegisterTypes<Font, FontMaterial, InlineSpriteSheet, TextGradient>();
    RegisterTypes<LinearLayout, GridLayout, LayoutElement>();
    // ScrollView and ListCell, like TextGradient above, arrive through the other headers, so
    // removing an include that looks unused can break these lists.
    RegisterTypes<UiButton, UiToggle, UiSlider, ScrollView, RecyclingList, LongText, ListCell>();
}

} // namespace Quenlo::Engine
