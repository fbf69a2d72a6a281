#pragma once

#include "core/events/Event.h"
#include "engine/application/NativeCall.h"

#include <memory>

namespace Quenlo::Engine {

/// What answers the game's native calls: a phone's library, the desktop host or a test's fake.
class INativeSide {
public:
    virtual ~INativeSide() = default;

    /// Null when the method has no result. An exception reaches the caller in the game.
    virtual NativeValue Answer(const NativeCall& call) = 0;
};

/// The port between the game and the platform's services: synchronous calls go out, queued text messages come in.
/// Main thread only.
namespace NativeBridge {

/// Replaces the other side. Connect it right after making the `Runtime`: it is then kept until everything that might
/// call it has been torn down.
void Connect(std::shared_ptr<INativeSide> side);
bool IsConnected();

/// Throws `InvalidOperationException` when nothing is connected.
NativeValue Call(NativeObject target, std::string_view method, NativeArguments arguments = {});

/// Raised for every call, before it is answered.
Event<const NativeCall&>& OnCall();

/// Queues a message for the active scene object of that name. In the next `FramePhase::Messages`, so never inside a
/// call and never while paused, each of its components whose field table has the method is called with the text.
/// Messages keep their order; one that nobody receives is dropped with a warning.
void SendMessage(std::string objectName, std::string method, std::string text = {});

} // namespace NativeBridge
} // namespace Quenlo::Engine
