#pragma once

#include "boot/Game.h"
#include "common/LuaState.h"
#include "engine/platform/MainLoop.h"
#include "engine/platform/Window.h"
#include "playtest/Recorders.h"
#include "playtest/VirtualWorld.h"
#include "playtest/film/Film.h"
#include "shell/localization/LocalizationLogger.h"

namespace Quenlo::Playtest {

/// What a script gave a function. One that was left out reads as null.
class Arguments {
public:
    explicit Arguments(const JsonValue::Array& values) : values(values) {}

    const JsonValue& operator[](size_t index) const;

private:
    const JsonValue::Array& values;
};

/// One script playing one process's worth of the game. Frames run only when the script asks for them.
class Session : public Trackable {
public:
    explicit Session(const Options& options);
    /// Quits the game in order. The script is gone by then, so the session stops listening first.
    ~Session() override { Expire(); }

    /// Runs the script. False when it failed, which has then been reported.
    bool Play();

    // For the groups of script functions.

    void DefineQuery(const std::string& name, std::function<JsonValue(const Arguments&)> query);
    void DefineCommand(const std::string& name, std::function<void(const Arguments&)> command);
    /// For functions that take functions, which cannot cross into C++.
    void DefineInLua(std::string_view source);

    void Launch();
    void RunFrames(int64_t count = 1);
    /// Ends the process on the spot, as a success.
    [[noreturn]] void Kill();
    /// Returns the file. The picture is the last frame's, or how things stand now when that was not drawn.
    std::filesystem::path SavePicture(const std::string& name) const;
    /// From the next frame on, in place of any other. Until it ends, frames are drawn in any case.
    void StartFilm(const FilmFormat& format);
    void EndFilm();

    const Options& GetOptions() const { return options; }
    VirtualWorld& GetWorld() { return world; }
    Host::DesktopHost& GetHost() const { return game.GetHost(); }
    const CallRecorder& GetCalls() const { return calls; }
    FrameRecorder& GetFrames() { return frames; }
    /// Throws when nothing is being recorded.
    Film& GetFilm();

    /// What listeners do is not counted in the times of the frames.
    Event<> OnFrameEnded;

private:
    void SetUpScript();
    void NoteTextFault(LocalizationLogger::Level level, std::string_view tag, std::string_view text);
    void ReportFailure(std::string_view reason) const;

    Options options;
    VirtualWorld world;
    Vantrel::Game game;
    std::optional<Engine::Window> window;
    Engine::FramePacer pacer;
    CallRecorder calls;
    FrameRecorder frames;
    std::optional<Film> film;
    bool isFrameDrawn = false;
    Tools::LuaState lua;
    bool isLaunched = false;
    bool hasSavedThisFrame = false;
    /// Of the game's texts and sounds, since the last frame.
    std::set<std::string> faults;
};

} // namespace Quenlo::Playtest
