/*
 * Plays small films through a real video player component and compares picture, sound level and
 * reports with what the elapsed frames should give. The fixture encodes a film, installs it in the
 * data folder and notes the player's events, errors included, in one list in order of arrival.
 * Tests start the player, let frames pass or wait for a number of reports, then look at the target
 * texture, where the red of the first pixel tells which picture is on.
 */
#include "engine/video/VideoPlayer.h"

#include "cook/media/MediaWriter.h"
#include "core/bytes/Files.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "support/EngineTest.h"
#include "support/SoundMeasures.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;

constexpr int Width = 36;
constexpr int Height = 32;
// Index 9 gives a red of 225, so ten pictures fit in a byte; index 11 would give 275 and wrap
// around.
constexpr int RedPerPicture = 25;

/// One second of ten pictures. The top half gets redder with each; the bottom half is black.
std::vector<std::byte> MakeFilm(const Cook::Recording& sound) {
    const auto draw = [](int index) {
        std::vector<uint8_t> pixels(Width * Height * 4);
        for (size_t at = 0; at < pixels.size() / 2; at += 4)
            pixels[at] = uint8_t(index * RedPerPicture);
        return pixels;
    };
    return Cook::EncodeMp4({Width, Height, 10, 10, draw}, sound);
}

class VideoPlayerTest : public EngineTest {
protected:
    VideoPlayerTest() {
        player->OnPrepared.Add(this, [this] { reports.push_back("prepared"); });
        player->OnEndReached.Add(this, [this] { reports.push_back("end"); });
        player->OnError.Add(this, [this](const std::string& text) { reports.push_back(text); });
        Install(MakeFilm({MakeTone(400, 1), MakeTone(400, 1)}));
    }

    void Install(std::span<const std::byte> film) {
        player->Url = dataFolder / "film.mp4";
        WriteFileAtomically(player->Url, film, Durability::Cached);
    }

    void AwaitReports(size_t count) {
        ASSERT_TRUE(RunUntil([&] { return reports.size() >= count; }));
    }

    // Rounding absorbs the small losses of encoding: a red of 130 is 5.2 steps, hence picture 5.
    int GetPictureShown() const { return int(std::lround(player->TargetTexture->Pixels[0] / double(RedPerPicture))); }

    Ref<VideoPlayer> player = SceneObject::Create("Screen")->AddComponent<VideoPlayer>();
    std::vector<std::string> reports;
};

TEST_F(VideoPlayerTest, PlaysToItsEndOnATextureWithItsSound) {
    // On no bus, so that the game's mix has no say in the level.
    player->SoundBus.clear();
    // Game time stands still, yet the film must run.
    Time::SetTimeScale(0);
    player->Prepare();
    EXPECT_FALSE(player->IsPrepared());
    AwaitReports(1);
    Frames(20);
    EXPECT_EQ(player->TargetTexture->Width, Width);
    EXPECT_EQ(player->TargetTexture->Height, Height);
    EXPECT_EQ(GetPictureShown(), 0);

    player->Play();
    Frames(33);
    EXPECT_EQ(GetPictureShown(), 5);
    Frames(26);
    EXPECT_THAT(reports, ElementsAre("prepared"));
    Frames(2);
    EXPECT_NEAR(Audio::GetLevel(), 0.35, 0.02);
    Frames(100);
    EXPECT_THAT(reports, ElementsAre("prepared", "end"));
    EXPECT_EQ(GetPictureShown(), 9);
    EXPECT_FALSE(player->IsPlaying());
}

TEST_F(VideoPlayerTest, PausingHoldsPictureAndSoundAndDisablingStopsThem) {
    player->Play();
    AwaitReports(1);
    Frames(15);
    player->Pause();
    Frames(65);
    EXPECT_EQ(GetPictureShown(), 2);
    EXPECT_EQ(Audio::GetLevel(), 0);

    // Playing goes on from the held picture: 15 and 12 frames add up to picture 4, whatever the
    // length of the pause.
    player->Play();
    Frames(12);
    EXPECT_EQ(GetPictureShown(), 4);
    EXPECT_GT(Audio::GetLevel(), 0.1);

    player->SetEnabled(false);
    Frames(65);
    EXPECT_EQ(Audio::GetLevel(), 0);
    EXPECT_FALSE(player->IsPrepared());
}

TEST_F(VideoPlayerTest, ALoopingSilentFilmReportsEveryEnd) {
    Install(MakeFilm({}));
    player->Loop = true;
    player->Play();
    AwaitReports(3);
    Frames(9);
    EXPECT_THAT(reports, ElementsAre("prepared", "end", "end"));
    EXPECT_EQ(GetPictureShown(), 1);
}

TEST_F(VideoPlayerTest, ACookedCartoonShowsItsShotsAndSoundsOnTime) {
    const auto colorAt = [&](int x, int y) {
        const uint8_t* pixel = &player->TargetTexture->Pixels[(y * player->TargetTexture->Width + x) * 4];
        // Dividing by 86 leaves a digit from 0 to 2 for each channel, so that lossy colours still
        // compare: 127, 127, 255 reads as 112.
        return fmt::format("{}{}{}", pixel[0] / 86, pixel[1] / 86, pixel[2] / 86);
    };
    player->Url = Application::GetSettings().StreamingAssetsPath / "tests/Cartoon.mp4";
    player->Play();
    AwaitReports(1);
    EXPECT_EQ(colorAt(32, 12), "200") << "the red ball is at the top";
    Seconds(0.9f);
    EXPECT_EQ(colorAt(32, 12), "222");
    EXPECT_EQ(colorAt(32, 52), "200");
    EXPECT_LT(Audio::GetLevel(), 0.001);
    Seconds(0.38f);
    EXPECT_EQ(colorAt(32, 12), "112") << "half way from white to blue";
    EXPECT_GT(Audio::GetLevel(), 0.02);
    AwaitReports(2);
    EXPECT_EQ(colorAt(32, 52), "002");
}

TEST_F(VideoPlayerTest, OnlyTheLatestPreparationReports) {
    // The missing file's preparation is overtaken by the next ones; its error would show up as a
    // further report.
    const std::string url = std::exchange(player->Url, "missing.mp4");
    player->Prepare();
    player->Url = "file://" + url;
    player->Prepare();
    player->Prepare();
    AwaitReports(1);

    player->Prepare();
    // Destroyed in mid-preparation, the player must stay silent for the frames that follow.
    DestroyImmediate(player);
    Frames(30);
    EXPECT_THAT(reports, ElementsAre("prepared"));
}

TEST_F(VideoPlayerTest, AMissingOrDamagedFilmIsAnErrorThatNamesTheFile) {
    const std::vector<std::byte> film = MakeFilm({});
    std::vector<std::byte> scratched = film;
    // An MP4 box has its four-byte length before its name, so this is where the box starts and the
    // data before it ends.
    const size_t endOfPictures = AsText(film).find("moov") - 4;
    std::fill_n(&scratched[endOfPictures - 40], 40, std::byte{0xFF});
    const std::vector<std::byte> cutShort(film.begin(), film.begin() + film.size() / 2);

    // Spoilt pictures, half a file, sound without pictures, and an empty entry that stands for no
    // file.
    for (const auto& bytes : {scratched, cutShort, Cook::EncodeOgg({MakeTone(400, 0.1)}), {}}) {
        Install(bytes);
        if (bytes.empty())
            std::filesystem::remove(player->Url);
        reports.clear();
        player->Play();
        // A scratched film may report that it is prepared before it fails, so one report is not
        // enough; the last one must name the file.
        ASSERT_TRUE(RunUntil([&] { return !reports.empty() && !player->IsPlaying(); }));
        EXPECT_THAT(reports.back(), testing::HasSubstr("film.mp4"));
    }
}

} // namespace
} // namespace Quenlo::Engine
