/*
 * Connects the game with the native side in both directions. Call goes out at once and returns the
 * answer, while SendMessage only queues; the port delivers the queue in the Messages phase by
 * looking up the object and the method by name.
 */
#include "engine/application/NativeBridge.h"

#include "core/log/Log.h"
#include "core/object/ProcessWide.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Scenes.h"

namespace Quenlo::Engine::NativeBridge {
namespace {

struct Message {
    std::string ObjectName;
    std::string Method;
    std::string Text;
};

/// Whether any component had the method.
bool Deliver(const Message& message) {
    const Ref<SceneObject> receiver = Scenes::FindObject(message.ObjectName);
    if (!receiver)
        return false;
    bool isReceived = false;
    for (const Ref<Component>& component : receiver->GetComponents<Component>()) {
        // A component may disappear through the call on one before it, so each reference is tested
        // when its turn comes.
        const MethodInfo* method = component ? component->GetType().FindMethod(message.Method) : nullptr;
        if (!method)
            continue;
        // Set before the call, so the message counts as received however the method ends.
        isReceived = true;
        Guarded([&] { method->Invoke(component->AsValue().Address, message.Text); });
    }
    return isReceived;
}

struct Port : Trackable {
    std::shared_ptr<INativeSide> Side;
    std::vector<Message> Waiting;
    Event<const NativeCall&> OnCall;

    Port() { OnPhase(FramePhase::Messages).Add(this, &Port::DeliverWaiting); }

    void DeliverWaiting() {
        // The queue is emptied before delivery. A message sent by a receiver goes into the new
        // list and waits for the next phase, and the list being walked does not change.
        for (const Message& message : std::exchange(Waiting, {}))
            if (!Deliver(message))
                Log::Warning("Nothing on \"{}\" receives the native message \"{}\"", message.ObjectName,
                             message.Method);
    }
};

Port& Get() {
    return ProcessWide<Port>();
}

} // namespace

void Connect(std::shared_ptr<INativeSide> side) {
    Get().Side = std::move(side);
}

bool IsConnected() {
    return Get().Side != nullptr;
}

NativeValue Call(NativeObject target, std::string_view method, NativeArguments arguments) {
    // This copy keeps the side alive through the call, even if a listener or the answer itself
    // connects another one.
    const std::shared_ptr<INativeSide> side = Get().Side;
    if (!side)
        throw InvalidOperationException(fmt::format("No native side is connected to answer \"{}\"", method));
    const NativeCall call{std::move(target), std::string(method), std::move(arguments)};
    Get().OnCall.Raise(call);
    return side->Answer(call);
}

Event<const NativeCall&>& OnCall() {
    return Get().OnCall;
}

void SendMessage(std::string objectName, std::string method, std::string text) {
    Get().Waiting.push_back({std::move(objectName), std::move(method), std::move(text)});
}

} // namespace Quenlo::Engine::NativeBridge
