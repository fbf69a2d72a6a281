/*
 * Connects the bridge, the preferences and the context to the fixture's `native` object, and
 * passes messages from it to the engine.
 */
#include "support/BridgeTest.h"

namespace Quenlo {

BridgeTest::BridgeTest() {
    Connect();
}

void BridgeTest::Relaunch() {
    EngineTest::Relaunch();
    // A relaunch needs the connections made anew.
    Connect();
}

void BridgeTest::Deliver(const std::string& method, const std::string& text) {
    native->Send(method, text);
    // Gives the message a frame to take effect before the caller checks.
    Frames();
}

void BridgeTest::DeliverTo(const std::string& objectName, const std::string& method, const std::string& text) {
    native->SendTo(objectName, method, text);
    Frames();
}

void BridgeTest::Connect() {
    Engine::NativeBridge::Connect(native);
    Engine::EnginePreferences::Connect(native);
    Pendra::PendraContext::Init();
}

} // namespace Quenlo
