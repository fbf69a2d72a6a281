#pragma once

#include "engine/ui/UiComponent.h"
#include "engine/ui/canvas/CanvasContents.h"

namespace Quenlo::Engine {

enum class RenderMode {
    /// Over all cameras. World positions are pixels.
    ScreenOverlay,
    /// Fills the camera's view at the plane distance, and sorts with what else the camera draws. Until it has a
    /// camera it acts as an overlay.
    ScreenCamera,
    /// Stays where its object is.
    World,
};

/// Draws the graphics below it, in tree order, and lets them be touched. While disabled it does neither, nor do the
/// canvases inside it. A canvas inside another takes its mode, camera and scale from the outermost one.
class Canvas final : public UiComponent {
    QN_TYPE(Canvas, UiComponent);

    int SortingOrder = 0;
    /// For a canvas inside another: it is drawn by its own sorting order, not at its place in the tree.
    bool OverrideSorting = false;
    /// For graphics without a material of their own. An inner canvas may leave it to the outermost.
    std::shared_ptr<Material> DefaultMaterial;
    /// A screen canvas is scaled so that this many units just fit. Zero makes a unit a pixel.
    Vector2 ReferenceSize{1080, 1920};

    RenderMode GetRenderMode() const { return GetRoot().renderMode; }
    void SetRenderMode(RenderMode mode);
    /// What turns its points into screen points: none for an overlay, and by default the main camera in the world.
    Ref<Camera> GetCamera() const;
    void SetCamera(const Ref<Camera>& value);
    float GetPlaneDistance() const { return planeDistance; }
    void SetPlaneDistance(float distance);

    /// Pixels to a unit. Like the rectangle, it is valid at any time.
    float GetScaleFactor() const;
    Vector2 GetScreenSizeInUnits() const { return GetPixelSize() / GetScaleFactor(); }
    Vector2 WorldToScreenPoint(const Vector3& world) const;

    const Canvas& GetRoot() const;
    bool FillsScreen() const { return renderMode != RenderMode::World && !FindOuter(); }
    /// Whether it and every canvas round it are enabled.
    bool IsShown() const;
    bool SortsByItself() const { return OverrideSorting || !FindOuter(); }
    /// Whether it belongs to the scene that runs while the application is paused, above everything.
    bool IsInOverlayScene() const;

    /// Follows the screen and the camera, then arranges what is inside. Every frame does this before drawing.
    void UpdateLayout();
    /// Adds its graphics if the list's pass is one that shows it.
    void Submit(DrawList& list);
    /// The topmost raycast target under a screen point.
    Ref<Graphic> HitTest(Vector2 screenPoint);

    static void Describe(FieldTable<Canvas>& table);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Ref<Canvas> FindOuter() const;
    Vector2 GetPixelSize() const;
    bool IsDrawnBy(const DrawList& list) const;
    void FitToScreen();
    void RequireMaterial() const;

    RenderMode renderMode = RenderMode::ScreenOverlay;
    Ref<Camera> camera;
    float planeDistance = 100;
    CanvasContents contents{*this};
};

} // namespace Quenlo::Engine
