#pragma once

#include "core/events/Delegate.h"
#include "core/fields/MethodCall.h"
#include "engine/scene/Component.h"

#include <map>
#include <vector>

namespace Quenlo::Vantrel {

enum class VantrelEvent {
    OnSplashStepMainCharacter,
    OnSplashStepGorvo,
    OnProjectileLoadMainCharacter,
    OnProjectileShootMainCharacter,
};

/// Lets content set off reactions in objects that it has no reference to. Mistakes are logged, never thrown.
class VantrelEventSystem final : public Engine::Component {
    QN_TYPE(VantrelEventSystem, Component);

    /// The one created last; empty once it is destroyed.
    static Ref<VantrelEventSystem> GetInstance();

    void SubscribeEvent(VantrelEvent event, Callback<> callback);
    void UnsubscribeEvent(VantrelEvent event, const Callback<>& callback);
    /// Walks the live list, so a callback that subscribes another has it run too.
    void EmitEvent(VantrelEvent event);

private:
    void WhenCreated() override;

    std::map<VantrelEvent, std::vector<Callback<>>> callbacksByEvent;
};

/// Makes its calls for every emission of its event, from its start until it is destroyed, enabled or not.
class VantrelEventReceiver final : public Engine::Component {
    QN_TYPE(VantrelEventReceiver, Component);

    VantrelEvent Received = VantrelEvent::OnSplashStepMainCharacter;
    std::vector<MethodCall> Calls;

    void InvokeEvent();

    static void Describe(FieldTable<VantrelEventReceiver>& table);

private:
    void WhenStarted() override;
    void WhenDestroyed() override;

    Ref<VantrelEventSystem> subscribedTo;
};

} // namespace Quenlo::Vantrel
