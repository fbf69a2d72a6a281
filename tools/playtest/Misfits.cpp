/*
 * Walks the visible texts root by root and gathers a sentence for each way in which one does not
 * fit. A text is first narrowed to the rectangle of its letters, which is held against its own box
 * in local units and then, once projected, against the screen and other texts in pixels. Texts
 * already inspected stay in a list that grows during the walk, so two that overlap are reported
 * once, by the later one.
 */
#include "playtest/Misfits.h"

#include "boot/MainComponent.h"
#include "core/text/Strings.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "engine/ui/text/UiText.h"
#include "playtest/Targets.h"
#include "shell/screen_stack/StateViews.h"

#include <fmt/format.h>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

/// In canvas units for a box, and in pixels on the screen.
constexpr float Tolerance = 2;
/// The share of a line's height, above and below, that its letters leave empty.
constexpr float Leading = 0.2f;
constexpr float FaintestAlpha = 0.1f;
/// The sine of the angle.
constexpr float GreatestTilt = 0.2f;

struct ShownText {
    std::string Label;
    Rect OnScreen;
};

// The alphas of all groups above the text multiply with its own: a colour at 0.5 inside a group at
// 0.1 comes to 0.05 and is passed over.
bool IsShown(const UiText& text) {
    float alpha = text.GetColor().A;
    for (Ref<SceneObject> object = text.GetOwner(); object; object = object->GetParent())
        if (const Ref<CanvasGroup> group = object->GetComponent<CanvasGroup>())
            alpha *= group->Alpha;
    return text.IsEnabled() && alpha >= FaintestAlpha && !IsBlank(text.GetPlainText()) &&
           FindVisibleCenter(text.GetOwner());
}

// Must be given an object under a canvas. Projection may swap which corner is the lower one, hence
// the minimum and maximum. A corner that cannot be projected counts as the origin.
Rect ToScreen(const SceneObject& object, const Rect& local) {
    const Canvas& canvas = *object.GetComponentInParent<Canvas>();
    const auto project = [&](Vector2 corner) {
        return ProjectFromCanvas(canvas, object.TransformPoint(Vector3(corner, 0))).value_or(Vector2(0));
    };
    const Vector2 first = project(local.GetMin());
    const Vector2 second = project(local.GetMax());
    return Rect::FromCorners(glm::min(first, second), glm::max(first, second));
}

// The loss on both sides adds up: an inner box that sticks out by 1.5 at the left and at the right
// loses 3, which is more than the tolerance.
bool Covers(const Rect& outer, const Rect& inner) {
    const Vector2 lost = inner.GetSize() - outer.Intersect(inner).GetSize();
    return lost.x <= Tolerance && lost.y <= Tolerance;
}

Rect GetLetters(UiText& text) {
    const Rect lines = text.GetTextBounds();
    const Vector2 empty(0, Leading * std::min(lines.Height, text.GetFormat().Size));
    return Rect::FromCorners(lines.GetMin() + empty, lines.GetMax() - empty);
}

/// Those of the top screen's views, or without a launch, of all that is shown.
std::vector<Ref<SceneObject>> ListRoots() {
    std::vector<Ref<SceneObject>> roots;
    if (!Vantrel::MainComponent::FindScreenMachine())
        for (const std::unique_ptr<SceneObject>& root : Scenes::GetActive().GetRoots())
            roots.emplace_back(*root);
    for (const Ref<StateView>& view : ListTopViews())
        roots.emplace_back(view->GetOwner());
    return roots;
}

// The box is tested before tilted texts are dropped, since local units are not affected by tilt. A
// tilted text never joins the earlier ones, so nothing is reported as running into it.
void Inspect(UiText& text, std::vector<ShownText>& earlier, JsonValue::Array& misfits) {
    const SceneObject& object = text.GetOwner();
    const Rect letters = GetLetters(text);
    ShownText shown{fmt::format("\"{}\" ({})", text.GetPlainText(), object.Name), ToScreen(object, letters)};
    if (!Covers(text.GetRectTransform().GetRect(), letters))
        misfits.emplace_back(shown.Label + " runs out of its box");

    // An upright box says too little about a tilted text.
    if (std::abs(object.GetRight().y) > GreatestTilt)
        return;

    // What scrolls is meant to be cut off.
    if (const Ref<RectClip> clip = object.GetComponentInParent<RectClip>())
        shown.OnScreen = shown.OnScreen.Intersect(ToScreen(clip->GetOwner(), clip->GetRectTransform().GetRect()));
    else if (!Covers(Rect::FromCorners(Vector2(0), Vector2(Screen::GetSize())), shown.OnScreen))
        misfits.emplace_back(shown.Label + " runs off the screen");

    for (const ShownText& other : earlier)
        if (const Rect shared = shown.OnScreen.Intersect(other.OnScreen);
            shared.Width > Tolerance && shared.Height > Tolerance)
            misfits.emplace_back(shown.Label + " runs into " + other.Label);
    // Added last, so that a text is not compared with itself.
    earlier.push_back(std::move(shown));
}

} // namespace

JsonValue ListMisfits() {
    std::vector<ShownText> shown;
    JsonValue::Array misfits;
    for (const Ref<SceneObject>& root : ListRoots())
        for (const Ref<UiText>& text : root->GetComponentsInChildren<UiText>())
            if (IsShown(*text))
                Inspect(*text, shown, misfits);
    return misfits;
}

} // namespace Quenlo::Playtest
