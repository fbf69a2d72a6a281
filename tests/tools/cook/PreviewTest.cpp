/*
 * Draws preview sheets of a small lamp and checks their scale by counting red pixels. Every check
 * goes through CountRedPixels, which relaunches the engine first, and compares the count with the
 * area of a disc of the expected width.
 */
#include "cook/preview/Preview.h"

#include "cook/Builder.h"
#include "support/EngineTest.h"

#include <numbers>

namespace Quenlo::Cook {
namespace {

class PreviewTest : public EngineTest {
protected:
    /// The subjects are one red disc, and nothing else on a sheet is red.
    int CountRedPixels(const PreviewOptions& options) {
        Relaunch();
        RegisterCookTypes();
        const Engine::Image sheet = DrawPreview(GetRuntime(), options);
        int count = 0;
        for (int y = 0; y < sheet.Height; ++y)
            for (int x = 0; x < sheet.Width; ++x)
                count += sheet.GetPixel(x, y).R > 200 && sheet.GetPixel(x, y).G < 100;
        return count;
    }

    static testing::Matcher<int> IsDiscOfWidth(float pixels) {
        // A width of 96 gives an area of about 7238, so counts between roughly 5790 and 7600 pass.
        // There is more room below, since pixels on the rim that blend with the background can
        // miss the red thresholds.
        const float area = std::numbers::pi_v<float> * pixels * pixels / 4;
        return testing::AllOf(testing::Gt(area * 0.8f), testing::Lt(area * 1.05f));
    }
};

TEST_F(PreviewTest, ShowsSpritesTemplatesAndWidgetsWhole) {
    EXPECT_THAT(CountRedPixels({.Asset = "tests/preview/lamp/pictures"}), IsDiscOfWidth(96));
    EXPECT_THAT(CountRedPixels({.Asset = "tests/preview/lamp/lamp", .Views = {"0/0"}, .Size = {100, 100}}),
                IsDiscOfWidth(94));
    EXPECT_THAT(CountRedPixels({.Asset = "tests/preview/lamp/icon", .Size = {108, 192}}), IsDiscOfWidth(52));
}

TEST_F(PreviewTest, PlaysAClipOnATemplate) {
    const PreviewOptions options{.Asset = "tests/preview/lamp/fade",
                                 .On = "tests/preview/lamp/lamp",
                                 .Times = {0, 1},
                                 .Views = {"0/0"},
                                 .Size = {100, 100}};
    // The count covers the whole sheet, so both moments together must hold the red of one disc 82
    // wide, at most about 5545 pixels. The lamp without the clip, at the same view and size,
    // starts at about 5552.
    EXPECT_THAT(CountRedPixels(options), IsDiscOfWidth(82));
}

} // namespace
} // namespace Quenlo::Cook
