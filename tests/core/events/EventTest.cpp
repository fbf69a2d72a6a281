/*
 * Pins down how events, delegates and references behave when handlers or their targets change or
 * die in the middle of a call. Listeners append a character to a shared text, so one string shows
 * both who was called and in what order.
 */
#include "core/events/Event.h"

#include "core/errors/Exceptions.h"

#include <gmock/gmock.h>

#include <unordered_set>

namespace Quenlo {
namespace {

struct IGreeter {
    virtual ~IGreeter() = default;
    virtual void Greet(std::string& heard) = 0;
};

struct Listener : Trackable, IGreeter {
    explicit Listener(char letter) : Letter(letter) {}

    void Hear(std::string& heard) { heard += Letter; }
    void Greet(std::string& heard) override { heard += '!'; }

    char Letter;
};

using TextEvent = Event<std::string&>;

std::string Raise(const TextEvent& event) {
    std::string heard;
    event.Raise(heard);
    return heard;
}

TEST(Event, CallsInOrderAndRemovesTheLastEqualPair) {
    Listener a('a'), b('b');
    TextEvent event;
    event.Add(&a, &Listener::Hear);
    event.Add(&b, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    event.Add(static_cast<IGreeter*>(&a), &IGreeter::Greet);
    // This pair is already subscribed, so nothing is added and "b" is heard once.
    event.AddUnique(&b, &Listener::Hear);
    EXPECT_EQ(Raise(event), "aba!");

    // Takes away the later of the two equal pairs: removing the first would leave "ba!".
    event.Remove(&a, &Listener::Hear);
    // Never subscribed, so this must change nothing.
    event.Remove(&b, &Listener::Greet);
    EXPECT_EQ(Raise(event), "ab!");

    // Also drops the handler that was added through the interface pointer, since both pointers
    // lead to the same object.
    event.RemoveAll(&a);
    EXPECT_EQ(Raise(event), "b");
}

TEST(Event, RaisesOverASnapshotAndSkipsTheDead) {
    auto first = std::make_unique<Listener>('1');
    auto freed = std::make_unique<Listener>('f');
    Listener removed('r'), added('+');
    TextEvent event;
    // The handler frees its own owner and then goes on to write, so its closure must survive until
    // it returns. In the same raise the freed listener is skipped, the removed but living one is
    // still called, and the added one has to wait for the next raise.
    event.Add(first.get(), [&](std::string& heard) {
        event.RemoveAll(first.get());
        event.Remove(&removed, &Listener::Hear);
        event.Add(&added, &Listener::Hear);
        first.reset();
        freed.reset();
        heard += '1';
    });
    event.Add(freed.get(), &Listener::Hear);
    event.Add(&removed, &Listener::Hear);

    EXPECT_EQ(Raise(event), "1r");
    EXPECT_EQ(Raise(event), "+");
}

TEST(Event, MayBeRaisedAgainAndDestroyedByAHandler) {
    auto event = std::make_unique<Event<int>>();
    std::vector<int> seen;
    // Raise(0) calls Raise(1), in which this handler destroys the event. The inner raise still
    // reaches the second handler with 1, and then the outer one does with 0.
    event->Add([&](int depth) { depth == 0 ? event->Raise(1) : event.reset(); });
    event->Add([&](int depth) { seen.push_back(depth); });
    event->Raise(0);
    EXPECT_THAT(seen, testing::ElementsAre(1, 0));
}

TEST(Delegate, MayBeReplacedWhileItRuns) {
    Delegate<size_t()> callback;
    // The text lives in the closure that the assignment discards, so reading its size needs the
    // closure to be kept until the call ends.
    callback = [&callback, text = std::string(100, 'x')] {
        callback = nullptr;
        return text.size();
    };
    EXPECT_EQ(callback(), 100u);
    EXPECT_FALSE(callback);
}

TEST(Ref, EmptiesWithItsTargetButKeepsItsIdentity) {
    auto listener = std::make_unique<Listener>('a');
    const Ref<Listener> reference = listener.get();
    const Ref<IGreeter> throughInterface = reference;
    std::unordered_set<Ref<Listener>> set{reference};
    EXPECT_EQ(throughInterface.Cast<Listener>(), reference);

    listener.reset();
    EXPECT_FALSE(throughInterface);
    EXPECT_EQ(reference, nullptr);
    EXPECT_THROW(*reference, NullReferenceException);
    // The entry is still found after its target is gone, so hash and equality must not depend on
    // the living object, even though the reference now equals null.
    EXPECT_EQ(set.erase(reference), 1u);
}

} // namespace
} // namespace Quenlo
