#pragma once

#include "core/events/Event.h"
#include "core/fields/FieldTable.h"

#include <optional>
#include <string>

/// The lines of a plugin's field table that say what each native message does. The member's type decides how the
/// message's text is read.
namespace Quenlo::Pendra::Messages {

/// True for exactly "true".
bool ReadFlag(const std::string& text);

void RaiseWithText(const Event<>& event, const std::string& text);
void RaiseWithText(const Event<bool>& event, const std::string& text);
/// A text that is no 32-bit integer throws, unless nobody listens.
void RaiseWithText(const Event<int>& event, const std::string& text);
void RaiseWithText(const Event<const std::string&>& event, const std::string& text);

/// The message raises the event with its text.
template <class Plugin, class Owner, class... Args>
void Relay(FieldTable<Plugin>& table, std::string_view message, Event<Args...> Owner::* event) {
    table.Method(message, [event](Plugin& plugin, const std::string& text) { RaiseWithText(plugin.*event, text); });
}

/// The message raises the event with a fixed value, whatever its text.
template <class Plugin, class Owner>
void Relay(FieldTable<Plugin>& table, std::string_view message, Event<bool> Owner::* event, bool value) {
    table.Method(message, [event, value](Plugin& plugin, const std::string&) { (plugin.*event).Raise(value); });
}

/// The message sets a flag and raises nothing.
template <class Plugin, class Flag>
void Store(FieldTable<Plugin>& table, std::string_view message, Flag Plugin::* flag) {
    table.Method(message, [flag](Plugin& plugin, const std::string& text) { plugin.*flag = ReadFlag(text); });
}

} // namespace Quenlo::Pendra::Messages
