#include "engine/scene/Runtime.h"

#include "core/fields/Enums.h"
#include "core/log/WorkLog.h"
#include "core/object/FrameEnd.h"
#include "core/object/ProcessWide.h"
#include "core/tasks/MainThread.h"
#include "core/tasks/Workers.h"
#include "engine/EngineTypes.h"
#include "engine/application/Application.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

#include <array>

namespace Quenlo::Engine {
namespace {

constexpr int PhaseCount = static_cast<int>(FramePhase::Commit) + 1;

struct PhaseEvents {
    std::array<Event<>, PhaseCount> ByPhase;
};

bool IsGameOnly(FramePhase phase) {
    return phase == FramePhase::Messages || phase == FramePhase::Triggers || phase == FramePhase::Tasks;
}

void RunOwnWork(FramePhase phase) {
    switch (phase) {
    case FramePhase::Messages:
        return MainThread::RunPosted();
    case FramePhase::Update:
        return Lifecycle::Get().RunUpdates();
    case FramePhase::Tasks:
        return NextFrame::ResumeDue();
    case FramePhase::LateUpdate:
        return Lifecycle::Get().RunLateUpdates();
    case FramePhase::Destruction:
        Lifecycle::Get().RunDestruction();
        return FlushFrameEndReleases();
    default:
        return;
    }
}

void RunPhase(FramePhase phase) {
    const WorkLog::Note note(EnumName(phase));
    // Whatever has appeared so far starts before it could be updated, laid out or drawn.
    if (phase == FramePhase::Update || phase == FramePhase::LateUpdate || phase == FramePhase::Layout)
        Lifecycle::Get().RunStarts();
    OnPhase(phase).RaiseGuarded();
    RunOwnWork(phase);
}

void DeliverNotices() {
    while (Application::DeliverNextNotice())
        RunPhase(FramePhase::Commit);
}

} // namespace

Event<>& OnPhase(FramePhase phase) {
    return ProcessWide<PhaseEvents>().ByPhase[static_cast<int>(phase)];
}

Runtime::Runtime() {
    RegisterEngineTypes();
    // Made first, so that they are torn down after every system that uses them.
    ProcessWide<PhaseEvents>();
    Application::GetSettings();
    Time::GetFrameCount();
    Lifecycle::Get();
    Scenes::GetPersistent();
}

void Runtime::Close() {
    if (std::exchange(isClosed, true))
        return;
    Application::AnnounceQuitting();
    Application::RequestPause(true);
    DeliverNotices();
    // An application that was paused already, as in a minimised window, has had no notice.
    RunPhase(FramePhase::Commit);
}

Runtime::~Runtime() {
    Close();
    Workers::Stop();
    Coroutine::DropAll();
    Scenes::ClearAll();
    // The hooks of dying objects may have started more work.
    Workers::Stop();
    Coroutine::DropAll();
    MainThread::DropPosted();
    RunShutdownSteps();
    MainThread::DropPosted();
}

void Runtime::Step(float realSeconds) {
    DeliverNotices();
    const bool isPaused = Application::IsPaused();
    Time::BeginFrame(realSeconds, isPaused);
    NextFrame::BeginFrame();
    for (int index = 0; index < PhaseCount; ++index)
        if (const auto phase = static_cast<FramePhase>(index); !isPaused || !IsGameOnly(phase))
            RunPhase(phase);
}

} // namespace Quenlo::Engine
