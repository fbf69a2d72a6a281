#include "engine/audio/Audio.h"
#include "engine/audio/AudioMonitor.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"

namespace Quenlo::Playtest {

using namespace Engine;

void DefineListeningFunctions(Session& session) {
    const auto started = std::make_shared<JsonValue::Array>();
    AudioMonitor::OnSoundStarted().Add(&session,
                                       [started](const std::string& name, int) { started->emplace_back(name); });

    session.DefineQuery("sounds", [started](const Arguments&) { return std::exchange(*started, {}); });
    session.DefineQuery("sound_level", [](const Arguments&) { return Audio::GetLevel(); });
    session.DefineQuery("sound_peak", [](const Arguments&) { return AudioMonitor::TakePeak(); });
    session.DefineQuery("music", [](const Arguments&) {
        const std::string tune = AudioMonitor::GetMusic();
        return tune.empty() ? JsonValue() : JsonValue(tune);
    });
}

} // namespace Quenlo::Playtest
