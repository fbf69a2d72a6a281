/*
 * Takes labelled pictures of the active scene. The constructor collects the cameras already
 * enabled there and looks for a light, so the subject should be in place beforehand. Shoot then
 * switches between those cameras and the studio's own, which Aim places from the parsed view and
 * the subject's bounds. Those bounds are measured once and kept, so later pictures share the same
 * framing.
 */
#include "cook/preview/Studio.h"

#include "cook/preview/Viewpoint.h"
#include "core/math/Rotations.h"
#include "engine/platform/Screen.h"
#include "engine/render/Rendering.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/canvas/Canvas.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

constexpr Color Backdrop{0.72f, 0.85f, 0.96f};
/// Over the camera's left shoulder.
constexpr Vector3 LightAngles{48, 32, 0};
/// Fractions of the subject's longest side.
constexpr float StillMargin = 0.01f;
constexpr float MovingMargin = 0.08f;

template <class T>
std::vector<Ref<T>> FindEnabled() {
    std::vector<Ref<T>> found;
    for (const std::unique_ptr<SceneObject>& root : Scenes::GetActive().GetRoots())
        for (const Ref<T>& component : root->GetComponentsInChildren<T>())
            if (component->IsActiveAndEnabled())
                found.push_back(component);
    return found;
}

/// The bounds of a posed skin err far on the safe side, so it is measured as it was modelled.
Bounds GetTightBounds(const Renderer& renderer) {
    const auto* skin = dynamic_cast<const SkinnedMeshRenderer*>(&renderer);
    return skin && skin->Mesh ? skin->Mesh->GetBounds().Transformed(skin->GetOwner().GetLocalToWorld())
                              : renderer.GetBounds();
}

} // namespace

// Ask this before a Studio is made, since its own enabled camera could otherwise be taken for one
// of the scene's.
bool Studio::HasOwnView() {
    return !FindEnabled<Camera>().empty() || std::ranges::any_of(FindEnabled<Canvas>(), &Canvas::FillsScreen);
}

// Members initialise in the order the class declares them, so the scene's cameras are collected
// before the studio's camera exists and it cannot be among them.
Studio::Studio(glm::ivec2 pictureSize, bool isMoving)
    : margin(isMoving ? MovingMargin : StillMargin), ownCameras(FindEnabled<Camera>()),
      camera(SceneObject::Create("Studio camera")->AddComponent<Camera>()) {
    // Shoot halves each capture, which smooths edges: a 400 by 300 picture is drawn at 800 by 600.
    Screen::SetSize(pictureSize * 2);
    camera->BackgroundColor = Backdrop;
    camera->IsMain = true;
    if (!Light::GetShining()) {
        light = SceneObject::Create("Studio light")->AddComponent<Light>();
        light->GetOwner().SetEulerAngles(LightAngles);
    }
}

Tile Studio::Shoot(const std::string& view) {
    const bool isOwn = view == "own";
    for (const Ref<Camera>& own : ownCameras)
        own->SetEnabled(isOwn);
    // A scene shown through a canvas alone has no camera to switch to, so "own" then keeps the
    // studio's camera on, without aiming it.
    camera->SetEnabled(!isOwn || ownCameras.empty());
    if (!isOwn)
        Aim(view);
    Image picture = Halve(Rendering::Capture());
    const DrawStatistics& cost = Rendering::GetStatistics();
    return {std::move(picture), fmt::format("{}: {} triangles, {} draws", view, cost.Triangles, cost.Draws)};
}

void Studio::Aim(const std::string& view) {
    const Viewpoint viewpoint = Viewpoint::Parse(view);
    const Bounds& subject = GetSubjectBounds();
    const Vector3 position = viewpoint.GetPositionFor(subject, camera->GetAspect());
    camera->GetOwner().SetPosition(position);
    camera->GetOwner().SetEulerAngles(viewpoint.Angles);
    camera->FieldOfView = viewpoint.FieldOfView;

    // Tying the near plane to the far one fixes their ratio, and so the depth precision, at any
    // subject size: a far plane at 100 puts the near one at 0.05.
    constexpr float NearToFar = 1.f / 2000;
    // The farthest corner lies at most half a diagonal beyond the centre, so a whole diagonal
    // leaves room to spare.
    camera->FarClip = glm::distance(position, subject.GetCenter()) + glm::length(subject.GetSize());
    camera->NearClip = camera->FarClip * NearToFar;
    // A camera that stands back to see everything must not make it look far away.
    if (!viewpoint.Position)
        for (const Ref<MeshRenderer>& renderer : FindEnabled<MeshRenderer>())
            renderer->DetailRange = std::max(renderer->DetailRange, camera->FarClip);
    // The studio's light turns with the camera's yaw, so each view is lit from the same side; a
    // light from the scene is left alone.
    if (light)
        light->GetOwner().SetEulerAngles(LightAngles + Vector3(0, viewpoint.Angles.y, 0));
}

const Bounds& Studio::GetSubjectBounds() {
    // With nothing to measure, as when a canvas is the whole subject, a cube of side 4 at the
    // origin stands in and gives Aim a usable distance.
    if (!subjectBounds) {
        Bounds all;
        for (const Ref<Renderer>& renderer : FindEnabled<Renderer>())
            all.Encapsulate(GetTightBounds(*renderer));
        subjectBounds = all.IsEmpty() ? Bounds::FromCenter({}, Vector3(4)) : all.Grown(all.GetLongestSide() * margin);
    }
    return *subjectBounds;
}

} // namespace Quenlo::Cook
