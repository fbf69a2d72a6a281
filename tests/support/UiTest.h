#pragma once

#include "engine/platform/Input.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/fonts/Font.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "support/DrawingTest.h"

namespace Quenlo {

/// An engine with a 400 by 800 screen and an overlay canvas on which a unit is a pixel.
class UiTest : public DrawingTest {
protected:
    UiTest();

    /// Makes the object a canvas on which a unit is a pixel.
    static Ref<Engine::Canvas> AddCanvas(const Ref<Engine::SceneObject>& object);
    /// The game's font.
    static std::shared_ptr<Engine::Font> MakeFont();

    /// An object whose rectangle is measured from its parent's bottom left. The parent is by default the canvas.
    Ref<Engine::SceneObject> AddRect(const Rect& area, const Ref<Engine::SceneObject>& parent = nullptr);
    Ref<Engine::UiImage> AddImage(const Rect& area, Color color = Color::White,
                                  const Ref<Engine::SceneObject>& parent = nullptr);
    Ref<Engine::UiText> AddText(const Rect& area, std::string_view text, const Engine::TextFormat& format = {},
                                const Ref<Engine::SceneObject>& parent = nullptr);

    /// These run one frame for each thing that the finger does.
    void Finger(Engine::TouchPhase phase, Vector2 position);
    void Tap(Vector2 position);
    void Drag(Vector2 from, Vector2 to, int steps = 5);

    Ref<Engine::Canvas> canvas;
    std::shared_ptr<Engine::Font> font = MakeFont();
};

/// Where a rectangle lies in the world, which on an overlay canvas is in pixels.
Rect WorldRectOf(const Engine::SceneObject& object);

void PrintTo(const Rect& rect, std::ostream* stream);

} // namespace Quenlo
