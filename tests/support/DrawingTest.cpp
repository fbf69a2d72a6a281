/*
 * Sets up a small scene that a test can draw, and compares the pixels that come back. The
 * constructor fixes the screen size and the main camera; a test then makes materials, places
 * meshes and checks single pixels against a colour with some tolerance.
 */
#include "support/DrawingTest.h"

#include "core/bytes/Files.h"
#include "engine/platform/Screen.h"

namespace Quenlo {

using namespace Engine;

DrawingTest::DrawingTest() : camera(SceneObject::Create("Camera")->AddComponent<Camera>()) {
    Screen::SetSize({ScreenSide, ScreenSide});
    camera->FieldOfView = 90;
    camera->IsMain = true;
}

std::shared_ptr<Material> DrawingTest::MakeMaterial(std::string_view shader, Color color) {
    const std::filesystem::path file = ProgramFolder() / "../../../content/shaders" / fmt::format("{}.glsl", shader);
    auto material = std::make_shared<Material>(Shader::FromFile(file));
    // White sets nothing, so the material keeps whatever colour it starts with.
    if (color != Color::White)
        material->SetColor(Material::MainColor, color);
    return material;
}

Ref<MeshRenderer> DrawingTest::AddMesh(std::shared_ptr<Mesh> mesh, std::shared_ptr<Material> material, Vector3 position,
                                       Vector3 scale) {
    const Ref<SceneObject> object = SceneObject::Create("Mesh");
    object->SetLocalPose(position, {}, scale);
    const Ref<MeshRenderer> renderer = object->AddComponent<MeshRenderer>();
    renderer->Mesh = std::move(mesh);
    renderer->SetSharedMaterial(std::move(material));
    return renderer;
}

void DrawingTest::SavePicture(std::string_view name) {
    if (const char* folder = std::getenv("KQ_PICTURES"))
        Rendering::Capture().SavePng(std::filesystem::path(folder) / fmt::format("{}.png", name));
}

PackedColor PixelAt(const Image& picture, float x, float y) {
    // Rows count from the top, so y is flipped: at a height of 64, y = 0.25 reads row 64 - 1 - 16
    // = 47. Both fractions must stay below 1, or the index leaves the picture.
    return picture.GetPixel(static_cast<int>(x * picture.Width),
                            picture.Height - 1 - static_cast<int>(y * picture.Height));
}

testing::Matcher<PackedColor> IsAbout(Color color, float tolerance) {
    const auto channelIsAbout = [&](const char* name, uint8_t PackedColor::* channel) {
        const int wanted = PackedColor(color).*channel;
        // The default tolerance of 0.03 allows 7 steps of 255 either way. The bounds are ints, so
        // a wanted 0 gives -7 to 7 without wrapping. Alpha is not compared.
        const int slack = static_cast<int>(tolerance * 255);
        return testing::Field(name, channel, testing::AllOf(testing::Ge(wanted - slack), testing::Le(wanted + slack)));
    };
    return testing::AllOf(channelIsAbout("R", &PackedColor::R), channelIsAbout("G", &PackedColor::G),
                          channelIsAbout("B", &PackedColor::B));
}

void PrintTo(const PackedColor& color, std::ostream* stream) {
    *stream << fmt::format("({}, {}, {}, {})", color.R, color.G, color.B, color.A);
}

} // namespace Quenlo
