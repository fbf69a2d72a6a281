/*
 * Checks the rules that materials, shaders, meshes and images keep before anything is drawn: who
 * owns a copy, which values are taken over and which input is refused. Refusals are exceptions
 * whose text names the culprit, so an author can find it in the content.
 */
#include "core/json/Json.h"
#include "engine/scene/Instantiate.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

using RenderAssetsTest = DrawingTest;

TEST_F(RenderAssetsTest, AnOwnMaterialIsCopiedOnceAndNeverLeaksIntoTheSharedOneOrAClone) {
    const std::shared_ptr<Material> shared = MakeMaterial("lit", Color::Black);
    shared->SetRenderQueue(2015);
    const Ref<MeshRenderer> renderer = AddMesh(Mesh::MakeQuad(), shared, {});

    // The first call copies the shared material and later calls return that copy, so changes to it
    // stay with this renderer.
    const std::shared_ptr<Material> own = renderer->GetOwnMaterial();
    EXPECT_EQ(renderer->GetOwnMaterial(), own);
    EXPECT_THAT(own->Name, HasSubstr("Instance"));
    EXPECT_EQ(own->GetColor("_Color"), Color::Black);
    EXPECT_EQ(own->GetRenderQueue(), 2015);
    own->SetFloat("_Intensity", 2);
    EXPECT_EQ(shared->GetFloat("_Intensity"), 1);

    // A shared material handed in as the own one is still copied on the next access, whereas one
    // that is already an own copy is taken as it is.
    renderer->SetOwnMaterial(shared);
    EXPECT_NE(renderer->GetOwnMaterial(), shared);
    renderer->SetOwnMaterial(own);
    EXPECT_EQ(renderer->GetOwnMaterial(), own);

    const Ref<SceneObject> clone = Instantiate(Ref<SceneObject>(renderer->GetOwner()));
    EXPECT_NE(clone->GetComponent<Renderer>()->GetOwnMaterial(), own);
}

TEST_F(RenderAssetsTest, AMaterialTakesAuthoredValuesAndRefusesNamesItsShaderLacks) {
    const std::shared_ptr<Material> material = MakeMaterial("lit");
    // Runs the steps of loading in order: read the values, let the material take them up, then
    // validate. The unknown names below surface as exceptions from this sequence.
    const auto load = [&](std::string_view text) {
        ReadValue(material->AsValue(), JsonValue::Parse(text), {.Form = DocumentForm::Content});
        material->WhenLoaded();
        ValidateValue(material->AsValue(), {});
    };

    load(R"({"colors": {"_Color": "#000000"}, "vectors": {"_TextureTiling": [2, 3, 0, 0]}, "blend": "Additive"})");
    // Tiling and offset share one vector. The offset replaces its last two numbers and leaves the
    // loaded 2 and 3 alone.
    material->SetTextureOffset({0.5f, 0});
    EXPECT_EQ(material->GetColor("_Color"), Color::Black);
    EXPECT_EQ(material->GetVector("_TextureTiling"), Vector4(2, 3, 0.5f, 0));
    // Comparing the whole state also shows that loading the blend mode left the other settings at
    // their defaults.
    EXPECT_EQ(material->GetRenderState(), RenderState{.Blend = BlendMode::Additive});

    EXPECT_THAT([&] { load(R"({"keywords": ["SHINY"]})"); }, ThrowsMessage<Exception>(HasSubstr("no keyword SHINY")));
    EXPECT_THAT([&] { load(R"({"floats": {"_Rimm": 1}})"); }, ThrowsMessage<Exception>(HasSubstr("no property _Rimm")));
}

TEST_F(RenderAssetsTest, AShaderLineThatMakesNoSenseIsQuoted) {
    for (const char* line :
         {"#pragma blend Add", "#pragma queue late", "#pragma", "uniform vec4 _Color = red;", "uniform = 1;"})
        EXPECT_THAT([&] { ShaderSource{line}; }, ThrowsMessage<FormatException>(HasSubstr(line)));
}

TEST_F(RenderAssetsTest, AMeshWhoseListsDoNotFitIsRefused) {
    // A quad has four corners and six indices. The faults are three colours for four corners, an
    // index of 4 where 3 is the last, five indices that make no whole triangles, and joints added
    // without bind poses.
    const std::function<void(Mesh&)> faults[] = {
        [](Mesh& mesh) { mesh.Colors.resize(3); },
        [](Mesh& mesh) { mesh.Indices = {0, 1, 4}; },
        [](Mesh& mesh) { mesh.Indices.pop_back(); },
        [](Mesh& mesh) { mesh.Joints = mesh.Weights = std::vector<Vector4>(4); },
    };
    for (const auto& spoil : faults) {
        // Each fault gets a fresh quad, so an earlier one cannot cause the exception.
        const std::shared_ptr<Mesh> mesh = Mesh::MakeQuad();
        spoil(*mesh);
        EXPECT_THROW(mesh->Validate(), FormatException);
    }
}

TEST_F(RenderAssetsTest, ComputedNormalsPointOutOfClockwiseFaces) {
    const std::shared_ptr<Mesh> quad = Mesh::MakeQuad();
    quad->RecalculateNormals();
    // The faces are clockwise as seen from -z, where a camera looking along +z stands, so the
    // normals point back at it.
    EXPECT_THAT(quad->Normals, testing::Each(Vector3(0, 0, -1)));
}

TEST_F(RenderAssetsTest, APictureSurvivesPngAndADamagedOneIsRefused) {
    Image image(3, 2);
    // A single pixel at the end of the first row of a picture that is not square would reveal
    // swapped axes. Its four different values would reveal swapped channels, and its low alpha any
    // loss of colour in nearly clear pixels.
    image.SetPixel(2, 0, {1, 2, 3, 4});
    std::vector<std::byte> png = image.EncodePng();
    EXPECT_EQ(Image::Decode(png).Bytes, image.Bytes);

    // Half a file still begins like a PNG, so the damage only shows further in. Empty input has to
    // give the same kind of exception.
    png.resize(png.size() / 2);
    EXPECT_THROW(Image::Decode(png), FormatException);
    EXPECT_THROW(Image::Decode({}), FormatException);
}

} // namespace
} // namespace Quenlo::Engine
