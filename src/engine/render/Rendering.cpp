/*
 * Holds one process-wide drawer with the switch and the events around it. The state is created at
 * first use and then subscribes to the Drawing phase, where it draws only while the switch is on;
 * DrawFrame draws regardless. Reading and copying work on the picture the drawer holds, so a draw
 * has to come first.
 */
#include "engine/render/Rendering.h"

#include "core/object/ProcessWide.h"
#include "engine/render/FrameDrawer.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Runtime.h"

#include <GLES3/gl3.h>

namespace Quenlo::Engine {
namespace {

struct RenderingState : Trackable {
    RenderingState() { OnPhase(FramePhase::Drawing).Add(this, &RenderingState::DrawIfEnabled); }

    void DrawIfEnabled() {
        if (IsEnabled)
            Drawer.DrawFrame(true);
    }

    bool IsEnabled = false;
    FrameDrawer Drawer;
    Event<DrawList&> OnCollect;
    Event<DrawList&> OnCollectOverlay;
};

RenderingState& State() {
    return ProcessWide<RenderingState>();
}

} // namespace

void Rendering::SetEnabled(bool enabled) {
    State().IsEnabled = enabled;
}

bool Rendering::IsEnabled() {
    return State().IsEnabled;
}

void Rendering::DrawFrame() {
    State().Drawer.DrawFrame(false);
}

Image Rendering::ReadFrame() {
    // With four bytes to a pixel, the alphas stand at 3, 7, 11 and so on.
    Image image = State().Drawer.GetPicture().ReadPixels();
    // The screen shows no alpha, whatever blending left there.
    for (size_t alpha = 3; alpha < image.Bytes.size(); alpha += 4)
        image.Bytes[alpha] = 255;
    return image;
}

Image Rendering::Capture() {
    DrawFrame();
    return ReadFrame();
}

std::shared_ptr<Texture> Rendering::CopyFrame() {
    auto texture = std::make_shared<Texture>();
    // While drawing is off the drawer is not touched, and the caller still gets a texture object
    // rather than null.
    if (IsEnabled())
        State().Drawer.GetPicture().CopyTo(*texture);
    return texture;
}

void Rendering::Finish() {
    glFinish();
}

void Rendering::CopyToWindow(glm::ivec4 area) {
    State().Drawer.GetPicture().CopyToWindow(area);
}

const DrawStatistics& Rendering::GetStatistics() {
    return State().Drawer.GetStatistics();
}

void Rendering::WarmUp(std::span<const std::shared_ptr<Material>> variants) {
    // The materials are handed over even while drawing is off. Only the warming itself depends on
    // the switch.
    State().Drawer.AddToWarmUp(variants);
    if (IsEnabled())
        State().Drawer.WarmUp();
}

Event<DrawList&>& Rendering::OnCollect() {
    return State().OnCollect;
}

Event<DrawList&>& Rendering::OnCollectOverlay() {
    return State().OnCollectOverlay;
}

} // namespace Quenlo::Engine
