#pragma once

#include "core/events/Event.h"
#include "core/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {
class Sprite;
class UiImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Timeline {
class TimelineBookmarkComponent;
}

namespace Quenlo::Vantrel {

class ButtonComponent;
class GradientMapComponent;
class TextStyleComponent;

/// One place on the carousel. It shows a level as a number, an era or a special path, and reports what fingers do.
class TimeMachineLevelButton final : public Engine::Component,
                                     public Engine::IDragHandler,
                                     public Engine::IHoverHandler {
    QN_TYPE(TimeMachineLevelButton, Component);

    /// `Active` is the moment of an upgrade: lit, but not ticked off yet.
    enum class Look { Locked, Active, Achieved };

    Event<> OnStartDrag;
    Event<> OnEndDragEvent;
    Event<> OnCursorEnter;
    Ref<ButtonComponent> Button;

    void SetLevel(int number, Look look);
    void SetEra(int eraIndex, Look look);
    void SetSpecialPath(int eraIndex, Look look);
    void PlayWobbleAnimation();
    void PlayUnlockAnimation();

    void WhenDragged(const Engine::PointerEvent& pointer) override;
    void WhenDragEnded(const Engine::PointerEvent&) override { EndDrag(); }
    void WhenPointerEntered(const Engine::PointerEvent&) override { OnCursorEnter.Raise(); }

    static void Describe(FieldTable<TimeMachineLevelButton>& table);

private:
    void WhenCreated() override;
    void EndDrag();
    /// Also hides whatever stood in the circle.
    void SetCircleBackground(bool showCircle, bool active, bool achieved);

    Ref<Engine::SceneObject> circleBackground;
    Ref<GradientMapComponent> buttonBackground;
    Ref<GradientMapComponent> buttonOverlay;
    Ref<Engine::SceneObject> activeVFX;
    Ref<Engine::UiText> levelTextMesh;
    Ref<TextStyleComponent> levelTextStyle;
    Ref<Engine::SceneObject> checkmarkIcon;
    Ref<Engine::SceneObject> lockIcon;
    Ref<Timeline::TimelineBookmarkComponent> lockBookmarksTimeline;
    Ref<Engine::SceneObject> eraIconObject;
    Ref<Engine::UiImage> eraImage;
    Ref<Engine::UiImage> eraGlow;
    std::vector<std::shared_ptr<Engine::Sprite>> eraIcons;
    std::vector<Color> eraGlowColors;
    Ref<Engine::SceneObject> specialPathIconObject;
    Ref<Engine::UiImage> specialPathImage;
    Ref<GradientMapComponent> specialPathGradient;
    std::vector<std::shared_ptr<Engine::Sprite>> specialPathIcons;

    // Rows of the gradient map.
    int gradientSpecialPathInactive = 13;
    int gradientSpecialPathActive = 12;
    int borderGradientIndexNormal = 7;
    int borderGradientIndexAchieved = 8;
    int overlayGradientIndexNormal = 9;
    int overlayGradientIndexAchievedActive = 10;

    bool draggingButton = false;
};

} // namespace Quenlo::Vantrel
