#pragma once

#include "services/pendra/PendraContext.h"
#include "support/EngineTest.h"
#include "support/FakeNativeSide.h"

namespace Quenlo {

/// A running engine with the real plugins, and a fake native side behind them that keeps its files across a relaunch.
class BridgeTest : public EngineTest {
protected:
    BridgeTest();

    void Relaunch() override;

    /// Sends a message to "NativeInterface" and runs the frame that delivers it.
    void Deliver(const std::string& method, const std::string& text = {});
    void DeliverTo(const std::string& objectName, const std::string& method, const std::string& text = {});

    static const Pendra::Plugins& GetPlugins() { return Pendra::PendraContext::GetPlugins(); }

    const std::shared_ptr<FakeNativeSide> native = std::make_shared<FakeNativeSide>();

private:
    void Connect();
};

} // namespace Quenlo
