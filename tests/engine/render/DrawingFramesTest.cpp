/*
 * Draws small scenes through the whole renderer and checks the colour of single pixels, along with
 * the number of draws and late compiles. Most tests place coloured squares and call Seen, which
 * captures a picture and reads one point, given as fractions of the screen from the lower left.
 * Tests about the running game turn rendering on and run frames instead, then read the statistics.
 * Meshes, textures and materials are changed between captures to check that copies made for the
 * graphics driver are renewed.
 */
#include "core/json/Json.h"
#include "engine/application/Application.h"
#include "engine/platform/Screen.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/assets/PictureBands.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/assets/ShaderVariantCollection.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

constexpr Color Red{1, 0, 0};
constexpr Color Green{0, 1, 0};
constexpr Color Blue{0, 0, 1};

class DrawingFramesTest : public DrawingTest {
protected:
    /// A square that covers a quarter of the screen's width.
    Ref<MeshRenderer> AddSquare(Color color, Vector3 position) {
        // At depth z the view is 2z wide, so a scale of z / 2 makes a quarter of it. At {2, 2, 4}
        // the view is 8 wide and the centre lies at 0.5 + 2 / 8 = 0.75 of the screen.
        const Ref<MeshRenderer> square = AddMesh(quad, unlit, position, Vector3(position.z / 2));
        // The colour is a tint and not a material of its own, so that squares of different colours
        // can still share a draw.
        square->Tint = color;
        return square;
    }

    static Ref<Camera> AddCamera(int layer) {
        const Ref<Camera> added = SceneObject::Create("Other")->AddComponent<Camera>();
        added->FieldOfView = 90;
        added->CullingMask = MaskOf(layer);
        return added;
    }

    static PackedColor Seen(float x, float y) { return PixelAt(Rendering::Capture(), x, y); }

    std::shared_ptr<Mesh> quad = Mesh::MakeQuad();
    std::shared_ptr<Material> unlit = MakeMaterial("unlit");
};

TEST_F(DrawingFramesTest, AnEncodedMeshIsDrawnAlsoAfterItWasLongOutOfSight) {
    const auto encoded = std::make_shared<Mesh>();
    encoded->EncodedLevels = {ToContent(*quad).Encode()};
    // The mesh has no decoded positions to measure, so its bounds have to be given for culling.
    encoded->EncodedMin = quad->GetBounds().Min;
    encoded->EncodedMax = quad->GetBounds().Max;
    const Ref<MeshRenderer> square = AddSquare(Red, {2, 2, 4});
    square->Mesh = encoded;
    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Red));

    // With infinity every mesh counts as idle for long enough, so the next capture has to build it
    // again from its encoded level.
    GpuMesh::DropIdle(INFINITY);
    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Red));
}

TEST_F(DrawingFramesTest, InTheRunningGameAFarMeshMayTurnUpLater) {
    Rendering::SetEnabled(true);
    const auto countDraws = [&](float distance) {
        // Each call makes a mesh of its own, so the two cannot share a draw and a count of 2 means
        // that both are visible.
        const auto encoded = std::make_shared<Mesh>();
        encoded->EncodedLevels = {ToContent(*quad).Encode()};
        encoded->EncodedMax = Vector3(1);
        AddSquare(Red, {0, 0, distance})->Mesh = encoded;
        Frames(1);
        return Rendering::GetStatistics().Draws;
    };
    EXPECT_EQ(countDraws(4), 1);
    // The far mesh is still missing in its first frame, so only the near one is counted.
    EXPECT_EQ(countDraws(60), 1);
    EXPECT_TRUE(RunUntil([] { return Rendering::GetStatistics().Draws == 2; }));
}

TEST_F(DrawingFramesTest, EqualMeshesShareADrawAndOnlyFrontsShowMirroredOrNot) {
    AddSquare(Red, {2, 2, 4});
    // Lies at the same point of the screen as the red square but twice as far away, so red has to
    // cover it.
    AddSquare(Blue, {4, 4, 8});
    // Mirroring reverses the winding of the faces, yet the front must stay visible.
    AddSquare(Green, {-2, 2, 4})->GetOwner().SetLocalScale({-2, 2, 2});
    AddSquare(Blue, {2, -2, 4})->GetOwner().SetEulerAngles({0, 180, 0});

    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Red));
    EXPECT_THAT(Seen(0.25f, 0.75f), IsAbout(Green));
    EXPECT_THAT(Seen(0.75f, 0.25f), IsAbout(Color::Black));
    // Three squares go into one draw and the mirrored one needs its own. All four count with two
    // triangles each, also the one seen from behind.
    EXPECT_EQ(Rendering::GetStatistics().Draws, 2);
    EXPECT_EQ(Rendering::GetStatistics().Triangles, 8);

    quad->Indices.clear();
    // Without this the change to the indices would not reach the copy that is drawn.
    quad->MarkChanged();
    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Color::Black));
}

TEST_F(DrawingFramesTest, EdgesAreSmoothedOnTheHighestQualityOnly) {
    // Unturned, the edges would fall exactly between pixels, at 24 and 40 of 64, and smoothing
    // would leave no trace. Turned, white on black gives values between 0 and 255 only where edges
    // are smoothed.
    AddSquare(Color::White, {0, 0, 4})->GetOwner().SetEulerAngles({0, 0, 20});
    for (const int quality : {2, 1}) {
        Application::GetSettings().QualityLevel = quality;
        const Image picture = Rendering::Capture();
        EXPECT_EQ(std::ranges::any_of(picture.Bytes, [](uint8_t byte) { return byte != 0 && byte != 255; }),
                  quality == 2);
    }
}

TEST_F(DrawingFramesTest, ValuesSetAsACameraBeginsBendItsWorldAndTheFogGrowsWithDistance) {
    AddSquare(Red, {0, 0, 100})->GetOwner().SetLocalScale(Vector3(10));
    Camera::OnBeginRendering().Add([](Camera&) { Shader::Globals().SetVector("_BendingFactor", {0, -0.05f, 0, 0}); });
    // Taken back after the camera, so the bend applies to its picture alone.
    Camera::OnEndRendering().Add([](Camera&) { Shader::Globals().SetVector("_BendingFactor", {}); });
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Color::Black));
    EXPECT_THAT(Seen(0.5f, 0.25f), IsAbout(Red));

    // The bend has moved the square 50 down at depth 100, so it is about 112 away. (112 - 12) /
    // (212 - 12) = 0.5, an even mix of red and fog.
    Atmosphere::Current() = {.Fog = true, .FogColor = Blue, .FogStart = 12, .FogEnd = 212};
    EXPECT_THAT(Seen(0.5f, 0.25f), IsAbout({0.5f, 0, 0.5f}));
}

TEST_F(DrawingFramesTest, WhatTheFogHasClosedOverShowsTheSkyBehindIt) {
    Atmosphere::Current() = {.Fog = true, .FogColor = Red, .FogStart = 2, .FogEnd = 4};
    camera->BackgroundColor = Blue;
    // Fills the whole view at depth 5, beyond the fog's end at 4. It must leave neither the fog's
    // red nor anything that hides the cloud farther back.
    AddMesh(quad, unlit, {0, 0, 5}, Vector3(10));
    const std::shared_ptr<Material> cloud = MakeMaterial("unlit", Green);
    // The cloud takes no fog and is drawn at the end of the far things, where it counts as part of
    // the sky.
    cloud->SetRenderQueue(RenderQueue::Far - 1);
    cloud->SetFloat("_Fog", 0);
    AddMesh(quad, cloud, {3, 3, 6}, Vector3(4));
    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Green));
    EXPECT_THAT(Seen(0.25f, 0.75f), IsAbout(Blue));
}

TEST_F(DrawingFramesTest, WhatIsHalfFadedDoesNotShowItsOwnFarSide) {
    Atmosphere::Current() = {.Fog = true, .FogColor = Red, .FogStart = 0, .FogEnd = 10};
    const auto twoSides = std::make_shared<Mesh>();
    // The first three corners are the far side, 0.1 behind the other three.
    twoSides->Positions = {{-1, -1, 0.1f}, {0, 1, 0.1f}, {1, -1, 0.1f}, {-1, -1, 0}, {0, 1, 0}, {1, -1, 0}};
    twoSides->Indices = {3, 4, 5};
    AddMesh(twoSides, unlit, {0, 0, 9});
    const PackedColor front = Seen(0.5f, 0.5f);
    // At distance 9 of 10 the fog takes 0.9, so white turns into {1, 0.1, 0.1}. The surface is
    // also half faded into the black background, which halves that.
    EXPECT_THAT(front, IsAbout({0.5f, 0.05f, 0.05f}, 0.1f));

    // The far side now comes first in the indices. If it were blended as well, it would shine
    // through the half-faded front and change the pixel.
    twoSides->Indices = {0, 1, 2, 3, 4, 5};
    twoSides->MarkChanged();
    EXPECT_EQ(Seen(0.5f, 0.5f), front);
}

TEST_F(DrawingFramesTest, WhatIsOnlyDrawnNearbyFadesInUnlessItAppearsThere) {
    Application::GetSettings().QualityLevel = 0;
    const std::vector<std::byte> level = ToContent(*quad).Encode();
    quad->EncodedMin = quad->GetBounds().Min;
    quad->EncodedMax = quad->GetBounds().Max;
    // Both levels hold the same square, so a change of level cannot alter the picture.
    quad->EncodedLevels = {level, level};
    const Ref<MeshRenderer> square = AddSquare(Red, {0, 0, 10});
    square->FadesIn = true;
    // Seen for the first time while already near, the square is there at once without fading.
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));

    square->GetOwner().SetPosition({0, 0, 50});
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Color::Black));
    // Coming back from out of range does start the fade: half is there after 0.2 seconds and all
    // of it by 0.5.
    square->GetOwner().SetPosition({0, 0, 10});
    Seconds(0.2f);
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red * 0.5f, 0.05f));
    Seconds(0.3f);
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));
}

TEST_F(DrawingFramesTest, AStackDrawsInItsOrderOverTheBasePicture) {
    camera->BackgroundColor = Color::White;
    camera->CullingMask = MaskOf(0);
    AddSquare(Red, {0, 0, 2});
    for (const auto& [layer, color] : {std::pair(5, Green), std::pair(20, Blue)}) {
        // The layer also serves as the depth, so blue is the farthest square. It still wins below,
        // because the order of the stack decides between cameras and not the distance.
        AddSquare(color, {0, 0, layer})->GetOwner().Layer = layer;
        camera->Stack.push_back(AddCamera(layer));
        camera->Stack.back()->IsOverlay = true;
    }
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Blue));
    // Where the overlay cameras draw nothing, the base picture has to remain, so they must not
    // clear it with their own background.
    EXPECT_THAT(Seen(0.1f, 0.1f), IsAbout(Color::White));

    std::ranges::reverse(camera->Stack);
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Green));

    // After the reversal, index 1 is the green camera and index 0 the blue one. The destroyed
    // camera stays in the list as an entry that drawing has to pass over.
    camera->Stack[1]->GetOwner().SetActive(false);
    DestroyImmediate(camera->Stack[0]);
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));
}

TEST_F(DrawingFramesTest, ATextureThatACameraDrawsIsUprightAndReadyInTheSameFrame) {
    const auto target = std::make_shared<RenderTexture>();
    target->Width = target->Height = 16;
    const Ref<Camera> filming = AddCamera(5);
    filming->TargetTexture = target;
    filming->BackgroundColor = Green;
    // Whatever its order, a camera that fills a texture has to be drawn before the one that shows
    // it, or the single capture below would find the texture empty.
    filming->Order = 10;
    AddSquare(Red, {2, 2, 4})->GetOwner().Layer = 5;
    camera->CullingMask = MaskOf(0);
    // Twice the depth in size, the quad fills the screen, so points in the texture and on the
    // screen agree.
    AddMesh(quad, unlit, {0, 0, 1}, Vector3(2))->GetOwnMaterial()->SetTexture(Material::MainTexture, target);

    const Image picture = Rendering::Capture();
    EXPECT_THAT(PixelAt(picture, 0.75f, 0.75f), IsAbout(Red));
    EXPECT_THAT(PixelAt(picture, 0.75f, 0.25f), IsAbout(Green));
}

TEST_F(DrawingFramesTest, ALargePictureIsDrawnUprightFromItsBandsAlsoAfterItWasDropped) {
    Image image(512, 601);
    for (int y = 0; y < image.Height; ++y)
        for (int x = 0; x < image.Width; ++x)
            image.SetPixel(x, y, y < image.Height / 2 ? Red : Green);
    // The texture starts out blank, so any colour on the screen must come from the encoded bands.
    const std::shared_ptr<Texture> texture = Texture::FromImage(Image(image.Width, image.Height));
    texture->Encoded = PictureBands::Encode(image);
    // With fewer bands the test would not show that they are joined correctly.
    ASSERT_GT(PictureBands::Split(texture->Encoded).Whole.size(), 2u);
    EXPECT_TRUE(PictureBands::Decode(texture->Encoded).Bytes == image.Bytes);

    AddMesh(quad, unlit, {0, 0, 1}, Vector3(2))->GetOwnMaterial()->SetTexture(Material::MainTexture, texture);
    for (int round = 0; round < 2; ++round) {
        EXPECT_THAT(Seen(0.5f, 0.55f), IsAbout(Red));
        EXPECT_THAT(Seen(0.5f, 0.45f), IsAbout(Green));
        // Forces the second round to decode and upload the bands again.
        GpuTexture::DropIdle(INFINITY);
    }
}

TEST_F(DrawingFramesTest, OnlyALargeScreenIsGivenAHalvablePictureWhole) {
    const auto encode = [](int side, Color color) {
        Image image(side, side);
        for (int pixel = 0; pixel < side * side; ++pixel)
            image.SetPixel(pixel % side, pixel / side, color);
        return image.EncodePng();
    };
    const std::shared_ptr<Texture> texture = Texture::FromImage(Image(4, 4));
    // The whole picture is followed by one of half the size. Their colours differ, so the pixel
    // tells which of the two was used.
    texture->Encoded = encode(4, Red);
    std::ranges::copy(encode(2, Green), std::back_inserter(texture->Encoded));
    AddMesh(quad, unlit, {0, 0, 1}, Vector3(2))->GetOwnMaterial()->SetTexture(Material::MainTexture, texture);

    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Green));
    // The larger size has to make the texture load again, now with the first picture.
    Screen::SetSize({1000, 100});
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));
}

TEST_F(DrawingFramesTest, ASpriteShowsItsPartOfATextureAndFollowsChangesToIt) {
    Image image(1, 4);
    for (int row = 0; row < 4; ++row)
        image.SetPixel(0, row, row < 2 ? Red : Green);
    const std::shared_ptr<Texture> texture = Texture::FromImage(Image(1, 4));
    texture->Encoded = image.EncodePng();

    const Ref<SpriteRenderer> renderer = SceneObject::Create("Sprite")->AddComponent<SpriteRenderer>();
    renderer->GetOwner().SetLocalPose({0, 0, 1}, {}, Vector3(100));
    renderer->SetSharedMaterial(unlit);
    renderer->Sprite = Sprite::FromTexture(texture);
    // The area counts from the bottom, so rows 2 and 3 are the upper half of the texture, which is
    // red.
    renderer->Sprite->Area = {0, 2, 1, 2};
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));

    texture->Format = TextureFormat::Alpha;
    // The sprite has been drawn already and must pick up the new content. Blended by its alpha,
    // white over the black background comes out as mid grey.
    texture->SetPixels(1, 4, std::array<uint8_t, 8>{0, 0x38, 0, 0x38});
    unlit->Blend = BlendMode::Alpha;
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout({0.5f, 0.5f, 0.5f}));
}

TEST_F(DrawingFramesTest, ASkinFollowsReboundJointsAndCollapsesWithThem) {
    quad->Joints.assign(4, {1, 0, 0, 0});
    quad->Weights.assign(4, {1, 0, 0, 0});
    // All corners hang on joint 1. Its bind pose moves the quad 4 ahead and doubles its size, so a
    // joint at x -2 shows it at 0.25 of the screen. Joint 0 carries no weight and may be null.
    quad->BindPoses = {Matrix4(), ComposeMatrix({0, 0, 4}, {}, Vector3(2))};
    // Even white light leaves the lit material in its plain colour.
    Atmosphere::Current() = {.Ambient = AmbientMode::Flat, .SkyColor = Color::White};
    const Ref<SceneObject> left = SceneObject::Create("Left");
    const Ref<SceneObject> right = SceneObject::Create("Right");
    left->SetPosition({-2, 0, 0});
    right->SetPosition({2, 0, 0});

    const Ref<SkinnedMeshRenderer> skin = SceneObject::Create("Skin")->AddComponent<SkinnedMeshRenderer>();
    // Behind the camera on purpose: the joints alone decide where a skin is drawn and whether it
    // is culled.
    skin->GetOwner().SetPosition({0, 0, -50});
    skin->Mesh = quad;
    skin->SetSharedMaterial(MakeMaterial("lit", Red));
    skin->Joints = {nullptr, left};
    EXPECT_THAT(Seen(0.25f, 0.5f), IsAbout(Red));

    skin->Joints = {nullptr, right};
    EXPECT_THAT(Seen(0.75f, 0.5f), IsAbout(Red));

    // At scale zero all corners meet in one point in the middle of the view, so nothing may be
    // left there.
    right->SetLocalPose({0, 0, 4}, {}, Vector3(0));
    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Color::Black));
}

TEST_F(DrawingFramesTest, TheOverlayIsDrawnLastInPixelsClippedAndAlsoWhilePaused) {
    AddSquare(Red, {0, 0, 1})->GetOwner().SetLocalScale(Vector3(2));
    Rendering::OnCollectOverlay().Add(this, [this](DrawList& list) {
        for (const float left : {0, 32}) {
            // Corners run clockwise from the lower left, in pixels. The two halves cover the full
            // 64x64 screen, and the clip keeps the lower 32 rows.
            const std::array<DynamicVertex, 4> half{
                {{{left, 0, 0}}, {{left, 64, 0}}, {{left + 32, 64, 0}}, {{left + 32, 0, 0}}}};
            list.AddQuads(half, *unlit, {.Tint = Green, .Clip = Rect{0, 0, 64, 32}});
        }
    });
    Rendering::SetEnabled(true);
    Application::RequestPause(true);
    Frames();

    // One draw is the red square, the other both halves, which agree in material and clip.
    EXPECT_EQ(Rendering::GetStatistics().Draws, 2) << "the halves share a draw";
    EXPECT_THAT(Seen(0.75f, 0.25f), IsAbout(Green));
    EXPECT_THAT(Seen(0.75f, 0.75f), IsAbout(Red));
}

TEST_F(DrawingFramesTest, WarmedUpVariantsNeverCompileInAFrameEvenAfterUnloadingOrAChangeOfKeywords) {
    Rendering::SetEnabled(true);
    {
        ShaderVariantCollection collection;
        collection.Variants = {MakeMaterial("lit")};
        collection.WarmUp();
    }
    AddMesh(quad, MakeMaterial("lit"), {0, 0, 4});
    for (const bool lowQuality : {false, true}) {
        Shader::Globals().SetKeyword("_LOW_QUALITY", lowQuality);
        Frames();
        EXPECT_EQ(Rendering::GetStatistics().LateCompiles, 0);
    }

    // The unlit shader was not warmed up. Its late compile shows that the zeros above come from a
    // counter that works.
    AddSquare(Red, {0, 0, 2});
    Frames();
    EXPECT_EQ(Rendering::GetStatistics().LateCompiles, 1);
}

TEST_F(DrawingFramesTest, ABrokenShaderIsReportedByNameAndTheRestIsStillDrawn) {
    const auto broken = std::make_shared<Shader>();
    broken->Name = "wobble";
    // The early queue and the nearer place put the broken object first, so its failure must not
    // stop the red square behind it.
    broken->Text = "#pragma queue 1000\nvoid main() { nonsense; }";
    AddMesh(quad, std::make_shared<Material>(broken), {0, 0, 2});
    AddSquare(Red, {0, 0, 4});

    EXPECT_THAT(Seen(0.5f, 0.5f), IsAbout(Red));
    EXPECT_THAT(TakeExceptions(), testing::ElementsAre(testing::ContainsRegex("wobble.*nonsense")));
}

} // namespace
} // namespace Quenlo::Engine
