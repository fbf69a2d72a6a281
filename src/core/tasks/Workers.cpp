/*
 * Takes blocking work off the main thread and brings its outcome back. `Enqueue` wraps the two
 * callbacks in a job; a pool thread takes it, runs the work and posts the finish to the main
 * thread. In deterministic mode the whole job is posted there instead and no pool is needed. The
 * pool is made by the first job that needs it, and `Stop` destroys it.
 */
#include "core/tasks/Workers.h"

#include "core/log/WorkLog.h"
#include "core/object/ProcessWide.h"
#include "core/tasks/InlineWork.h"
#include "core/tasks/MainThread.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Quenlo::Workers {
namespace {

constexpr int ThreadCount = 2;

struct Job {
    std::function<void()> Work;
    std::function<void(std::exception_ptr)> Finish;
    std::exception_ptr Error;

    void DoWork() {
        try {
            Work();
        } catch (...) {
            Error = std::current_exception();
        }
    }
};

class Pool {
public:
    Pool() {
        for (int index = 0; index < ThreadCount; ++index)
            threads.emplace_back([this] { Serve(); });
    }

    ~Pool() {
        {
            // Setting the flag under the lock keeps a worker from missing it between its check and
            // its sleep.
            const std::lock_guard lock(mutex);
            isStopping = true;
        }
        hasNews.notify_all();
        // Destroying a `jthread` joins it, so this waits for running jobs. They may still post
        // their finish until then, which is why the posted calls are dropped afterwards.
        threads.clear();
        MainThread::DropPosted();
    }

    void Add(std::shared_ptr<Job> job) {
        {
            const std::lock_guard lock(mutex);
            waiting.push_back(std::move(job));
        }
        hasNews.notify_one();
    }

private:
    void Serve() {
        while (std::shared_ptr<Job> job = Take()) {
            job->DoWork();
            // The worker gives its reference away, so it is not left to destroy the callbacks on
            // its own thread.
            MainThread::Post([job = std::move(job)] { job->Finish(job->Error); });
        }
    }

    std::shared_ptr<Job> Take() {
        std::unique_lock lock(mutex);
        hasNews.wait(lock, [this] { return isStopping || !waiting.empty(); });
        // Stopping comes before the queue: jobs still waiting are not started.
        if (isStopping)
            return nullptr;
        std::shared_ptr<Job> job = std::move(waiting.front());
        waiting.pop_front();
        return job;
    }

    std::mutex mutex;
    std::condition_variable hasNews;
    std::deque<std::shared_ptr<Job>> waiting;
    bool isStopping = false;
    std::vector<std::jthread> threads;
};

std::unique_ptr<Pool> pool;
bool isDeterministic = false;

} // namespace

void Enqueue(std::function<void()> work, std::function<void(std::exception_ptr)> finish) {
    // `std::function` needs copyable closures. Sharing the job allows that, and every copy sees
    // the same `Error`.
    auto job = std::make_shared<Job>(Job{std::move(work), std::move(finish)});
    if (isDeterministic) {
        MainThread::Post([job] {
            const WorkLog::Note note("(a worker's job)");
            // `DoWork` catches what the work throws, so the matching `false` is still raised,
            // before `Finish` runs.
            OnWorkingInline().Raise(true);
            job->DoWork();
            OnWorkingInline().Raise(false);
            job->Finish(job->Error);
        });
        return;
    }
    if (!pool)
        pool = std::make_unique<Pool>();
    pool->Add(std::move(job));
}

void SetDeterministic(bool deterministic) {
    isDeterministic = deterministic;
}

bool IsDeterministic() {
    return isDeterministic;
}

Event<bool>& OnWorkingInline() {
    struct InlineWork {
        Event<bool> OnChanged;
    };
    return ProcessWide<InlineWork>().OnChanged;
}

void Stop() {
    pool.reset();
}

} // namespace Quenlo::Workers
