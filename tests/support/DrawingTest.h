#pragma once

#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Rendering.h"
#include "support/EngineTest.h"

namespace Quenlo {

/// An engine with a small square screen and a camera at the origin, which looks along z at a black background and
/// sees as far to each side as ahead. No graphics driver is started until the test draws.
class DrawingTest : public EngineTest {
protected:
    static constexpr int ScreenSide = 64;

    DrawingTest();

    /// With a shader from content/shaders, named without its extension.
    static std::shared_ptr<Engine::Material> MakeMaterial(std::string_view shader, Color color = Color::White);

    static Ref<Engine::MeshRenderer> AddMesh(std::shared_ptr<Engine::Mesh> mesh,
                                             std::shared_ptr<Engine::Material> material, Vector3 position,
                                             Vector3 scale = Vector3(1));

    /// Writes the screen as a PNG into the folder that KQ_PICTURES names, if it names one.
    static void SavePicture(std::string_view name);

    Ref<Engine::Camera> camera;
};

/// The pixel at a fraction of the picture, from its bottom left.
PackedColor PixelAt(const Engine::Image& picture, float x, float y);

testing::Matcher<PackedColor> IsAbout(Color color, float tolerance = 0.03f);
void PrintTo(const PackedColor& color, std::ostream* stream);

} // namespace Quenlo
