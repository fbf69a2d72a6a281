/*
 * Builds one small scene, renders it once and checks the picture by colour at a few points. The
 * constructor sets the camera, sun, fog and shader globals, then adds the landscape, a two-joint
 * figure and a second camera that draws the figure from above into a texture. That texture reaches
 * the road through shader globals, not through a link between objects. The test turns world points
 * into picture fractions, so its positions depend on the numbers used in the setup.
 */
#include "engine/platform/Screen.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/assets/ShaderVariantCollection.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

constexpr int FigureLayer = 14;

// The text has to be a colour that Parse accepts, because the result is dereferenced at once.
Color Hex(std::string_view text) {
    return *Color::Parse(text);
}

/// A sheet of quads, whose corners are placed by their fractions across and along it.
std::shared_ptr<Mesh> MakeSheet(uint32_t columns, uint32_t rows, const std::function<Vector3(Vector2)>& place) {
    auto mesh = std::make_shared<Mesh>();
    for (uint32_t row = 0; row <= rows; ++row)
        for (uint32_t column = 0; column <= columns; ++column) {
            // Both counts must be above zero, since they are divisors here.
            mesh->Uvs.push_back(Vector2(column, row) / Vector2(columns, rows));
            mesh->Positions.push_back(place(mesh->Uvs.back()));
            // Corners lie row by row, columns + 1 to a row. With 2 columns, column 0 of row 1 is
            // corner 3 and the corner above it is 6.
            const uint32_t corner = row * (columns + 1) + column;
            const uint32_t above = corner + columns + 1;
            // The last corner of a row and the whole last row start no quad, as their neighbours
            // would lie outside the sheet.
            if (row < rows && column < columns)
                mesh->Indices.insert(mesh->Indices.end(), {corner, above, above + 1, corner, above + 1, corner + 1});
        }
    return mesh;
}

std::shared_ptr<Mesh> MakeGround(uint32_t columns, uint32_t rows) {
    return MakeSheet(columns, rows, [](Vector2 at) { return Vector3(at.x - 0.5f, 0, at.y - 0.5f); });
}

std::shared_ptr<Mesh> MakeBall() {
    // Rows climb from y = -1 at fraction 0 to y = 1 at fraction 1. AddLandscape relies on this
    // order when it cuts the index list in half.
    const std::shared_ptr<Mesh> ball = MakeSheet(24, 16, [](Vector2 at) {
        const Vector2 angles = at * Vector2(2, 1) * glm::pi<float>();
        return Vector3(std::cos(angles.x) * std::sin(angles.y), -std::cos(angles.y),
                       std::sin(angles.x) * std::sin(angles.y));
    });
    // On a ball of radius one around the origin, a position is also its normal.
    ball->Normals = ball->Positions;
    return ball;
}

/// Every world shader in one picture: a figure on a road by the sea. Set KQ_PICTURES to look at it.
class ShowcaseTest : public DrawingTest {
protected:
    ShowcaseTest() {
        Screen::SetSize({540, 960});
        camera->FieldOfView = 58;
        camera->GetOwner().SetPosition({0, 4, -7});
        camera->GetOwner().SetEulerAngles({14, 0, 0});

        const Ref<SceneObject> sun = SceneObject::Create("Sun");
        sun->AddComponent<Light>()->Tint = Hex("#fff2d8");
        sun->SetEulerAngles({50, 40, 0});
        Atmosphere::Current().Fog = true;
        Shader::Globals().SetVector("_BendingFactor", {0.008f, -0.01f, 0, 0});

        AddLandscape();
        AddFigure();
        AddShadowCamera();
    }

    void AddLandscape() {
        const std::shared_ptr<Mesh> dome = MakeBall();
        // Keeps the upper half: 24 x 16 quads give 2304 indices, and the first 1152 belong to the
        // 8 rows below the equator.
        dome->Indices.erase(dome->Indices.begin(), dome->Indices.begin() + std::ssize(dome->Indices) / 2);
        camera->BackgroundColor = Atmosphere::Current().FogColor;
        AddMesh(dome, MakeMaterial("sky"), {}, Vector3(118));
        // The sea spans x from 2 to 62 and the grass below from -37.3 to 2.7, so they overlap.
        // Their heights, -0.4 and -0.05 with the road at 0, decide which one is seen.
        AddMesh(MakeGround(30, 60), MakeMaterial("sea"), {32, -0.4f, 55}, {60, 1, 130});
        AddMesh(MakeGround(8, 60), lit, {-17.3f, -0.05f, 55}, {40, 1, 130})->Tint = Hex("#6cc93c");
        // The grass keeps the plain lit material, so of these surfaces only the road asks for the
        // projected shadow.
        road->SetKeyword("RECEIVE_SHADOW", true);
        AddMesh(MakeGround(2, 60), road, {0, 0, 55}, {4.4f, 1, 130});

        const std::shared_ptr<Mesh> patch = MakeGround(1, 1);
        const std::shared_ptr<Material> shade = MakeMaterial("contact_shadow");
        gold->SetFloat("_Gloss", 1);
        for (int index = 0; index < 16; ++index) {
            // x cycles through -3.4, -4.3 and -5.2 while z runs from 5 to 95.
            const Vector3 foot(-3.4f - index % 3 * 0.9f, 0, 5 + index * 6.f);
            AddMesh(patch, shade, foot, Vector3(3));
            AddMesh(ball, lit, foot + Vector3(0, 0.8f, 0), {0.3f, 1.2f, 0.3f})->Tint = Hex("#9a5b32");
            AddMesh(ball, lit, foot + Vector3(0, 2.4f, 0), Vector3(1.2f))->Tint =
                Hex(index % 2 ? "#2fae4e" : "#ff7fa8");
            AddMesh(ball, gold, {1.25f, 0.6f, 1 + index * 2.5f}, Vector3(0.3f));
            AddMesh(patch, shade, {1.25f, 0, 1 + index * 2.5f}, Vector3(0.8f));
        }

        const std::shared_ptr<Material> sparkle = MakeMaterial("particles", Hex("#fff6c0"));
        sparkle->SetKeyword("ROUND", true);
        for (const Vector3& place : {Vector3(0.9f, 1.2f, 0.5f), Vector3(1.6f, 1, 0.8f), Vector3(1.3f, 1.5f, 1)})
            AddMesh(Mesh::MakeQuad(), sparkle, place, Vector3(0.3f));
    }

    /// A bean that bows at its middle.
    void AddFigure() {
        const std::shared_ptr<Mesh> bean = MakeBall();
        bean->BindPoses.resize(2);
        for (Vector3& position : bean->Positions) {
            // The weight comes from the height on the unit ball, so it must be taken before the
            // position is squashed below. At y = 0.25 both joints pull with 0.5, and up to -0.4
            // only joint 0 does.
            const float upper = glm::smoothstep(-0.4f, 0.9f, position.y);
            bean->Joints.emplace_back(0, 1, 0, 0);
            bean->Weights.emplace_back(1 - upper, upper, 0, 0);
            position *= Vector3(0.55f, 0.9f, 0.55f);
        }
        const Ref<SceneObject> hips = SceneObject::Create("Hips");
        const Ref<SceneObject> chest = SceneObject::Create("Chest", hips);
        hips->Layer = FigureLayer;
        hips->SetPosition({-0.3f, 1.1f, 0});
        chest->SetLocalEulerAngles({0, 0, 25});

        const Ref<SkinnedMeshRenderer> skin = hips->AddComponent<SkinnedMeshRenderer>();
        skin->Mesh = bean;
        // The order must match the joint numbers 0 and 1 stored in the mesh.
        skin->Joints = {hips, chest};
        const std::shared_ptr<Material> outline = MakeMaterial("outline");
        outline->SetFloat("_Floor", 0.01f);
        skin->Materials = {MakeMaterial("lit", Hex("#ff8a2a")), outline};
    }

    static void AddShadowCamera() {
        const auto map = std::make_shared<RenderTexture>();
        map->Width = map->Height = 128;
        map->Mipmaps = true;
        const Ref<Camera> shadowCamera = SceneObject::Create("Shadow")->AddComponent<Camera>();
        shadowCamera->GetOwner().SetPosition({0, 10, 0});
        shadowCamera->GetOwner().SetEulerAngles({90, 0, 0});
        shadowCamera->Orthographic = true;
        shadowCamera->OrthographicSize = 2;
        // Without this mask the road and landscape would be drawn into the map as well.
        shadowCamera->CullingMask = MaskOf(FigureLayer);
        shadowCamera->BackgroundColor = Color::Clear;
        shadowCamera->TargetTexture = map;

        ShaderValues& globals = Shader::Globals();
        globals.SetTexture("_ShadowMapColor", map);
        globals.SetVector("_ShadowParams", {0.4f, 5, 0.2f, 0});
        // Read from right to left: world to camera, camera to clip space, then x and y from -1..1
        // to 0..1, so 0 becomes 0.5. The product is computed once, so the camera must be set up
        // before this, and a later move would not reach the shaders.
        globals.SetMatrix("_ShadowCameraView", ComposeMatrix({0.5f, 0.5f, 0}, {}, {0.5f, 0.5f, 1}) *
                                                   shadowCamera->GetProjectionMatrix() *
                                                   shadowCamera->GetWorldToCameraMatrix());
    }

    // Divides pixels by the screen size, so x = 270 of 540 becomes 0.5. Depth is dropped, so
    // whatever is drawn in front of the point gives the colour.
    Color ColorOf(const Image& picture, Vector3 world) const {
        const Vector2 at = Vector2(camera->WorldToScreenPoint(world)) / Vector2(Screen::GetSize());
        return PixelAt(picture, at.x, at.y).Unpack();
    }

    // These initialisers run before the constructor body, which is why AddLandscape can already
    // use them.
    std::shared_ptr<Mesh> ball = MakeBall();
    std::shared_ptr<Material> lit = MakeMaterial("lit");
    std::shared_ptr<Material> road = MakeMaterial("lit", Hex("#e0aa62"));
    std::shared_ptr<Material> gold = MakeMaterial("lit", Hex("#ffc61a"));
};

TEST_F(ShowcaseTest, EveryWorldShaderShowsInItsPlace) {
    const Image picture = Rendering::Capture();
    SavePicture("showcase");

    EXPECT_THAT(PixelAt(picture, 0.5f, 0.99f), IsAbout(Hex("#5aa8ff"), 0.15f)) << "sky";
    // x = 4.5 lies beyond the grass edge at 2.7, where nothing covers the sea.
    EXPECT_THAT(ColorOf(picture, {4.5f, -0.4f, 10}), IsAbout(Hex("#30d0d0"), 0.3f)) << "sea";
    EXPECT_THAT(ColorOf(picture, {-0.3f, 1.3f, -0.5f}), IsAbout(Hex("#ff8a2a"), 0.15f)) << "figure";
    EXPECT_THAT(ColorOf(picture, {0.5f, 0, -2}), IsAbout(Hex("#e0aa62"), 0.15f)) << "road";

    // Shadows are measured against open road in the same picture. With a red of about 0.88 the
    // limit is about 0.66.
    const float openRoad = ColorOf(picture, {0.5f, 0, -2}).R;
    EXPECT_LT(ColorOf(picture, {-0.3f, 0, -0.1f}).R, openRoad * 0.75f) << "projected shadow";
    EXPECT_LT(ColorOf(picture, {1.25f, 0, 1}).R, openRoad * 0.75f) << "contact shadow";
    // AddLandscape alone adds 87 meshes (4 surfaces, 16 x 5 in its loop, 3 sparkles), so the bound
    // leaves no room for a draw per mesh.
    EXPECT_LT(Rendering::GetStatistics().Draws, 20);
}

} // namespace
} // namespace Quenlo::Engine
