#pragma once

#include "core/events/Event.h"
#include "engine/application/NativeCall.h"
#include "engine/scene/Component.h"

namespace Quenlo::Pendra {

/// The game's side of one native service. Each operation is a named call, and each message is a line of the field
/// table (see Messages.h). Making a plugin calls nothing. JSON goes through unchecked, and a message that nobody
/// listens for is lost. Services depend on a plugin's interface and hold it as a `Ref`.
class Plugin : public Engine::Component {
    QN_TYPE(Plugin, Engine::Component);

protected:
    /// `getter` is the activity's method that hands out the service object. Without one, the activity is called.
    explicit Plugin(std::string_view getter = {}) : getter(getter) {}

    Engine::NativeValue Call(std::string_view method, Engine::NativeArguments arguments = {}) const;
    /// Asks only while `answer` is unset.
    bool AskOnce(std::optional<bool>& answer, std::string_view method) const;

private:
    std::string_view getter;
};

} // namespace Quenlo::Pendra
