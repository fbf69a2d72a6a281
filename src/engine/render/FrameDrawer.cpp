/*
 * Draws a frame in a fixed order: cameras with target textures, then the screen's cameras, then
 * the overlay. Each pass fills the one shared list, publishes its view as global shader values and
 * has the painter draw the list, so a pass must be painted before the next is collected. Before
 * the passes, shader variants are warmed up, the shader clock moves on and the base cameras are
 * listed. After them, a multisampled picture is resolved and idle meshes and textures are dropped.
 */
#include "engine/render/FrameDrawer.h"

#include "engine/application/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Screen.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Rendering.h"
#include "engine/render/SceneCollector.h"
#include "engine/render/WorldBend.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/gl/Program.h"
#include "engine/scene/Time.h"

#include <glm/ext/matrix_clip_space.hpp>

namespace Quenlo::Engine {
namespace {

constexpr int SmoothedQualityLevel = 2;
/// Every OpenGL ES 3 driver has this many.
constexpr int SmoothingSamples = 4;
/// The shaders' clock starts over after this many seconds, before a float gets too coarse for it.
constexpr double ClockPeriod = 3600;
/// What has been out of sight for longer is taken from the driver.
constexpr double MostIdleSeconds = 2;

const PropertyId ViewProjectionId = "_ViewProjection";
const PropertyId CameraPositionId = "_CameraPosition";
const PropertyId TargetSizeId = "_TargetSize";
const PropertyId BendPivotId = "_BendPivot";
const PropertyId BendPerSquareUnitId = "_BendPerSquareUnit";
const PropertyId ClockId = "_Clock";
const PropertyId UpdateSpeedId = "_UpdateSpeed";

// Zero means no smoothing; BindScreen then draws straight into the picture and there is nothing to
// resolve.
int GetScreenSamples() {
    return Application::GetSettings().QualityLevel >= SmoothedQualityLevel ? SmoothingSamples : 0;
}

// These globals stay in force until the next call, so each pass must publish its own view before
// it paints.
void PublishView(const Matrix4& worldToClip, Vector3 eye, Vector2 targetSize, const WorldBend& bend) {
    ShaderValues& globals = Shader::Globals();
    globals.SetMatrix(ViewProjectionId, worldToClip);
    globals.SetVector(CameraPositionId, {eye, 1});
    globals.SetVector(TargetSizeId, {targetSize, 0, 0});
    globals.SetVector(BendPivotId, {bend.Pivot, 0});
    globals.SetVector(BendPerSquareUnitId, {bend.PerSquareUnit, 0});
}

/// Positions are pixels, and the world's bend and fog do not apply.
void PublishScreenView() {
    const Vector2 size = Screen::GetSize();
    // Maps pixel (0, 0) to the lower left corner of clip space. On a screen 800 wide, x = 400
    // lands at 0 and x = 800 at 1.
    PublishView(glm::orthoLH_NO(0.f, size.x, 0.f, size.y, -1.f, 1.f), {0, 0, -1}, size, {});
    // A default atmosphere replaces the current one in the shader values. DrawCamera publishes the
    // current one again for each camera.
    Atmosphere().Publish();
}

/// A quad with every kind of vertex data that a mesh can have.
std::shared_ptr<Mesh> MakeWarmUpMesh() {
    const std::shared_ptr<Mesh> quad = Mesh::MakeQuad();
    quad->Joints.resize(quad->Positions.size());
    // All the weight goes to each vertex's first joint, to go with the single bind pose below.
    quad->Weights.assign(quad->Positions.size(), {1, 0, 0, 0});
    quad->BindPoses.emplace_back();
    return quad;
}

} // namespace

void FrameDrawer::DrawFrame(bool isLive) {
    GraphicsContext::Require();
    WarmUp();
    // Holds only while this frame is drawn and is taken back below. When it is false, mesh
    // renderers submit the level they want even if it is not ready yet.
    MeshRenderer::MayWaitForMeshes = GpuTexture::MayWaitForPixels = isLive;
    AdvanceClock();
    FindBaseCameras();
    statistics = {};
    // Read after WarmUp, so that what was compiled there does not count as late.
    const int compiledBefore = Program::GetCompiledCount();

    const auto drawsToTexture = [](const Ref<Camera>& camera) { return camera && camera->TargetTexture; };
    // Textures are drawn before the screen, so that the screen's cameras can show this frame's
    // content. A callback may destroy a camera during the loop, hence the test of each reference.
    for (const Ref<Camera>& camera : baseCameras)
        if (drawsToTexture(camera))
            DrawToTexture(*camera);

    // Drawing to textures leaves their targets bound, so the screen is bound only now. It is
    // cleared even if no camera draws or the first one clears nothing.
    BindScreen();
    RenderTarget::Clear(Color::Black.ToVector());
    for (const Ref<Camera>& camera : baseCameras)
        if (camera && !drawsToTexture(camera))
            DrawStack(*camera);
    DrawOverlay();
    MeshRenderer::MayWaitForMeshes = GpuTexture::MayWaitForPixels = false;
    // Must follow the overlay, or the overlay would be missing from the picture.
    if (GetScreenSamples() > 0)
        multisampled.ResolveInto(picture);
    statistics.LateCompiles = Program::GetCompiledCount() - compiledBefore;
    GpuMesh::DropIdle(Time::GetUnscaledTime() - MostIdleSeconds);
    GpuTexture::DropIdle(Time::GetUnscaledTime() - MostIdleSeconds);
}

void FrameDrawer::AddToWarmUp(std::span<const std::shared_ptr<Material>> variants) {
    // WarmUp dereferences every entry, so nulls are left out here.
    std::ranges::copy_if(variants, std::back_inserter(warmUpVariants),
                         [](const auto& variant) { return variant != nullptr; });
}

void FrameDrawer::WarmUp() {
    const std::vector<std::string>& keywords = Shader::Globals().Keywords;
    // Variants are only ever added, so comparing their number is enough to notice new ones.
    if (warmedUp.VariantCount == warmUpVariants.size() && warmedUp.GlobalKeywords == keywords &&
        warmedUp.Samples == GetScreenSamples())
        return;
    warmedUp = {warmUpVariants.size(), keywords, GetScreenSamples()};

    // Drivers put off most of their compiling until a program first draws, so each variant draws a speck.
    const std::shared_ptr<Mesh> speck = MakeWarmUpMesh();
    const DrawOptions options{.ToWorld = ComposeMatrix({2, 2, 0}, {}, Vector3(2))};
    list.Begin(nullptr);
    for (const std::shared_ptr<Material>& variant : warmUpVariants) {
        // A variant without the keyword gets an empty span, and so no joint rows.
        list.AddSkinnedMesh(*speck, *variant, {&options.ToWorld, variant->IsKeywordEnabled("SKINNED") ? 1u : 0u},
                            options);
    }
    // The specks go into the real screen target, so that its sample count is the one used for
    // drawing. In DrawFrame the black clear comes later and wipes them out.
    BindScreen();
    PublishScreenView();
    DrawStatistics ignored;
    painter.Paint(list, ignored);
    Program::ReleaseCompiler();
}

void FrameDrawer::AdvanceClock() {
    ShaderValues& globals = Shader::Globals();
    const Vector4* speed = globals.FindVector(UpdateSpeedId);
    // Adds up scaled steps instead of scaling the whole time, so a change of speed causes no jump:
    // at 100, going from speed 1 to 2 leads to 102 a second later, not to 200.
    clock += (Time::GetTime() - lastDrawTime) * (speed != nullptr ? speed->x : 1);
    lastDrawTime = Time::GetTime();
    // The clock itself runs on as a double, and only the published value wraps: 3601 becomes 1.
    globals.SetFloat(ClockId, static_cast<float>(std::fmod(clock, ClockPeriod)));
}

void FrameDrawer::FindBaseCameras() {
    // A copy is drawn from, so callbacks that enable or disable cameras do not disturb the loops
    // in DrawFrame. The serial settles equal orders, which this sort would otherwise leave open.
    baseCameras.clear();
    const ActiveList<Camera>& cameras = Camera::GetEnabled();
    for (size_t index = 0; index < cameras.GetCount(); ++index)
        if (!cameras[index].IsOverlay)
            baseCameras.emplace_back(cameras[index]);
    std::ranges::sort(baseCameras, {},
                      [](const Ref<Camera>& camera) { return std::pair(camera->Order, camera->GetSerial()); });
}

void FrameDrawer::BindScreen() {
    const int samples = GetScreenSamples();
    (samples > 0 ? multisampled : picture).Bind(Screen::GetSize(), samples);
}

void FrameDrawer::DrawToTexture(Camera& base) {
    // This copy keeps the texture alive if a callback changes the camera's target while it is
    // being drawn to.
    const std::shared_ptr<RenderTexture> texture = base.TargetTexture;
    texture->GetTarget().Bind(*texture);
    DrawStack(base);
    // The smaller levels are made from the finished picture, so this must come after the whole
    // stack.
    GpuTexture::RefreshMipmaps(*texture);
}

void FrameDrawer::DrawStack(Camera& base) {
    DrawCamera(base, true);
    // By index, because a camera's callbacks may change the stack.
    for (size_t index = 0; index < base.Stack.size(); ++index)
        if (Camera* overlay = base.Stack[index].Get(); overlay != nullptr && overlay->IsActiveAndEnabled())
            DrawCamera(*overlay, false);
}

void FrameDrawer::DrawCamera(Camera& camera, bool mayClearPicture) {
    // Raised before anything is read from the camera here, so that changes made by handlers count
    // for this pass.
    Camera::OnBeginRendering().RaiseGuarded(camera);

    if (camera.Clear != ClearMode::Nothing) {
        // An overlay camera set to clear the colour still clears the depth, so that it draws over
        // the base camera's picture without being hidden by it.
        const bool clearsPicture = mayClearPicture && camera.Clear == ClearMode::Color;
        RenderTarget::Clear(clearsPicture ? std::optional(camera.BackgroundColor.ToVector()) : std::nullopt);
    }
    CollectScene(camera, list);
    PublishView(camera.GetProjectionMatrix() * camera.GetWorldToCameraMatrix(), camera.GetPosition(),
                camera.GetPixelSize(), WorldBend::FromGlobals());
    Atmosphere::Current().Publish();
    painter.Paint(list, statistics);

    Camera::OnEndRendering().RaiseGuarded(camera);
}

void FrameDrawer::DrawOverlay() {
    list.Begin(nullptr);
    Rendering::OnCollectOverlay().RaiseGuarded(list);
    if (!list.IsEmpty()) {
        // Clears only the depth, so that the scene cannot hide the overlay.
        RenderTarget::Clear(std::nullopt);
        PublishScreenView();
        painter.Paint(list, statistics);
    }
}

} // namespace Quenlo::Engine
