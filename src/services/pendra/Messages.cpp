/*
 * Turns the text of a native message into the value that an event carries, one overload for each
 * kind of event.
 */
#include "services/pendra/Messages.h"

#include "core/text/Parse.h"

namespace Quenlo::Pendra::Messages {

bool ReadFlag(const std::string& text) {
    // The match is exact, so "True", "1" and an empty text all read as false.
    return text == "true";
}

void RaiseWithText(const Event<>& event, const std::string&) {
    event.Raise();
}

void RaiseWithText(const Event<bool>& event, const std::string& text) {
    event.Raise(ReadFlag(text));
}

void RaiseWithText(const Event<int>& event, const std::string& text) {
    if (event.HasHandlers())
        event.Raise(ParseInt(text));
}

void RaiseWithText(const Event<const std::string&>& event, const std::string& text) {
    event.Raise(text);
}

} // namespace Quenlo::Pendra::Messages
