/*
 * Sets up a canvas on a screen of fixed size, places elements at known pixel positions and plays a
 * finger on them. Gestures go through Finger, which posts one touch event and runs a frame, so an
 * event is handled before the next arrives. WorldRectOf and PrintTo let a test compare the
 * resulting rectangles and read them on failure.
 */
#include "support/UiTest.h"

#include "core/bytes/Files.h"
#include "engine/platform/Screen.h"

namespace Quenlo {

using namespace Engine;

UiTest::UiTest() {
    Screen::SetSize({400, 800});
    canvas = AddCanvas(SceneObject::Create("Canvas"));
}

Ref<Canvas> UiTest::AddCanvas(const Ref<SceneObject>& object) {
    const Ref<Canvas> added = object->AddComponent<Canvas>();
    added->DefaultMaterial = MakeMaterial("ui");
    added->ReferenceSize = {};
    // Lays the canvas out now, without waiting for a frame.
    added->UpdateLayout();
    return added;
}

std::shared_ptr<Font> UiTest::MakeFont() {
    auto made = std::make_shared<Font>();
    made->Data = ReadFile("/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf");
    made->Surface = MakeMaterial("text");
    return made;
}

Ref<SceneObject> UiTest::AddRect(const Rect& area, const Ref<SceneObject>& parent) {
    const Ref<SceneObject> object = SceneObject::Create("Rect", parent ? parent : canvas->GetOwner());
    RectTransform& rect = RectTransform::Of(*object);
    // With both anchors at the parent's bottom left, the offsets are simply the corners: 100 by 50
    // at (10, 20) gives (10, 20) and (110, 70).
    rect.SetAnchors({}, {});
    rect.SetOffsets(area.GetMin(), area.GetMax());
    return object;
}

Ref<UiImage> UiTest::AddImage(const Rect& area, Color color, const Ref<SceneObject>& parent) {
    const Ref<UiImage> image = AddRect(area, parent)->AddComponent<UiImage>();
    image->SetColor(color);
    return image;
}

Ref<UiText> UiTest::AddText(const Rect& area, std::string_view text, const TextFormat& format,
                            const Ref<SceneObject>& parent) {
    const Ref<UiText> label = AddRect(area, parent)->AddComponent<UiText>();
    label->SetFont(font);
    label->SetFormat(format);
    label->SetText(text);
    return label;
}

void UiTest::Finger(TouchPhase phase, Vector2 position) {
    Input::PostTouch(0, phase, position);
    Frames();
}

void UiTest::Tap(Vector2 position) {
    Finger(TouchPhase::Began, position);
    Finger(TouchPhase::Ended, position);
}

// From 0 to 100 in 5 steps the finger moves to 20, 40, 60, 80 and 100 and lifts there, which with
// the touch down makes 7 frames.
void UiTest::Drag(Vector2 from, Vector2 to, int steps) {
    Finger(TouchPhase::Began, from);
    for (int step = 1; step <= steps; ++step)
        Finger(TouchPhase::Moved, glm::mix(from, to, static_cast<float>(step) / static_cast<float>(steps)));
    Finger(TouchPhase::Ended, to);
}

// Needs a RectTransform on the object. Two opposite corners are transformed, which describes the
// rectangle as long as it is not rotated.
Rect WorldRectOf(const SceneObject& object) {
    const Rect& rect = object.GetComponent<RectTransform>()->GetRect();
    return Rect::FromCorners(object.TransformPoint(Vector3(rect.GetMin(), 0)),
                             object.TransformPoint(Vector3(rect.GetMax(), 0)));
}

void PrintTo(const Rect& rect, std::ostream* stream) {
    *stream << fmt::format("{} x {} at ({}, {})", rect.Width, rect.Height, rect.X, rect.Y);
}

} // namespace Quenlo
