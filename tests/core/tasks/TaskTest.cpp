/*
 * Runs small coroutines through the engine's tasks and checks who keeps them alive, who cancels
 * them and who receives their errors. `Counter` takes its lifetime rule from its base: a shared
 * owner is held until the coroutine ends, while dropping a `Trackable` one cancels it. The tests
 * complete a `TaskSource`, pass frames or wait for a worker, then read the status or result.
 */
#include "core/tasks/Task.h"

#include "core/tasks/MainThread.h"
#include "core/tasks/Workers.h"
#include "support/EngineTest.h"

#include <atomic>

namespace Quenlo {
namespace {

using Tasks = EngineTest;

template <class Base>
struct Counter : Base {
    Task<int> AddTo(Task<int> input) {
        // `Total` is read after the wait, so a coroutine canceled here leaves it at 40, and one
        // resumed with 2 returns 42.
        const int value = co_await input;
        co_return Total += value;
    }

    int Total = 40;
};

struct SharedBase : std::enable_shared_from_this<SharedBase> {};

Task<> FailAfterAFrame() {
    co_await NextFrame();
    throw InvalidOperationException("late");
}

TEST_F(Tasks, KeepASharedOwnerAliveUntilTheyEnd) {
    const TaskSource<int> source;
    auto owner = std::make_shared<Counter<SharedBase>>();
    const std::weak_ptr watch = owner;
    // `owner` is null from here on, so only the waiting coroutine can hold the counter.
    const Task<int> sum = std::exchange(owner, nullptr)->AddTo(source.GetTask());
    EXPECT_FALSE(watch.expired());

    source.SetResult(2);
    EXPECT_EQ(sum.GetResult(), 42);
    EXPECT_TRUE(watch.expired());
}

TEST_F(Tasks, AreCanceledWithADroppedOwnerAndSoAreThoseAwaitingThem) {
    const TaskSource<int> source;
    auto dropped = std::make_unique<Counter<Trackable>>();
    Counter<Trackable> survivor;
    const Task<int> outer = survivor.AddTo(dropped->AddTo(source.GetTask()));

    dropped.reset();
    source.SetResult(2);
    EXPECT_EQ(outer.GetStatus(), TaskStatus::Canceled);
    EXPECT_EQ(survivor.Total, 40);
}

TEST_F(Tasks, ReportAFailureOnceByWhoeverWasResponsible) {
    int unobserved = 0;
    // Of three equal failures, `kept` rethrows its own from `GetResult`; the other two leave one
    // recorded exception and one call here between them.
    TaskState::OnUnobservedFailure().Add(this, [&](std::exception_ptr) { ++unobserved; });
    const Task<> kept = FailAfterAFrame();
    FailAfterAFrame().Detach();
    (void)FailAfterAFrame();
    EXPECT_FALSE(kept.IsDone());

    Frames();
    EXPECT_THROW(kept.GetResult(), InvalidOperationException);
    EXPECT_THAT(TakeExceptions(), testing::ElementsAre("InvalidOperationException: late"));
    EXPECT_EQ(unobserved, 1);
}

TEST_F(Tasks, WorkersHandResultsAndErrorsBackToTheMainThread) {
    const Task<bool> hopped = Workers::Run([] { return !MainThread::IsCurrent(); });
    const Task<> failed = Workers::Run([] { throw IOException("disk"); });

    ASSERT_TRUE(RunUntil([&] { return hopped.IsDone() && failed.IsDone(); }));
    EXPECT_TRUE(hopped.GetResult());
    EXPECT_THROW(failed.GetResult(), IOException);
}

TEST_F(Tasks, WorkThatEndsDuringShutdownResumesNobody) {
    std::atomic<bool> isWorking = false;
    Counter<Trackable> waiter;
    const Task<int> sum = waiter.AddTo(Workers::Run([&] {
        isWorking = true;
        isWorking.notify_one();
        return 1;
    }));
    // Returns only once the job has stored true, so `Relaunch` cannot come before the work has
    // begun.
    isWorking.wait(false);

    Relaunch();
    Frames();
    EXPECT_FALSE(sum.IsDone());
}

} // namespace
} // namespace Quenlo
