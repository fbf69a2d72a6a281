/*
 * Opens real windows and runs the real main loop to check how desktop events reach the game: as
 * touches, focus, pauses and the end of the run. SDL events are pushed into SDL's own queue, the
 * window polls them, and a frame then makes their effect readable. The video driver is chosen
 * through an environment variable, which has to be set before a window is created. The letterbox
 * and frame pacer tests need no window, as they only calculate.
 */
#include "engine/platform/Window.h"

#include "engine/application/Application.h"
#include "engine/application/ApplicationCover.h"
#include "engine/platform/Clipboard.h"
#include "engine/platform/Input.h"
#include "engine/platform/MainLoop.h"
#include "engine/platform/Screen.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Time.h"
#include "support/EngineTest.h"
#include "support/VirtualDesktop.h"

#include <SDL.h>

#include <chrono>
#include <thread>

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// A real window, on the driver that needs no desktop.
class WindowTest : public EngineTest {
protected:
    // The base class and this constructor run before the test body, so the variable is in place
    // when the body opens its window.
    WindowTest() { setenv("SDL_VIDEODRIVER", "offscreen", true); }
    ~WindowTest() override { unsetenv("SDL_VIDEODRIVER"); }

    // Polling only passes the event on. The frame afterwards is what lets Input and Application
    // show its effect.
    void Deliver(Window& window, SDL_Event event) {
        SDL_PushEvent(&event);
        window.PollEvents();
        Frames();
    }

    static SDL_Event WindowEvent(Uint8 kind) { return {.window = {.type = SDL_WINDOWEVENT, .event = kind}}; }
};

TEST(LetterboxTest, OnlyShapesUnlikeAPhoneGetBars) {
    // Shapes between 9:16 and 9:21 keep the whole window. 1920x1080 is too wide: 1080 * 9 / 16
    // gives 608 columns, and half of the remaining 1312 is the origin, 656. 180x1000 is too tall:
    // 180 * 21 / 9 gives 420 rows, starting at 290. In the last case the picture is also held to
    // 4096 rows, so it is smaller than the area it is shown in.
    const struct {
        glm::ivec2 Window, Origin, Size, PictureSize;
    } cases[] = {
        {{540, 960}, {0, 0}, {540, 960}, {540, 960}},
        {{450, 960}, {0, 0}, {450, 960}, {450, 960}},
        {{1920, 1080}, {656, 0}, {608, 1080}, {608, 1080}},
        {{180, 1000}, {0, 290}, {180, 420}, {180, 420}},
        {{16000, 16000}, {3500, 0}, {9000, 16000}, {2304, 4096}},
    };
    for (const auto& [window, origin, size, pictureSize] : cases)
        EXPECT_THAT(Letterbox::Fit(window), testing::FieldsAre(window, origin, size, pictureSize));
    // Screen points are counted in the picture's pixels, not the window's: the middle is half of
    // 2304x4096.
    EXPECT_EQ(Letterbox::Fit({16000, 16000}).ToScreenPoint({0.5f, 0.5f}), glm::vec2(1152, 2048));
}

TEST_F(WindowTest, TheMouseIsFingerZeroInScreenPointsBetweenTheBars) {
    Window window("Test", {640, 480});
    EXPECT_EQ(Screen::GetSize(), glm::ivec2(270, 480));

    // The picture is 270 wide in a window of 640, so the left bar takes 185 columns and x 195
    // becomes 10. SDL counts y from the top and the game from the bottom, so row 79 of 480 becomes
    // 400.
    Deliver(
        window,
        {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 195, .y = 79}});
    ASSERT_EQ(Input::GetTouches().size(), 1u);
    EXPECT_EQ(Input::GetTouches()[0].FingerId, 0);
    EXPECT_EQ(glm::ivec2(Input::GetTouches()[0].Position), glm::ivec2(10, 400));

    Deliver(window, WindowEvent(SDL_WINDOWEVENT_FOCUS_LOST));
    EXPECT_THAT(Input::GetTouches(), ElementsAre(testing::Field(&Touch::Phase, TouchPhase::Canceled)));
    EXPECT_FALSE(Application::HasFocus());
}

TEST_F(WindowTest, RestoringEndsOnlyThePauseThatMinimisingBegan) {
    Window window("Test", {270, 480});
    for (const ApplicationCover cover : {ApplicationCover::None, ApplicationCover::PausingDialog}) {
        Application::SetCover(cover);
        Frames();
        Deliver(window, WindowEvent(SDL_WINDOWEVENT_MINIMIZED));
        EXPECT_TRUE(Application::IsPaused());
        Deliver(window, WindowEvent(SDL_WINDOWEVENT_RESTORED));
        // Restoring takes back the pause of the minimising alone. Under the dialog the game has a
        // second reason to pause, and that one must survive.
        EXPECT_EQ(Application::IsPaused(), cover == ApplicationCover::PausingDialog);
    }

    Application::SetCover(ApplicationCover::None);
    Frames();
    EXPECT_FALSE(Application::IsPaused());
}

TEST_F(WindowTest, OpensOnADesktopWithoutGlx) {
    const VirtualDesktop desktop(false);
    // The window is a temporary that closes at the end of this statement, while the desktop it was
    // opened on still exists.
    EXPECT_NO_THROW(Window("Test", {270, 480}));
}

TEST_F(WindowTest, WithoutADesktopItSaysWhatIsNeeded) {
    // The fixture's offscreen driver has to go as well, since with it a window would open without
    // any desktop.
    for (const char* variable : {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"})
        unsetenv(variable);
    EXPECT_THAT([] { Window("Test", {270, 480}); },
                testing::ThrowsMessage<DisplayException>(HasSubstr("X11 or Wayland")));

    // The clipboard has to keep text for the game even when no window could be opened.
    Clipboard::SetText("player-1");
    EXPECT_EQ(Clipboard::GetText(), "player-1");
}

TEST(MainLoopTest, KeepsToTheTargetFrameRateUntilTheWindowIsClosed) {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    Runtime runtime;
    Window window("Test", {180, 320});
    Application::GetSettings().TargetFrameRate = 20;
    // The quit is pushed during the update of frame 3 and the loop ends with the count at 4.
    OnPhase(FramePhase::Update).Add([] {
        SDL_Event quit{.type = SDL_QUIT};
        if (Time::GetFrameCount() == 3)
            SDL_PushEvent(&quit);
    });

    const auto start = std::chrono::steady_clock::now();
    RunMainLoop(runtime, window);
    EXPECT_EQ(Time::GetFrameCount(), 4);
    // At 20 frames a second a frame lasts 50 ms, and 150 ms are three of them. Only a lower limit
    // is checked, because a busy machine may take longer.
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(150));
}

TEST(MainLoopTest, ALongSleepIsAPause) {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    Runtime runtime;
    Window window("Test", {180, 320});
    std::vector<bool> notices;
    Application::OnPauseChanged().Add([&](bool paused) { notices.push_back(paused); });
    // The sleep blocks the loop itself, so the gap shows up as a pause and a resume before frame 4
    // asks to quit. Quitting then gives the third notice.
    OnPhase(FramePhase::Update).Add([] {
        if (Time::GetFrameCount() == 2)
            std::this_thread::sleep_for(std::chrono::milliseconds(2100));
        if (Time::GetFrameCount() == 4)
            Application::RequestQuit();
    });
    RunMainLoop(runtime, window);
    EXPECT_THAT(notices, ElementsAre(true, false, true)) << "the last one is the end";
}

TEST(MainLoopTest, WhenTheDesktopEndsEverythingIsStillSaved) {
    const auto play = [](bool hasGlx, bool isPaused) {
        // Held in an optional so that the desktop can be taken away in the middle of the run.
        std::optional<VirtualDesktop> desktop(std::in_place, hasGlx);
        Runtime runtime;
        Window window("Test", {180, 320});
        bool isBooked = false;
        Application::CallWhenQuitting([&] { isBooked = true; });
        // The quitting callback only books the save and a later Commit phase writes it, so that
        // phase still has to run once the desktop is gone. The exchange clears the booking, so one
        // booking is written once.
        OnPhase(FramePhase::Commit).Add([&] {
            if (std::exchange(isBooked, false))
                std::fputs("The run is saved", stderr);
        });
        OnPhase(FramePhase::Update).Add([&] {
            if (Time::GetFrameCount() == 2)
                Application::RequestPause(isPaused);
            // A paused run may not reach frame 3, so the pause itself also triggers the loss.
            // Resetting an empty optional again does nothing.
            if (Time::GetFrameCount() == 3 || Application::IsPaused())
                desktop.reset();
        });
        RunMainLoop(runtime, window);
    };
    for (const auto& [hasGlx, isPaused] : {std::pair(true, false), {true, true}, {false, false}})
        EXPECT_EXIT(play(hasGlx, isPaused), testing::ExitedWithCode(EXIT_SUCCESS), "The run is saved");
}

TEST(FramePacerTest, KeepsToTheFrameRateWhateverTheDisplaysRateIs) {
    using Clock = FramePacer::Clock;
    constexpr int Seconds = 10, FrameRate = 60;
    constexpr std::chrono::milliseconds Work(5);
    for (const int displayRate : {60, 75, 90, 144, 165}) {
        const Clock::duration refresh = Clock::duration(std::chrono::seconds(1)) / displayRate;
        FramePacer pacer;
        const Clock::time_point start = Clock::now();
        int frames = 0;
        // Time is only calculated here, so ten seconds pass without any waiting.
        for (Clock::time_point now = start; now < start + std::chrono::seconds(Seconds); ++frames) {
            const Clock::time_point handedOver = std::max(now + Work, pacer.GetShowTime());
            // A picture appears at the first refresh after it was handed over. At 144 Hz a refresh
            // takes about 6.94 ms, so a picture handed over at 5 ms has 0 whole refreshes behind
            // it and is shown at 1 * 6.94 ms.
            const Clock::time_point shown = start + ((handedOver - start) / refresh + 1) * refresh;
            now = std::max(shown, pacer.Plan(handedOver, FrameRate));
        }
        // The tolerance of 10 in 600 frames is one frame a second. At 75 Hz, showing a picture at
        // every refresh would give 750 and fail.
        EXPECT_NEAR(frames, Seconds * FrameRate, Seconds) << displayRate << " Hz";
    }
}

} // namespace
} // namespace Quenlo::Engine
