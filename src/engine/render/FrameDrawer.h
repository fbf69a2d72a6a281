#pragma once

#include "core/object/Ref.h"
#include "engine/render/gl/Painter.h"
#include "engine/render/gl/RenderTarget.h"

namespace Quenlo::Engine {

class Camera;

/// Draws whole frames, pass by pass, and keeps the last one. Rendering is its public face.
class FrameDrawer {
public:
    /// One frame of many may leave out, for a moment, what has just appeared far away.
    void DrawFrame(bool isLive);

    void AddToWarmUp(std::span<const std::shared_ptr<Material>> variants);
    /// Does nothing unless variants were added, or the global keywords or the quality level changed, since last time.
    void WarmUp();

    const RenderTarget& GetPicture() const { return picture; }
    const DrawStatistics& GetStatistics() const { return statistics; }

private:
    /// What decides, besides a material, which code the driver needs.
    struct WarmUpState {
        size_t VariantCount = 0;
        std::vector<std::string> GlobalKeywords;
        int Samples = 0;
    };

    void AdvanceClock();
    void FindBaseCameras();
    void BindScreen();
    void DrawToTexture(Camera& base);
    void DrawStack(Camera& base);
    void DrawCamera(Camera& camera, bool mayClearPicture);
    void DrawOverlay();

    Painter painter;
    DrawList list;
    RenderTarget picture;
    RenderTarget multisampled;
    DrawStatistics statistics;
    std::vector<Ref<Camera>> baseCameras;

    double clock = 0;
    double lastDrawTime = 0;

    std::vector<std::shared_ptr<Material>> warmUpVariants;
    WarmUpState warmedUp;
};

} // namespace Quenlo::Engine
