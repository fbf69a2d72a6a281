/*
 * Lets a script listen to the game. Names of started sounds gather in a list from the moment these
 * functions are defined, the level, peak and tune are asked of the audio engine, and a MusicMeter
 * answers the closer questions about music once "measure_music" has made it.
 */
#include "engine/audio/Audio.h"
#include "engine/audio/AudioMonitor.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "playtest/music/MusicMeter.h"

#include <optional>

namespace Quenlo::Playtest {

using namespace Engine;

void DefineListeningFunctions(Session& session) {
    const auto started = std::make_shared<JsonValue::Array>();
    AudioMonitor::OnSoundStarted().Add(&session,
                                       [started](const std::string& name, int) { started->emplace_back(name); });

    // Empties the list as it hands it over, so a sound is told once.
    session.DefineQuery("sounds", [started](const Arguments&) { return std::exchange(*started, {}); });
    session.DefineQuery("sound_level", [](const Arguments&) { return Audio::GetLevel(); });
    session.DefineQuery("sound_peak", [](const Arguments&) { return AudioMonitor::TakePeak(); });
    session.DefineCommand("sound_requests", [](const Arguments& given) {
        // A length of 0 is raised to 1.
        AudioMonitor::SetRequestLength(std::max<size_t>(1, given[0].AsUnsigned()));
    });
    session.DefineQuery("music", [](const Arguments&) {
        const std::string tune = AudioMonitor::GetMusic();
        return tune.empty() ? JsonValue() : JsonValue(tune);
    });

    // Empty until "measure_music"; before that, value() throws in the three queries below.
    // Measuring again replaces the meter with a fresh one.
    const auto meter = std::make_shared<std::optional<MusicMeter>>();
    session.DefineCommand("measure_music", [meter](const Arguments&) { meter->emplace(); });
    session.DefineQuery("sharpest_step", [meter](const Arguments&) { return meter->value().TakeSharpestStep(); });
    session.DefineQuery("clashes", [meter](const Arguments&) { return meter->value().CountClashes(); });
    session.DefineQuery("repeats",
                        [meter](const Arguments& given) { return meter->value().CountRepeats(given[0].AsNumber()); });
}

} // namespace Quenlo::Playtest
