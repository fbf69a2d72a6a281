/*
 * Draws an asset as a contact sheet. Pictures are cut straight from their texture, and anything
 * else is set up as a subject, run through the chosen times and shot from each view. The subject
 * must be set up first, since its duration and whether it has its own view decide the times, views
 * and size.
 */
#include "cook/preview/Preview.h"

#include "cook/preview/ContactSheet.h"
#include "cook/preview/PictureSheet.h"
#include "cook/preview/Studio.h"
#include "cook/preview/Subject.h"
#include "engine/application/Application.h"
#include "engine/assets/Resources.h"
#include "engine/platform/Screen.h"
#include "shell/localization/L10n.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

constexpr float FrameTime = 1.f / 60;
constexpr int MomentsOfAnAnimation = 6;
constexpr glm::ivec2 ScreenSize{Screen::DefaultWidth, Screen::DefaultHeight};
constexpr glm::ivec2 StillSize{520};
// Six such tiles and their gaps take 6 * 320 + 7 * 8 = 1976 pixels, which just fits the 2000 of a
// sheet's widest row.
constexpr glm::ivec2 MomentSize{320};

// Without given times, a duration of 2 yields 0, 0.4, 0.8, 1.2, 1.6 and 2, both ends included, and
// a duration of 0 yields the single time 0. The times are sorted because the runtime is only
// stepped forward.
std::vector<float> ChooseTimes(const PreviewOptions& options, float duration) {
    std::vector<float> times = options.Times;
    if (times.empty())
        for (int moment = 0; moment < (duration > 0 ? MomentsOfAnAnimation : 1); ++moment)
            times.push_back(duration * moment / (MomentsOfAnAnimation - 1));
    std::ranges::sort(times);
    return times;
}

std::vector<std::string> ChooseViews(const PreviewOptions& options, bool hasOwnView, bool isMoving) {
    if (!options.Views.empty())
        return options.Views;
    if (hasOwnView)
        return {"own"};
    if (isMoving)
        return {"quarter", "side", "behind"};
    return {"quarter", "front", "side", "behind", "back", "top"};
}

// A given size needs both width and height.
glm::ivec2 ChooseSize(const PreviewOptions& options, bool hasOwnView, bool isMoving) {
    if (!options.Size.empty())
        return {options.Size.at(0), options.Size.at(1)};
    if (hasOwnView)
        return isMoving ? ScreenSize * 3 / 5 : ScreenSize;
    return isMoving ? MomentSize : StillSize;
}

/// Always runs a frame, so that the first picture is laid out and posed too.
void RunFor(Runtime& runtime, float seconds) {
    // Rounds the number of frames up and shortens each to match: 0.41 seconds become 25 frames of
    // 0.0164, so none is longer than `FrameTime` and together they last as long as asked.
    const int frames = std::max(1, static_cast<int>(std::ceil(seconds / FrameTime)));
    for (int frame = 0; frame < frames; ++frame)
        runtime.Step(seconds / frames);
}

/// Only the game's own content has texts.
void LoadTexts(Runtime& runtime, const std::string& language) {
    if (Resources::List("Localizations/").empty())
        return;
    // The task gets its turns from the runtime's steps, which pass no time, so the subject's clock
    // does not move while texts load.
    const Task<> load = L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), language);
    while (!load.IsDone())
        runtime.Step(0);
}

} // namespace

Image DrawPreview(Runtime& runtime, const PreviewOptions& options) {
    if (std::optional<Image> pictures = DrawPictureSheet(options.Asset))
        return std::move(*pictures);

    Application::GetSettings().QualityLevel = options.QualityLevel;
    LoadTexts(runtime, options.Language);
    const float duration = SetUpSubject(options);
    const std::vector<float> times = ChooseTimes(options, duration);
    // Several times make a moving preview, even when they were given for a subject without a
    // duration.
    const bool isMoving = times.size() > 1;
    const bool hasOwnView = Studio::HasOwnView();
    const std::vector<std::string> views = ChooseViews(options, hasOwnView, isMoving);
    Studio studio(ChooseSize(options, hasOwnView, isMoving), isMoving);

    std::vector<Tile> tiles(views.size() * times.size());
    // Moments form the outer loop, since every view must be shot before time moves on.
    for (size_t moment = 0; moment < times.size(); ++moment) {
        // Runs only the time since the previous moment.
        RunFor(runtime, times[moment] - (moment > 0 ? times[moment - 1] : 0));
        for (size_t view = 0; view < views.size(); ++view) {
            // Each view has a row and each moment a column: with 6 times, the third moment of the
            // second view is tile 1 * 6 + 2 = 8.
            Tile& tile = tiles[view * times.size() + moment];
            tile = studio.Shoot(views[view]);
            if (isMoving)
                tile.Label += fmt::format(", {:.2f} s", times[moment]);
        }
    }
    constexpr size_t StillsPerRow = 3;
    return MakeContactSheet(tiles, isMoving ? times.size() : StillsPerRow);
}

} // namespace Quenlo::Cook
