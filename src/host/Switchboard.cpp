/*
 * Routes native calls to the handlers registered for them, and carries messages the other way to
 * the game. Handlers are kept by object name and then by method name, and `Answer` looks a call up
 * in that order. Messages sent before `SetReady` are held back and go out, in order, when it is
 * called.
 */
#include "host/Switchboard.h"

#include "core/errors/Exceptions.h"
#include "engine/application/NativeBridge.h"

#include <fmt/format.h>

namespace Quenlo::Host {

using namespace Engine;

// Registering a method again replaces its former handler.
void Switchboard::Methods::Answer(const std::string& method, Question question) {
    byName[method] = std::move(question);
}

void Switchboard::Methods::AnswerAlways(const std::string& method, NativeValue value) {
    Answer(method, [value = std::move(value)](const NativeCall&) { return value; });
}

void Switchboard::Methods::Handle(const std::string& method, Command command) {
    Answer(method, [command = std::move(command)](const NativeCall& call) {
        command(call);
        return NativeValue();
    });
}

// The methods must still be registered, since `Answer` throws for one it does not know.
void Switchboard::Methods::Ignore(std::initializer_list<const char*> methods) {
    for (const char* method : methods)
        AnswerAlways(method, {});
}

Switchboard::Methods& Switchboard::OfActivity() {
    return objects[NativeObject::Activity().Name];
}

Switchboard::Methods& Switchboard::OfGetter(const std::string& getter) {
    // The getter's name doubles as the name of the object it returns. After `OfGetter("getAds")`,
    // the activity answers "getAds" with an object called "getAds", and calls on that object find
    // the methods registered here.
    OfActivity().AnswerAlways(getter, NativeObject{getter});
    return objects[getter];
}

Switchboard::Methods& Switchboard::OfClass(const std::string& className) {
    return objects[className];
}

NativeValue Switchboard::Answer(const NativeCall& call) const {
    if (const auto object = objects.find(call.Target.Name); object != objects.end())
        if (const auto method = object->second.byName.find(call.Method); method != object->second.byName.end())
            return method->second(call);
    throw NotSupportedException(fmt::format("The host has no method \"{}\" on \"{}\"", call.Method, call.Target.Name));
}

void Switchboard::Send(std::string method, std::string text) {
    SendTo("NativeInterface", std::move(method), std::move(text));
}

void Switchboard::SendTo(std::string objectName, std::string method, std::string text) {
    if (isReady)
        NativeBridge::SendMessage(std::move(objectName), std::move(method), std::move(text));
    else
        waiting.push_back({std::move(objectName), std::move(method), std::move(text)});
}

void Switchboard::SetReady() {
    // Set before the loop, or `SendTo` would put each message back in the queue. The exchange
    // empties the queue, so a second call sends nothing twice.
    isReady = true;
    for (Message& message : std::exchange(waiting, {}))
        SendTo(std::move(message.ObjectName), std::move(message.Method), std::move(message.Text));
}

} // namespace Quenlo::Host
