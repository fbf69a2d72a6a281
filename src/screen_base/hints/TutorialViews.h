#pragma once

#include "engine/scene/SceneObject.h"
#include "screen_base/hints/TutorialHandData.h"
#include "screen_base/hints/TutorialHandViewData.h"

namespace Quenlo::Engine {
class Director;
class Graphic;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The hand, which taps on one anchor or swipes from it to the other, over and over. It takes no touches.
class TutorialHandUiView final : public Engine::Component {
    QN_TYPE(TutorialHandUiView, Component);

    /// The hand is drawn reaching from the bottom right.
    static Quaternion PointFromToRotation(PointFrom pointFrom);

    bool IsVisible() const { return GetOwner().IsActiveSelf(); }
    void SetVisible(bool visible);
    /// At once, whatever the delay. The target, if it is an object, gives way under each tap.
    void Show(const TutorialHandViewData& data);

    static void Describe(FieldTable<TutorialHandUiView>& table);

private:
    void Update() override;
    void PlaceAnchors();
    Vector2 GetCanvasSize() const;

    Ref<Engine::Director> clickHintTimeline;
    Ref<Engine::Director> swipeHintTimeline;
    Ref<Engine::SceneObject> startTransform;
    Ref<Engine::SceneObject> endTransform;
    Ref<Engine::Graphic> imageHand;

    TutorialHandViewData hint;
    /// For which the anchors were placed.
    Vector2 canvasSize;
};

/// Dims a screen and takes its touches, but for the one object that is lifted above it.
class TutorialBackgroundOverlayUiView final : public Engine::Component {
    QN_TYPE(TutorialBackgroundOverlayUiView, Component);

    void SetVisible(bool visible);
    void PlayTransition();
    void PlayReversedTransition();

    /// Lifts the object, which stays where it is on the screen, in place of the one lifted before.
    void AddOverlayBelowObject(Engine::SceneObject& object);
    /// Puts the lifted object back as it was, if it still exists.
    void Reparent();

    static void Describe(FieldTable<TutorialBackgroundOverlayUiView>& table);

private:
    Ref<Engine::Director> transitionOverlayTimeline;
    Ref<Engine::Director> reversedTransitionOverlayTimeline;

    Ref<Engine::SceneObject> objectToReparent;
    Ref<Engine::SceneObject> previousParent;
    Vector3 previousLocalPosition;
    int previousSiblingIndex = 0;
};

} // namespace Quenlo::Vantrel
