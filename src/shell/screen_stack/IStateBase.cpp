/*
 * Passes a screen's push and pop requests on to its screen machine, with the screen itself as an
 * argument, and takes lifecycle steps back through Run. Run turns a step into a hook call and, for
 * six of the eight steps, an event. The machine is set only when a present or push of the screen
 * begins, so before that PushState and PopState throw.
 */
#include "shell/screen_stack/IStateBase.h"

#include "core/errors/Demangle.h"
#include "core/fields/Enums.h"
#include "core/text/Strings.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/ScreenStackLogger.h"

namespace Quenlo {

IStateBase::IStateBase(std::string id, ScreenType screenType) : Id(std::move(id)), screenType(screenType) {
    // Tests the member, since the parameter has been moved from.
    if (IsBlank(Id))
        throw ArgumentException("Id cannot be empty");
}

IStateBase::~IStateBase() {
    ScreenStackLogger::Log("Finalizing: {0}", Id);
}

std::string IStateBase::GetClassName() const {
    return ShortTypeName(typeid(*this));
}

void IStateBase::PushState(const std::shared_ptr<IStateBase>& state) {
    if (!screenMachine)
        throw InvalidOperationException("Unable to push state: state is not pushed to the stack");
    screenMachine->PushState(*this, state);
}

void IStateBase::PopState() {
    if (!screenMachine)
        throw InvalidOperationException("Unable to pop state: state is not pushed to the stack");
    screenMachine->PopState(*this);
}

void IStateBase::Run(Step step) {
    struct Action {
        void (IStateBase::*Hook)();
        Event<IStateBase&> IStateBase::* Announcement = nullptr;
    };
    // Rows are picked by the number of the Step, so they must keep the order of that enum:
    // OnSendToBack is 4 and picks the fifth row. The two view steps have no event.
    static constexpr Action ActionsByStep[] = {
        {&IStateBase::InstantiateViews},
        {&IStateBase::DestroyViews},
        {&IStateBase::OnCreate, &IStateBase::OnCreated},
        {&IStateBase::OnDestroy, &IStateBase::OnDestroyed},
        {&IStateBase::OnSendToBack, &IStateBase::OnSentToBack},
        {&IStateBase::OnBringToFront, &IStateBase::OnBroughtToFront},
        {&IStateBase::OnTransitionOutStarted, &IStateBase::OnTransitionOutStart},
        {&IStateBase::OnTransitionInCompleted, &IStateBase::OnTransitionInComplete},
    };
    const Action& action = ActionsByStep[static_cast<int>(step)];
    ScreenStackLogger::Log("{0}: {1}", EnumName(step), Id);
    (this->*action.Hook)();
    // A hook that throws leaves its event unraised.
    if (action.Announcement)
        (this->*action.Announcement).Raise(*this);
}

} // namespace Quenlo
