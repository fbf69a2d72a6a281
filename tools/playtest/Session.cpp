/*
 * Plays the game from a Lua script, whose functions call back into the session to launch, run
 * frames and take pictures. RunFrames is the only place where the game is stepped, and it holds
 * the clock, window, recorders and film to a fixed order. Listeners merely note faults and saves
 * during a step, and the loop deals with them once the frame is over. An exception from a function
 * travels through Lua to Play, which reports it.
 */
#include "playtest/Session.h"

#include "boot/MainComponent.h"
#include "common/GameConstants.h"
#include "common/ProjectFolders.h"
#include "core/bytes/Files.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/render/Rendering.h"
#include "engine/render/assets/Image.h"
#include "host/DesktopHost.h"
#include "playtest/functions/Functions.h"
#include "shell/screen_stack/ScreenMachine.h"

#include <fmt/format.h>

#include <cstdlib>
#include <thread>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

/// A game in which nothing interrupts a script that does not ask for it.
Host::HostSettings MakeQuietHost() {
    Host::HostSettings settings;
    settings.Language = "en";
    settings.News = false;
    settings.Consent = Host::ConsentMode::Given;
    settings.Video = Host::VideoMode::NoFill;
    settings.Purchase = Host::PurchaseMode::Buy;
    settings.IsUnattended = true;
    return settings;
}

// Takes four values in this order: the list of arguments, the program, the script and its folder.
// The program and script go to arg[-1] and arg[0], as in the standalone interpreter. Modules are
// looked for beside the script, then one folder up, then in the usual places.
constexpr std::string_view ScriptSetUp = R"(
    local program, script, folder
    arg, program, script, folder = ...
    arg[-1], arg[0] = program, script
    package.path = folder .. "/?.lua;" .. folder .. "/../?.lua;" .. package.path
    io.stdout:setvbuf "line"
)";

} // namespace

// The result is a reference, so the null for a missing argument has to be static to outlive the
// call.
const JsonValue& Arguments::operator[](size_t index) const {
    static const JsonValue absent;
    return index < values.size() ? values[index] : absent;
}

// The world is declared before the game, and so is built first, because the game needs its data
// folder.
Session::Session(const Options& options)
    : options(options), world(options), game(world.GetDataFolder(), MakeQuietHost()), frames(!options.SkipsDrawing) {
    world.Remember();
    Application::GetSettings().StreamingAssetsPath = Tools::TestAssetsFolder();
    const glm::ivec2 size(options.Size[0], options.Size[1]);
    if (options.UsesWindow)
        window.emplace("playtest", size);
    else
        Screen::SetSize(size);
    // Mixing begins with the first use of sound.
    Audio::GetLevel();
    LocalizationLogger::GetListener() = {this, &Session::NoteTextFault};
    // Noted rather than thrown, so that the game's step is not broken off. In a set, a fault that
    // repeats within a frame is reported once.
    AudioMonitor::OnUnanswered().Add(this, [this](const std::string& event) {
        faults.insert(fmt::format("the emitter has no switch for the sound event {}", event));
    });
    GetHost().OnSaved().Add(this, [this] { hasSavedThisFrame = true; });
    GetHost().OnCrashed().Add(this, [this] { ReportFailure("the game crashed\n" + lua.DescribeCalls()); });
}

bool Session::Play() {
    SetUpScript();
    // Comes before the script, so that its random numbers depend on the seed in the options.
    lua.Run("math.randomseed(...)", "seed", {JsonValue(static_cast<int64_t>(options.Seed))});
    try {
        lua.Run(ReadTextFile(options.Script), options.Script);
        return true;
    } catch (const Tools::LuaException& error) {
        ReportFailure(error.what());
        return false;
    }
}

// Any standard exception becomes a Lua error headed by the function's name, which is the kind that
// Play catches. The arguments only refer to the values, so a query must not keep them after it
// returns.
void Session::DefineQuery(const std::string& name, std::function<JsonValue(const Arguments&)> query) {
    lua.Define(name, [name, query = std::move(query)](const JsonValue::Array& values) {
        try {
            return query(Arguments(values));
        } catch (const std::exception& error) {
            throw Tools::LuaException(fmt::format("{}: {}", name, error.what()));
        }
    });
}

void Session::DefineCommand(const std::string& name, std::function<void(const Arguments&)> command) {
    DefineQuery(name, [command = std::move(command)](const Arguments& arguments) {
        command(arguments);
        return JsonValue();
    });
}

void Session::DefineInLua(std::string_view source) {
    lua.Run(source, "playtest");
}

// The flag is set before the game launches, so a launch that fails cannot be tried again in this
// session.
void Session::Launch() {
    if (std::exchange(isLaunched, true))
        throw InvalidOperationException("the game is running already; a relaunch is another playtest on its data");
    game.Launch();
    RunFrames();
}

void Session::RunFrames(int64_t count) {
    for (int64_t frame = 0; frame < count; ++frame) {
        // Outside the timed part, so that moving the virtual clock does not count towards the
        // frame.
        const double seconds = world.AdvanceOneFrame();
        frames.BeginFrame();
        if (window)
            window->PollEvents();
        game.GetRuntime().Step(static_cast<float>(seconds));
        FramePacer::Clock::time_point handedOver;
        if (window)
            handedOver = window->Present(pacer.GetShowTime());
        // The film and the listeners come after this, so their work stays out of the update's
        // time. It still shows in the gap to the next frame's end.
        frames.EndFrame();
        // Remembered for SavePicture, because a film that starts or ends between frames changes
        // the setting.
        isFrameDrawn = Rendering::IsEnabled();
        if (film)
            film->AddFrame();
        OnFrameEnded.Raise();
        if (window)
            std::this_thread::sleep_until(pacer.Plan(handedOver, options.FramesPerSecond));
        // Even after a signal, the next launch must not start earlier than the saved game.
        if (std::exchange(hasSavedThisFrame, false))
            world.Remember();
        // Thrown last, when the save has been remembered and the frame is complete. The set is
        // emptied first, so a script that catches the error can go on. A fault in the third of ten
        // frames leaves seven unrun.
        if (!faults.empty())
            throw InvalidOperationException(fmt::format("{}", fmt::join(std::exchange(faults, {}), "\n")));
    }
}

void Session::Kill() {
    // Leaving and flushing are done by hand, since _Exit runs no destructors and need not flush
    // open streams.
    world.Leave();
    std::fflush(nullptr);
    std::_Exit(EXIT_SUCCESS);
}

std::filesystem::path Session::SavePicture(const std::string& name) const {
    const std::filesystem::path file = options.OutFolder / (name + ".png");
    const Image picture = isFrameDrawn ? Rendering::ReadFrame() : Rendering::Capture();
    WriteFileAtomically(file, picture.EncodePng(), Durability::Cached);
    return file;
}

// Ending the old film turns drawing back to what the options say, so drawing is enabled only after
// that.
void Session::StartFilm(const FilmFormat& format) {
    EndFilm();
    Rendering::SetEnabled(true);
    film.emplace(format);
}

void Session::EndFilm() {
    film.reset();
    Rendering::SetEnabled(!options.SkipsDrawing);
}

Film& Session::GetFilm() {
    if (!film)
        throw InvalidOperationException("nothing is being recorded");
    return *film;
}

void Session::NoteTextFault(LocalizationLogger::Level level, std::string_view, std::string_view text) {
    if (level == LocalizationLogger::Level::Warning)
        faults.emplace(text);
}

// The functions and constants are defined before the script runs, so it can use them from its
// first line.
void Session::SetUpScript() {
    DefineFunctions(*this);
    Tools::DefineGameConstants(lua);
    const JsonValue::Array arguments(options.ScriptArguments.begin(), options.ScriptArguments.end());
    lua.Run(ScriptSetUp, "playtest",
            {arguments, (ProgramFolder() / "playtest").string(), options.Script.string(),
             std::filesystem::absolute(options.Script).parent_path().string()});
}

void Session::ReportFailure(std::string_view reason) const {
    fmt::print(stderr, "playtest failed after {} frames: {}\n", world.GetFrameCount(), reason);
    if (const Ref<ScreenMachine> machine = Vantrel::MainComponent::FindScreenMachine())
        fmt::print(stderr, "screens: {}\n", machine->GetStack().GetDescription());
    // A picture may fail for the same reason as the script, and that must not replace the failure
    // being reported.
    try {
        fmt::print(stderr, "picture: {}\n", SavePicture("failure").string());
    } catch (const std::exception& error) {
        fmt::print(stderr, "no picture: {}\n", error.what());
    }
}

} // namespace Quenlo::Playtest
