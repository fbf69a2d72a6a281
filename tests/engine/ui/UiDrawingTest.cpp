/*
 * Draws canvases and compares single pixels of the captured picture, covering slicing, fills,
 * clipping, fading, materials, sorting, batching and text in the world. A test builds its scene
 * with the fixture's helpers and then calls ExpectPixels, which runs a frame before capturing, so
 * changes made just before the call are part of the picture. Points often sit a few pixels either
 * side of an edge, so that a small shift of the shape fails the test. The last test also saves its
 * picture.
 */
#include "core/math/Scalars.h"
#include "engine/platform/Screen.h"
#include "engine/render/assets/Sprite.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"
#include "engine/ui/graphics/MeshModifier.h"
#include "engine/ui/text/WorldText.h"
#include "support/UiTest.h"

namespace Quenlo::Engine {
namespace {

constexpr Color Red{1, 0, 0, 1};
constexpr Color Green{0, 1, 0, 1};
constexpr Color Blue{0, 0, 1, 1};

// Dereferences the parsed result unchecked, so the text must be a valid colour.
Color Hex(std::string_view text) {
    return *Color::Parse(text);
}

/// A disc with a rim, which slices into a rounded panel.
std::shared_ptr<Sprite> MakeDisc(Color face, Color rim) {
    constexpr int Radius = 32;
    Image image(2 * Radius, 2 * Radius);
    for (int y = 0; y < image.Height; ++y)
        for (int x = 0; x < image.Width; ++x) {
            // Distance inwards from the disc's edge, measured at the texel's centre. The colour
            // passes from rim to face between depths 6 and 7, and alpha rises from 0 to 1 over the
            // outermost texel.
            const float depth = Radius - glm::length(Vector2(x, y) + 0.5f - Vector2(Radius));
            image.SetPixel(x, y, Lerp(rim, face, depth - 6).WithAlpha(Clamp01(depth)));
        }
    const std::shared_ptr<Sprite> sprite = Sprite::FromTexture(Texture::FromImage(std::move(image)));
    // Borders of 31 on each side of the 64 wide image leave two texels in the middle to stretch.
    sprite->Border = Vector4(Radius - 1);
    return sprite;
}

// Counts how often a graphic's mesh is built and leaves the mesh as it is. It has to sit on the
// same object as the graphic it watches.
class BuildCounter : public MeshModifier {
    QN_TYPE(BuildCounter, MeshModifier);

    int Builds = 0;

    void ModifyMesh(UiMesh&) override { ++Builds; }
};

class UiDrawingTest : public UiTest {
protected:
    void ExpectPixels(std::initializer_list<std::pair<glm::ivec2, Color>> pixels) {
        Frames();
        const Image picture = Rendering::Capture();
        // Points count y from the bottom and picture rows from the top: in a picture 800 high, y 2
        // is row 797.
        for (const auto& [at, color] : pixels)
            EXPECT_THAT(picture.GetPixel(at.x, picture.Height - 1 - at.y), IsAbout(color)) << at.x << ", " << at.y;
    }
};

TEST_F(UiDrawingTest, ImagesAreSlicedFilledClippedAndFaded) {
    const auto addBar = [&](float y, float amount) {
        const Ref<UiImage> bar = AddImage({0, y, 400, 100});
        bar->SetSprite(MakeDisc(Green, Red));
        bar->SetSliced(true);
        bar->SetFill(ImageFill::Right);
        bar->SetFillAmount(amount);
    };
    // Half of 400 ends at x 200. The right rim is expected at 197, so the fill narrows the whole
    // sliced panel instead of cutting it off in the middle.
    addBar(0, 0.5f);
    // Too short for both its ends.
    addBar(100, 0.08f);
    const Ref<UiImage> dial = AddImage({0, 200, 100, 100}, Blue);
    dial->SetFill(ImageFill::Clockwise);
    // 0.3 of a turn is 108 degrees clockwise from the top. Seen from the centre (50, 250), the
    // point (97, 240) lies at about 102 degrees and is filled, (55, 205) at about 174 is not, and
    // (45, 295), just short of a full turn, is not either.
    dial->SetFillAmount(0.3f);
    const Ref<SceneObject> window = AddRect({100, 400, 100, 100});
    window->AddComponent<RectClip>();
    window->AddComponent<CanvasGroup>()->Alpha = 0.5f;
    // The child reaches well beyond the window and is tilted, so the straight edges expected at x
    // 200 and y 500 can only come from the clip. Half alpha over black gives the red of 0.5.
    AddImage({50, 50, 200, 200}, Red, window)->GetOwner().SetLocalEulerAngles({0, 0, 5});

    // The short bar is 0.08 * 400 = 32 wide, while its two ends need 62. It shrinks in height too:
    // (16, 150) is filled, but (16, 120) stays black.
    ExpectPixels({{{2, 2}, Color::Black},
                  {{3, 50}, Red},
                  {{9, 50}, Green},
                  {{190, 50}, Green},
                  {{197, 50}, Red},
                  {{202, 50}, Color::Black},
                  {{16, 150}, Green},
                  {{30, 150}, Red},
                  {{16, 120}, Color::Black},
                  {{97, 297}, Blue},
                  {{97, 240}, Blue},
                  {{55, 205}, Color::Black},
                  {{45, 295}, Color::Black},
                  {{198, 498}, {0.5f, 0, 0, 1}},
                  {{202, 498}, Color::Black},
                  {{198, 502}, Color::Black}});
}

TEST_F(UiDrawingTest, MaterialsGreyOrRecolourAnImage) {
    const Ref<UiImage> greyed = AddImage({0, 0, 100, 100}, Green);
    greyed->SetMaterial(MakeMaterial("ui"));
    // Pure green turns into an equal grey of 0.59, green's weight in the brightness.
    greyed->GetMaterial()->SetKeyword("GREYED", true);

    // Two texels, of which the second is blue; the untinted image must pick that far end of the
    // ramp.
    Image ramp(2, 1);
    ramp.SetPixel(1, 0, Blue);
    const Ref<UiImage> mapped = AddImage({100, 0, 100, 100});
    mapped->SetMaterial(MakeMaterial("ui"));
    mapped->GetMaterial()->SetKeyword("GRADIENT_MAP", true);
    mapped->GetMaterial()->SetTexture("_GradientMap", Texture::FromImage(std::move(ramp)));

    ExpectPixels({{{50, 50}, {0.59f, 0.59f, 0.59f, 1}}, {{150, 50}, Blue}});
}

TEST_F(UiDrawingTest, CameraCanvasesSortWithEachOtherAndSurviveAPlaneDistanceOfZero) {
    const Ref<Canvas> popup = AddCanvas(SceneObject::Create("Popup"));
    AddImage({0, 0, 400, 800}, Red);
    AddImage({0, 0, 200, 400}, Green, popup->GetOwner());
    // An arbitrary pose: both canvases have to follow the camera for the pixels to come out the
    // same as on a flat screen.
    camera->GetOwner().SetLocalPose({5, 6, 7}, glm::angleAxis(1.0f, Axis::Up), Vector3(1));
    for (const Ref<Canvas>& each : {canvas, popup}) {
        each->SetRenderMode(RenderMode::ScreenCamera);
        each->SetCamera(camera);
    }
    // At distance 0 the canvas would lie in the camera's own position, yet it must still show, and
    // above the other one because of its sorting order.
    popup->SetPlaneDistance(0);
    popup->SortingOrder = 40;
    ExpectPixels({{{198, 398}, Green}, {{202, 398}, Red}, {{399, 799}, Red}});

    popup->SetEnabled(false);
    ExpectPixels({{{198, 398}, Red}});
}

TEST_F(UiDrawingTest, RowsShareDrawsWithoutChangingWhatCoversWhatAndAStillFrameBuildsNothing) {
    Ref<UiText> label;
    for (const float y : {0.f, 100.f, 200.f, 300.f}) {
        AddImage({0, y, 400, 90}, Blue);
        label = AddText({0, y, 400, 90}, "I", {.Size = 50});
    }
    // Added before the first frame, so that the label's first build is counted too.
    const Ref<BuildCounter> counter = label->GetOwner().AddComponent<BuildCounter>();
    ExpectPixels({{{200, 345}, Color::White}});
    // Images and labels alternate in the hierarchy, but no label touches another row's image, so
    // all images can go into one draw and all labels into a second.
    EXPECT_EQ(Rendering::GetStatistics().Draws, 2);

    // Added last, the cover must hide the last label while the other labels stay visible, so that
    // label may no longer be drawn after all the images.
    const Ref<UiImage> cover = AddImage({0, 300, 400, 90}, Red);
    // Setting the same text again must not cause a build, and neither must the move below; the
    // count stays at 1 to the end.
    label->SetText("I");
    ExpectPixels({{{200, 345}, Red}, {{200, 45}, Color::White}});
    Destroy(cover->GetOwner());
    label->GetRectTransform().SetAnchoredPosition({100, 345});
    ExpectPixels({{{200, 345}, Blue}, {{100, 345}, Color::White}});
    EXPECT_EQ(counter->Builds, 1);
}

TEST_F(UiDrawingTest, TextsAndCanvasesStandInTheWorld) {
    const Ref<WorldText> sign = SceneObject::Create("Sign")->AddComponent<WorldText>();
    sign->GetOwner().SetLocalPosition({0, 2, 4});
    sign->SetFont(font);
    sign->SetFontSize(1);
    sign->SetText("I");
    sign->Tint = Red;
    sign->SetSharedMaterial(MakeMaterial("text"));
    sign->GetSharedMaterial()->SetKeyword("WORLD", true);
    AddImage({150, 350, 100, 100}, Green);
    canvas->SetRenderMode(RenderMode::World);
    // At a scale of 0.01 the canvas of 400 by 800 is 4 by 8 units large. It stands as far below
    // the camera's axis as the sign stands above it, hence the mirrored heights of 200 and 600.
    canvas->GetOwner().SetLocalPose({0, -2, 4}, {}, Vector3(0.01f));
    ExpectPixels({{{200, 600}, Red}, {{230, 600}, Color::Black}, {{200, 200}, Green}});
}

TEST_F(UiDrawingTest, ADialogShowsItsButtonAndRichText) {
    Screen::SetSize({540, 960});
    camera->BackgroundColor = Hex("#4aa8f0");
    const auto addPanel = [&](const Rect& area, Color face, Color rim) {
        const Ref<UiImage> panel = AddImage(area);
        panel->SetSprite(MakeDisc(face, rim));
        panel->SetSliced(true);
    };
    const auto finish = std::make_shared<FontMaterial>();
    finish->OutlineWidth = 0.1f;
    finish->OutlineColor = finish->ShadowColor = Hex("#3a2160");
    const auto icons = std::make_shared<InlineSpriteSheet>();
    icons->Sprites = {MakeDisc(Hex("#ffd633"), Hex("#c77700"))};
    const auto addTitle = [&](const Rect& area, std::string_view words, float size) {
        // Without wrapping, a title that is too wide has to shrink to fit its area.
        const Ref<UiText> text = AddText(area, words, {.Size = size, .Wrap = false, .ShrinkToFit = true});
        text->SetFontMaterial(finish);
        text->SetSpriteSheet(icons);
        return text;
    };

    const Ref<UiText> title = addTitle({20, 780, 500, 170}, "<b>Quest!</b>", 130);
    title->SetUseGradient(true);
    title->SetGradient({Hex("#fff7a0"), Hex("#fff7a0"), Hex("#ff9a1a"), Hex("#ff9a1a")});
    addTitle({20, 700, 500, 80}, "Новый рекорд: 12 480!", 60);
    addPanel({20, 330, 500, 350}, Hex("#fff3d9"), Hex("#3a2160"));
    AddText({50, 350, 440, 310},
            "Watch a video for a <b>free key</b>, or read the <color=#1f6fe0><u>terms of play</u></color>.\n"
            "Смотрите <color=#e0401f>видео</color>, чтобы <i>открыть</i> ящик.\n<size=60%>¿Quién ganó? 0123456789 "
            "$4.99</size>",
            {.Size = 28, .Spacing = {.Paragraph = 0.5f}})
        ->SetColor(Hex("#3a2160"));
    addPanel({90, 180, 360, 120}, Hex("#5fd13a"), Hex("#3a2160"));
    addTitle({110, 190, 320, 100}, "PLAY <sprite index=0>250", 56);
    // Shares its font material with the other titles, so the fading is set on the text and not on
    // the material.
    addTitle({20, 100, 500, 60}, "Fading away, <u>underlined</u>", 36)->SetAlpha(0.5f);
    addTitle({20, 50, 500, 40}, "Small print stays crisp · Мелкий шрифт", 18);

    // The button starts at x 90: 10 units in lies its face, 2 units in its rim, and next to the
    // corner the background shows past the rounding.
    ExpectPixels({{{100, 240}, Hex("#5fd13a")}, {{92, 240}, Hex("#3a2160")}, {{92, 182}, Hex("#4aa8f0")}});
    SavePicture("dialog");
}

} // namespace
} // namespace Quenlo::Engine
