/*
 * Checks how widgets fit the screen, play films and shape their meshes, mostly on the shared
 * gallery. Tests change the screen or a widget, let frames pass so that layout and loading catch
 * up, and then measure rectangles, vertices or pixels. Films load over several frames, so those
 * tests wait with RunUntil for a callback or a state before they go on. The mesh effects are tried
 * on a plain image, with their fields filled from JSON.
 */
#include "core/json/Json.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/timeline/Director.h"
#include "engine/video/VideoPlayer.h"
#include "toolkit/effects/FxComponent.h"
#include "toolkit/widgets/GalleryTest.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/VideoPlayerComponent.h"
#include "toolkit/widgets/buttons/ButtonLooks.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/fitting/SafeAreaComponent.h"
#include "toolkit/widgets/graphics/GradientMapComponent.h"
#include "toolkit/widgets/graphics/MeshEffects.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

std::string FilmPath(std::string_view name) {
    return Application::GetSettings().StreamingAssetsPath / "tests" / name;
}

TEST_F(GalleryTest, TheSafeAreaFollowsCutOutsABannerAndAResizeWhileABarStaysAtTheEdge) {
    auto& safeArea = Get<SafeAreaComponent>("safe");
    safeArea.SetSafeArea({.Top = 40, .Bottom = 20, .Left = 10});
    // The heights replace one another and do not add up: the last one, 50, is what counts below.
    for (const int banner : {75, 0, 50})
        safeArea.SetBannerHeightInPx(banner);
    // On a screen of 540 by 960 the width is 540 - 10 and the height 960 - 40 - 20 - 50 = 850. The
    // banner's room is taken at the top, as the lower edge stays at 20.
    EXPECT_EQ(WorldRectOf(Find("safe")), (Rect{10, 20, 530, 850}));
    EXPECT_EQ(WorldRectOf(Find("header")), (Rect{0, 800, 540, 160}));

    Screen::SetSize({1080, 2400});
    Frames();
    EXPECT_EQ(WorldRectOf(Find("safe")), (Rect{10, 20, 1070, 2290}));
    // The bar still reaches the upper edge, 2170 + 230 = 2400. Its height is the 90 pixels of
    // cut-out and banner plus a part that doubles with the screen's width: 90 + 70 before, 90 +
    // 140 now.
    EXPECT_EQ(WorldRectOf(Find("header")), (Rect{0, 2170, 1080, 230}));

    safeArea.SetEnabled(false);
    // A disabled component leaves the layout alone but remembers the height. Once it is enabled,
    // the 50 pixels come back: 2290 + 50 = 2340.
    safeArea.SetBannerHeightInPx(0);
    EXPECT_EQ(WorldRectOf(Find("safe")).Height, 2290);
    safeArea.SetEnabled(true);
    Frames();
    EXPECT_EQ(WorldRectOf(Find("safe")).Height, 2340);
}

TEST_F(GalleryTest, ASafeAreaOutsideARectangleSaysSo) {
    // A bare object has no RectTransform, and the complaint arrives among the collected
    // exceptions.
    SceneObject::Create("Loose")->AddComponent<SafeAreaComponent>();
    EXPECT_THAT(TakeExceptions(), ElementsAre(testing::HasSubstr("Safe area component needs rect transform")));
}

TEST_F(GalleryTest, AFittedSpriteCoversTheViewAlsoAfterAResize) {
    for (const glm::ivec2& size : {glm::ivec2(54, 96), glm::ivec2(80, 60)}) {
        Screen::SetSize(size);
        Frames();
        Rendering::DrawFrame();
        const Bounds bounds = Get<Renderer>("sky").GetBounds();
        const Vector3 corner = Get<Camera>("camera").WorldToScreenPoint(bounds.GetCenter() + bounds.GetSize() / 2.f);
        // Projected to the screen, the upper corner of the bounds has to meet the screen's own
        // corner, for a tall as well as a wide shape.
        EXPECT_LT(glm::distance(Vector2(corner), Vector2(size)), 0.01f);
    }
}

TEST_F(GalleryTest, AFilmTakesItsShapeAndPlaysWithItsSound) {
    auto& film = Get<VideoPlayerComponent>("film");
    film.Prepare(FilmPath("Cartoon.mp4"), Note("prepared"));
    // Comes before the film is ready, so it starts neither the film nor the sound, and its
    // callback is dropped.
    film.Play(Note("too early"));
    EXPECT_FALSE(Audio::IsPlaying("Ui_Fanfare"));
    ASSERT_TRUE(RunUntil([&] { return !events.empty(); }));
    EXPECT_EQ(Get<RectTransform>("film").GetSize(), Vector2(200, 200));

    film.Play(Note("ended"));
    EXPECT_TRUE(Audio::IsPlaying("Ui_Fanfare"));
    film.Pause();
    // The film is shorter than these three seconds, so an end reported by now would mean that the
    // pause did not hold.
    Seconds(3);
    film.Resume();
    EXPECT_TRUE(Audio::IsPlaying("Ui_Fanfare"));
    EXPECT_THAT(TakeEvents(), ElementsAre("prepared"));
    Seconds(3);
    EXPECT_THAT(TakeEvents(), ElementsAre("ended"));
}

TEST_F(GalleryTest, AnExpandingFilmGrowsWithTheScreensShapeUpToNineBySixteen) {
    auto& film = Get<VideoPlayerComponent>("film");
    ReadValue(ValueOf(film), JsonValue::Parse(R"({"aspectMode": "ScaleWithScreenSizeMatchModeExpand"})"),
              {.Form = DocumentForm::Content});
    // Heights as a share of the screen's height. Both come to about 1261 pixels: 1.078 * 1170 and
    // 1.314 * 960.
    const std::pair<glm::ivec2, float> heightsInScreens[] = {{{540, 1170}, 1.078f}, {{720, 960}, 1.314f}};
    for (const auto& [screen, expected] : heightsInScreens) {
        Screen::SetSize(screen);
        Frames();
        film.Prepare(FilmPath("Cartoon.mp4"), Note("prepared"));
        // Taking the events here also empties the list, so the second round cannot mistake the
        // first round's note for its own.
        ASSERT_TRUE(RunUntil([&] { return !TakeEvents().empty(); }));
        EXPECT_NEAR(WorldRectOf(Find("film")).Height / static_cast<float>(screen.y), expected, 1e-3f);
    }
}

TEST_F(GalleryTest, AFilmThatFailsLeavesNoCallbackForTheNext) {
    auto& film = Get<VideoPlayerComponent>("film");
    film.Prepare(FilmPath("Missing.mp4"), Note("stale"));
    // The failure shows by the callback being cleared.
    ASSERT_TRUE(RunUntil([&] { return !film.OnVideoPrepared; }));
    // Prepares without a callback of its own, so a note in the list could only come from the
    // failed film.
    film.InternalPrepare(FilmPath("Cartoon.mp4"));
    ASSERT_TRUE(RunUntil([&] { return Get<VideoPlayer>("film").IsPrepared(); }));
    EXPECT_THAT(TakeEvents(), IsEmpty());
}

class MeshEffectTest : public UiTest {
protected:
    /// The mesh of a plain image under an effect with those fields.
    template <class Effect>
    std::vector<UiVertex> Apply(std::string_view fields) {
        const Ref<UiImage> image = AddImage({0, 0, 100, 50});
        // The fields are filled in before GetMesh is called below, so the mesh is read with the
        // effect fully set up.
        ReadValue(ValueOf(*image->GetOwner().AddComponent<Effect>()), JsonValue::Parse(fields),
                  {.Form = DocumentForm::Content});
        return image->GetMesh().Vertices;
    }
};

TEST_F(MeshEffectTest, AGradientRunsTheWayItsNameSays) {
    // From white to black: the brightness at the bottom left, top left, top right and bottom right.
    const std::pair<const char*, std::vector<float>> cases[] = {
        {R"({"mode": "Global", "direction": "DiagonalLeftToRight"})", {1, 0, 0, 1}},
        {R"({"mode": "Global", "direction": "Horizontal"})", {1, 1, 0, 0}},
        {R"({"mode": "Local", "direction": "Vertical"})", {0, 1, 1, 0}},
        {R"({"mode": "Local", "direction": "DiagonalRightToLeft"})", {0, 0.5f, 1, 0.5f}},
    };
    for (const auto& [fields, expected] : cases) {
        std::vector<float> brightness;
        // Between white and black all channels are equal, so red alone gives the brightness.
        for (const UiVertex& vertex : Apply<GradientComponent>(fields))
            brightness.push_back(vertex.Tint.R);
        EXPECT_EQ(brightness, expected) << fields;
    }
}

TEST_F(MeshEffectTest, AStripStartsAtTheEdgeAndAFlipMirrors) {
    const std::vector<UiVertex> strip = Apply<MultipleGradientComponent>(
        R"({"direction": "Horizontal", "gradient": [[0.25, "#ff0000"], [0.5, "#00ff00"], [1, "#0000ff"]]})");
    // Two vertices for each of the three colors. The 100 by 50 image is centered on the origin, so
    // the strip begins at its corner (-50, -25), although the first color is placed at 0.25.
    ASSERT_EQ(strip.size(), 6u);
    EXPECT_EQ(strip[0].Position, Vector2(-50, -25));
    EXPECT_EQ(strip[5].Position, Vector2(25, 25));
    EXPECT_EQ(strip[5].Tint, (Color{0, 0, 1}));

    // The first vertex moves from x = -50 to 50 and keeps its y.
    EXPECT_EQ(Apply<ImageFlip>(R"({"horizontal": true})").front().Position, Vector2(50, -25));
}

TEST_F(GalleryTest, AGradientMapNamesTheMiddleOfItsBand) {
    const auto getRow = [&] { return Get<UiImage>("map2").GetMesh().Vertices.front().Extra.x; };
    // The values fit four bands: the second has its middle at 1.5 / 4 = 0.375. Index 7 lies beyond
    // them and ends up in the last, at 3.5 / 4 = 0.875.
    EXPECT_EQ(getRow(), 0.375f);
    Get<GradientMapComponent>("map2").SetGradientIndex(7);
    EXPECT_EQ(getRow(), 0.875f);
}

TEST_F(GalleryTest, AScreenThatLeavesAndComesBackIsWhereItWas) {
    const auto getPlaces = [&] {
        return std::array{WorldRectOf(Find("dialog")), WorldRectOf(Find("go")), WorldRectOf(Find("effects"))};
    };
    const auto laidOut = getPlaces();
    for (const char* transition : {"in", "out", "in"}) {
        Get<Director>(transition).Play();
        Seconds(0.5f);
        // Each transition must be over before the next begins, or two of them would move the same
        // widgets.
        EXPECT_FALSE(Get<Director>(transition).IsPlaying());
    }
    EXPECT_EQ(getPlaces(), laidOut);
}

TEST_F(GalleryTest, AllWidgetsDrawTogether) {
    Get<Director>("in").Play();
    Get<SafeAreaComponent>("safe").SetSafeArea({.Top = 20});
    Get<SimpleButtonNotificationComponent>("simple").EnableNotification(true, false);
    Get<ButtonNotificationComponent>("swapping").EnableNotification(true, false);
    Get<NumberNotificationComponent>("counting").EnableNotification(12, false);
    Get<ButtonComponent>("buy").SetEnabled(false);
    Get<ButtonStateComponent>("quality").SetState(true);
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(Get<UiText>("gold/amount"), 12480);
    Get<VideoPlayerComponent>("film").Prepare(FilmPath("Cartoon.mp4"), Note("prepared"));
    // No other widget here notes an event, so the list fills when the film is ready. The bar
    // starts after the wait, so its half second does not depend on how long loading took.
    ASSERT_TRUE(RunUntil([&] { return !events.empty(); }));
    Get<ProgressBarComponent>("bar").Init(20, 70, {100}, 0, 2);
    Get<ProgressBarComponent>("bar").StartProgressBarFill();
    Seconds(0.5f);
    SavePicture("widgets");

    const Image picture = Rendering::Capture();
    const auto getColor = [&](std::string_view name, Vector2 offset) {
        // Turns a place in pixels into a share of the screen, which is what PixelAt is given.
        const Vector2 place = (CenterOf(name) + offset) / Vector2(Screen::GetSize());
        return PixelAt(picture, place.x, place.y);
    };
    const PackedColor disabled = getColor("buy", {-60, -5});
    // Equal red and blue show that the disabled button has lost its color.
    EXPECT_EQ(disabled.R, disabled.B);
    const PackedColor firstBand = getColor("map1", {});
    EXPECT_GT(firstBand.G, firstBand.R + 50);
    const PackedColor lastBand = getColor("map4", {});
    EXPECT_GT(lastBand.R, lastBand.G + 50);
}

} // namespace
} // namespace Quenlo::Vantrel
