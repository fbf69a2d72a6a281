/*
 * Sends a plugin's calls either to the activity or to the service object that its getter names.
 */
#include "services/pendra/Plugin.h"

#include "services/pendra/AndroidPluginManager.h"

namespace Quenlo::Pendra {

Engine::NativeValue Plugin::Call(std::string_view method, Engine::NativeArguments arguments) const {
    if (getter.empty())
        return AndroidPluginManager::ActivityCall(method, std::move(arguments));
    return AndroidPluginManager::CallAnActivityRef(getter, method, std::move(arguments));
}

bool Plugin::AskOnce(std::optional<bool>& answer, std::string_view method) const {
    // A message handler may fill `answer` first, and then nothing native is asked.
    if (!answer)
        answer = Call(method).AsBool();
    return *answer;
}

} // namespace Quenlo::Pendra
