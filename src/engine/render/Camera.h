#pragma once

#include "core/events/Event.h"
#include "core/math/Color.h"
#include "core/math/Ray.h"
#include "engine/scene/ActiveList.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

class RenderTexture;

enum class ClearMode {
    /// The picture, to the background colour, and the depth.
    Color,
    Depth,
    Nothing,
};

/// Draws the layers of its culling mask, looking along its object's z axis. Its object's scale does not count.
///
/// Cameras with a target texture draw first, then those that draw to the screen, each group by Order. An overlay
/// camera draws only as part of another camera's stack: after it, into the same target, and without clearing the
/// picture.
class Camera : public Component {
    QN_TYPE(Camera, Component);

    static void Describe(FieldTable<Camera>& table);

    /// The oldest enabled camera that is marked IsMain, or none.
    static Ref<Camera> GetMain();
    static const ActiveList<Camera>& GetEnabled();

    bool ShowsLayer(int layer) const { return (CullingMask & MaskOf(layer)) != 0; }

    /// Of the target texture, or else of the screen.
    glm::ivec2 GetPixelSize() const;
    float GetAspect() const;

    Vector3 GetPosition() const;
    Vector3 GetForward() const;
    /// In camera space x is right, y up and z forward.
    Matrix4 GetWorldToCameraMatrix() const;
    Matrix4 GetProjectionMatrix() const;

    /// Screen points are pixels from the bottom left; z is the distance in front of the camera.
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const;
    /// From the near plane.
    Ray ScreenPointToRay(Vector2 screen) const;

    /// Vertical, in degrees.
    float FieldOfView = 60;
    bool Orthographic = false;
    /// Half the height that an orthographic camera sees.
    float OrthographicSize = 5;
    float NearClip = 0.3f;
    float FarClip = 1000;
    /// Small things and particles dwindle once they are nearer than this, and are gone at half of it, so that none of
    /// them ever fills the picture. 0 lets everything come near.
    float Clearance = 0;

    LayerMask CullingMask = AllLayers;
    ClearMode Clear = ClearMode::Color;
    Color BackgroundColor = Color::Black;
    int Order = 0;
    /// Marks the camera through which the player sees the world.
    bool IsMain = false;
    bool IsOverlay = false;
    /// Overlay cameras, in the order of drawing. Disabled ones are skipped.
    std::vector<Ref<Camera>> Stack;
    std::shared_ptr<RenderTexture> TargetTexture;

    /// From the world to clip space; replaces the camera's own volume in culling. Renderers that follow the world's
    /// bend have no need of it: they are culled exactly, by where the bend puts them.
    std::optional<Matrix4> CullingMatrix;

    /// Raised around each camera that draws, overlays included. Values set in the first hold for that camera.
    static Event<Camera&>& OnBeginRendering();
    static Event<Camera&>& OnEndRendering();

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    /// Half the width and height of what the camera sees at that distance.
    Vector2 GetHalfExtent(float distance) const;
};

/// A perspective projection from camera space to clip space. The field of view is vertical, in degrees.
Matrix4 Perspective(float fieldOfView, float aspect, float nearClip, float farClip);

} // namespace Quenlo::Engine
