#pragma once

#include "core/events/Event.h"
#include "engine/render/DrawList.h"
#include "engine/render/DrawStatistics.h"
#include "engine/render/assets/Image.h"

#include <memory>

namespace Quenlo::Engine {

class Texture;

/// Draws frames: every camera, and then the screen overlay. The same code serves a window and an offscreen context.
/// Until something is drawn it touches no graphics driver.
class Rendering {
public:
    /// Whether the runtime draws each frame. Off at first, so that logic runs without a driver.
    static void SetEnabled(bool enabled);
    static bool IsEnabled();

    /// Draws the scene as it stands, enabled or not.
    static void DrawFrame();
    /// The last frame as it was drawn, which is what a window shows of it.
    static Image ReadFrame();
    /// Draws the scene as it stands and returns the picture.
    static Image Capture();
    /// The same as a texture that only the driver holds. It is clear while no frames are drawn.
    static std::shared_ptr<Texture> CopyFrame();
    /// Waits until the driver has finished drawing, for measuring.
    static void Finish();
    /// Puts the last frame into an area of the window: x, y, width and height from the bottom left.
    static void CopyToWindow(glm::ivec4 area);

    /// Of the last frame drawn.
    static const DrawStatistics& GetStatistics();

    /// What ShaderVariantCollection::WarmUp does.
    static void WarmUp(std::span<const std::shared_ptr<Material>> variants);

    /// Raised for each camera, for what is not a Renderer (canvases, debug lines) to add itself.
    static Event<DrawList&>& OnCollect();
    /// Raised last of all, also while the application is paused. Positions are pixels from the bottom left, with z 0.
    static Event<DrawList&>& OnCollectOverlay();
};

} // namespace Quenlo::Engine
