/*
 * Runs HTTP requests on threads of their own and settles their tasks in the frame loop. Send puts
 * an Exchange into a process-wide list; its thread fills `response` and then sets `isOver`. In the
 * Tasks phase, CompleteDue joins the exchanges that are due, hands over their responses and erases
 * them. The list has no lock, so Send belongs on the thread that runs the phases.
 */
#include "engine/net/Http.h"

#include "core/object/ProcessWide.h"
#include "core/tasks/Workers.h"
#include "engine/net/HttpTransfer.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

#include <atomic>
#include <list>
#include <thread>

namespace Quenlo::Engine::Http {
namespace {

/// One request on its thread. Destroying it aborts the transfer.
class Exchange {
public:
    Exchange(HttpRequest request, std::stop_token abort)
        : thread([this, request = std::move(request), abort](std::stop_token shutdown) {
              // Transfer takes a single token, so the caller's abort and the thread's own stop on
              // destruction are joined here.
              std::stop_source either;
              const std::stop_callback onAbort(abort, [&] { either.request_stop(); });
              const std::stop_callback onShutdown(shutdown, [&] { either.request_stop(); });
              response = Transfer(request, either.get_token());
              isOver = true;
          }) {}

    Task<HttpResponse> GetTask() const { return outcome.GetTask(); }

    // Sent in frame 7, it is due from frame 8 on. With deterministic workers it is due even while
    // the transfer still runs; the join in Complete then does the waiting.
    bool IsDue() const { return Time::GetFrameCount() > startFrame && (isOver || Workers::IsDeterministic()); }

    void Complete() {
        thread.join();
        outcome.SetResult(std::move(response));
    }

private:
    const int64_t startFrame = Time::GetFrameCount();
    TaskSource<HttpResponse> outcome;
    HttpResponse response;
    std::atomic<bool> isOver = false;
    /// Last, so that it starts after the rest is made and ends before the rest goes.
    std::jthread thread;
};

struct Exchanges : Trackable {
    Exchanges() { OnPhase(FramePhase::Tasks).Add(this, &Exchanges::CompleteDue); }

    void CompleteDue() {
        for (auto exchange = Running.begin(); exchange != Running.end();) {
            if (exchange->IsDue()) {
                exchange->Complete();
                exchange = Running.erase(exchange);
            } else {
                ++exchange;
            }
        }
    }

    // A list, as each thread holds its Exchange's address, and a Send during CompleteDue must
    // leave the iterator valid.
    std::list<Exchange> Running;
};

} // namespace

Task<HttpResponse> Send(HttpRequest request, std::stop_token abort) {
    return ProcessWide<Exchanges>().Running.emplace_back(std::move(request), std::move(abort)).GetTask();
}

} // namespace Quenlo::Engine::Http
