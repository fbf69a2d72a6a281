#pragma once

namespace Quenlo::Vantrel {
class Context;
}

/// The functions that scripts call, one file to a group. docs/playtesting.md says what each does.
namespace Quenlo::Playtest {

class Session;

/// The running game's. Throws while there is none yet.
Vantrel::Context& GetContext();

void DefineHostFunctions(Session& session);
void DefineBackendFunctions(Session& session);
void DefineTimeFunctions(Session& session);
void DefineInputFunctions(Session& session);
void DefinePlayerFunctions(Session& session);
void DefineLookingFunctions(Session& session);
void DefineListeningFunctions(Session& session);
void DefineScreenFunctions(Session& session);
void DefinePushFunctions(Session& session);
void DefineStageFunctions(Session& session);
void DefineRunFunctions(Session& session);
void DefineAutopilotFunctions(Session& session);

inline void DefineFunctions(Session& session) {
    DefineHostFunctions(session);
    DefineBackendFunctions(session);
    DefineTimeFunctions(session);
    DefineInputFunctions(session);
    DefinePlayerFunctions(session);
    DefineLookingFunctions(session);
    DefineListeningFunctions(session);
    DefineScreenFunctions(session);
    DefinePushFunctions(session);
    DefineStageFunctions(session);
    DefineRunFunctions(session);
    DefineAutopilotFunctions(session);
}

} // namespace Quenlo::Playtest
