/*
 * Checks the order of calls, the stack and the input lock while a `ScreenMachine` pushes, pops,
 * presents, cancels and fails. Pages and the watcher report each hook to `Tell`, which appends it
 * to one shared story that the tests compare as text. `reactions` lets a test act from inside a
 * hook, so reentrant calls can be tried at an exact step. Tests control the two things a
 * transition waits for: a page's `Loading` source and the stagehand's animations.
 */
#include "shell/screen_stack/ScreenMachine.h"

#include "support/EngineTest.h"

#include <map>

namespace Quenlo {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// Outlives a single test, so the fixture's constructor empties it after presenting the first page.
std::string story;
// Keyed by the exact step, such as "B.create" or "<in". An entry is used up by the first matching
// step.
std::map<std::string, std::function<void()>> reactions;

void Tell(const std::string& step) {
    story += step + " ";
    // The entry leaves the map before it runs. A reaction to "<in" that pushes a page causes
    // another "<in", which would otherwise call it again without end. The extracted node keeps the
    // function alive during the call.
    if (const auto reaction = reactions.extract(step))
        reaction.mapped()();
}

class Page : public IStateBase {
public:
    explicit Page(std::string id, ScreenType type = ScreenType::Opaque) : IStateBase(std::move(id), type) {}

    // Public so that a test decides when, and whether, the load ends or fails.
    TaskSource<> Loading;

    // Having no views lets the pages run without any scene objects.
    Ref<StateUiView> GetBaseUiView() const override { return nullptr; }
    Ref<StateWorldView> GetBaseWorldView() const override { return nullptr; }

private:
    Task<> LoadAsync() override { return Loading.GetTask(); }
    void Unload() override { Tell(Id + ".unload"); }
    void InstantiateViews() override { Tell(Id + ".views"); }
    void DestroyViews() override { Tell(Id + ".noViews"); }
    void OnCreate() override { Tell(Id + ".create"); }
    void OnDestroy() override { Tell(Id + ".destroy"); }
    void OnBringToFront() override { Tell(Id + ".front"); }
    void OnSendToBack() override { Tell(Id + ".back"); }
    void OnTransitionOutStarted() override { Tell(Id + ".out"); }
    void OnTransitionInCompleted() override { Tell(Id + ".in"); }
};

// Listens both to the stack ("will", "did") and to the transitions ("<out" to "in>"), so a story
// shows how the two interleave.
struct Watcher : Trackable, IStateStackDelegate, IScreenMachineTransitionDelegate {
    void OnCurrentStateWillChange(const StateStack&, IStateBase& state) override { Tell("will" + state.Id); }
    void OnCurrentStateDidChange(const StateStack&, IStateBase& state) override { Tell("did" + state.Id); }
    void OnTransitionOutStarted(ScreenMachineTransition&) override { Tell("<out"); }
    void OnTransitionOutCompleted(ScreenMachineTransition&) override { Tell("out>"); }
    void OnTransitionInStarted(ScreenMachineTransition&) override { Tell("<in"); }
    void OnTransitionInCompleted(ScreenMachineTransition&) override { Tell("in>"); }
    void OnTransitionCanceled(ScreenMachineTransition&) override { Tell("canceled"); }
};

/// Instant until `IsAnimated`; then each animation lasts until `Finish`.
struct Stagehand : IScreenMachineTransitionHandler, IInputSystemToggle {
    float PlayTransitionOut(ScreenMachineTransition& transition, Callback<> onCompleted) override {
        // Both directions share `Playing`, so one `Finish` ends whichever phase is running.
        return PlayTransitionIn(transition, onCompleted);
    }

    float PlayTransitionIn(ScreenMachineTransition& transition, Callback<> onCompleted) override {
        if (IsAnimated)
            Playing[&transition] = onCompleted;
        else
            onCompleted();
        return IsAnimated ? 1 : 0;
    }

    // Forgetting the callback ensures that a later `Finish` can't complete a canceled transition.
    void Cancel(ScreenMachineTransition& transition) override { Playing.erase(&transition); }
    void EnableInput() override { HasInput = true; }
    void DisableInput() override { HasInput = false; }

    void Finish() {
        // The map is emptied first because a callback may start the next phase, which adds an
        // entry under the same transition. That entry waits for the next `Finish`.
        for (const auto& [transition, onCompleted] : std::exchange(Playing, {}))
            onCompleted();
    }

    std::map<ScreenMachineTransition*, Callback<>> Playing;
    bool IsAnimated = false;
    bool HasInput = true;
};

class ScreenMachineTest : public EngineTest {
protected:
    ScreenMachineTest() {
        machine.TransitionDelegates.emplace_back(watcher);
        machine.PresentState(Loaded("A"));
        // Drops the steps of presenting A, so each test's story starts with its own calls.
        Story();
    }

    // The load is over before the machine asks for it, so only animations can delay such a page.
    static std::shared_ptr<Page> Loaded(const std::string& id, ScreenType type = ScreenType::Opaque) {
        auto page = std::make_shared<Page>(id, type);
        page->Loading.SetResult();
        return page;
    }

    // Reading also clears, so each check sees only the steps since the last one.
    static std::string Story() { return std::exchange(story, {}); }
    IStateBase& Top() const { return *machine.GetCurrentState(); }
    std::string Stack() const { return machine.GetStack().GetDescription(); }
    bool IsSettled() const { return machine.GetPendingTransitions().empty() && stagehand->HasInput; }

    Watcher watcher;
    std::shared_ptr<Stagehand> stagehand = std::make_shared<Stagehand>();
    // Uses `watcher` and `stagehand`, so it must be declared after them.
    ScreenMachine machine{{stagehand, stagehand, {watcher}}};
};

TEST_F(ScreenMachineTest, PushPopAndPresentCallEveryoneInOrder) {
    Top().PushState(Loaded("B"));
    // A keeps its views and gets no destroy: it is only sent back, and comes to the front again on
    // the pop below.
    EXPECT_EQ(Story(), "A.out <out out> B.views willB A.back B.create B.front didB <in B.in in> ");

    const std::weak_ptr popped = machine.GetCurrentState();
    Top().PopState();
    EXPECT_EQ(Story(), "B.out <out out> willA B.back B.destroy B.unload B.noViews didA A.front <in A.in in> ");
    // The popped page is still held right after the pop and is released within the next frame.
    EXPECT_FALSE(popped.expired());
    Frames();
    EXPECT_TRUE(popped.expired());

    Top().PushState(Loaded("C", ScreenType::Transparent));
    EXPECT_FALSE(machine.GetStack().IsStateCoveredByOpaqueState(*machine.GetStack().GetRootState()));
    Story();
    machine.PresentState(Loaded("D"));
    // The old stack is cleared from the bottom up. A was sent back when C came, so only C still
    // gets "back". D's views exist before the old ones go.
    EXPECT_EQ(Story(), "C.out <out out> D.views willD A.destroy A.unload A.noViews C.back C.destroy C.unload C.noViews "
                       "D.create D.front didD <in D.in in> ");
}

TEST_F(ScreenMachineTest, TheStackChangesWhenBothLoadAndAnimationAreOverAndTouchesWaitForTheEnd) {
    stagehand->IsAnimated = true;
    // Ends the load first and then the animation, and the other way round. Each round leaves one
    // more B on the stack.
    for (const bool isLoadFirst : {true, false}) {
        const auto page = std::make_shared<Page>("B");
        Top().PushState(page);
        isLoadFirst ? page->Loading.SetResult() : stagehand->Finish();
        // A push during a running transition is dropped without an error, so "Ignored" is missing
        // from the final stack.
        Top().PushState(Loaded("Ignored"));
        EXPECT_NE(&Top(), page.get());
        EXPECT_FALSE(stagehand->HasInput);

        isLoadFirst ? stagehand->Finish() : page->Loading.SetResult();
        EXPECT_EQ(&Top(), page.get());
        EXPECT_FALSE(stagehand->HasInput);
        // The first `Finish` ended the animation out. This one ends the animation in, and only
        // then does input return.
        stagehand->Finish();
        EXPECT_TRUE(IsSettled());
    }
    EXPECT_EQ(Stack(), "A -> B -> B");
}

TEST_F(ScreenMachineTest, APresentCancelsALoadingPushWhoseLateEndChangesNothing) {
    auto page = std::make_shared<Page>("B");
    // A copy of the source can still end the load after the test has given its page away.
    const TaskSource<> loading = page->Loading;
    Top().PushState(std::exchange(page, nullptr));
    Story();
    machine.PresentState(Loaded("C"));
    // B was never created, so it is unloaded without a destroy or any view steps.
    EXPECT_THAT(Story(), testing::StartsWith("B.unload canceled A.out"));

    Frames();
    loading.SetResult();
    EXPECT_EQ(Story(), "");
    EXPECT_TRUE(IsSettled());
}

TEST_F(ScreenMachineTest, AScreenThatPresentsOrPopsWhileItIsCreatedStillGetsItsHooks) {
    const auto next = std::make_shared<Page>("C");
    reactions["B.create"] = [&] { machine.PresentState(next); };
    machine.PresentState(Loaded("B"));
    // C isn't loaded yet, so its transition plays out and then waits. Control returns into B's
    // creation, which goes on with the front, "did" and in steps.
    EXPECT_THAT(Story(), testing::EndsWith("B.create B.unload canceled B.out <out out> B.front didB <in B.in in> "));
    next->Loading.SetResult();

    reactions["D.create"] = [&] { Top().PopState(); };
    Top().PushState(Loaded("D"));
    // The pop runs to its end inside `D.create`, so C is back in before D gets its remaining
    // hooks.
    EXPECT_THAT(Story(), testing::EndsWith("C.in in> D.front didD <in D.in in> "));
    Frames();
    EXPECT_EQ(Stack(), "C");
    EXPECT_TRUE(IsSettled());
}

TEST_F(ScreenMachineTest, ADelegateMayPushAsATransitionStartsOrEndsPlayingIn) {
    // Once the in phase has begun a new push is accepted, unlike one made while the page is still
    // loading.
    reactions["<in"] = [&] { Top().PushState(Loaded("C")); };
    reactions["in>"] = [&] { Top().PushState(Loaded("D")); };
    Top().PushState(Loaded("B"));
    EXPECT_EQ(Stack(), "A -> B -> C -> D");
    EXPECT_TRUE(IsSettled());
}

TEST_F(ScreenMachineTest, AFailedLoadCancelsItsTransitionAndIsReported) {
    stagehand->IsAnimated = true;
    for (const bool failsAtOnce : {true, false}) {
        const auto page = std::make_shared<Page>("B");
        const auto fail = [&] { page->Loading.SetError(std::make_exception_ptr(IOException("no bundle"))); };
        if (failsAtOnce)
            fail();
        Top().PushState(page);
        // In the first round the load has already failed, and this second error must add no
        // report. In the second round it strikes while the animation out is playing.
        fail();
        EXPECT_THAT(TakeExceptions(), testing::ElementsAre("IOException: no bundle"));
        EXPECT_THAT(Story(), testing::EndsWith("B.unload canceled "));
        EXPECT_TRUE(IsSettled());
    }
    EXPECT_EQ(Stack(), "A");
}

TEST_F(ScreenMachineTest, MisuseThrowsOrIsIgnored) {
    const auto fails = [](const char* text) { return ThrowsMessage<InvalidOperationException>(HasSubstr(text)); };
    EXPECT_THROW(Page("  "), ArgumentException);
    EXPECT_THAT([] { Page("X").PopState(); }, fails("state is not pushed to the stack"));
    EXPECT_THAT([&] { Top().PopState(); }, fails("You can only pop the pushed states. Current stack: A"));

    Top().PushState(Loaded("B"));
    // A push from a state that isn't on top is ignored, while the pop during a pending transition
    // below throws.
    machine.GetStack().GetRootState()->PushState(Loaded("NotFromTheTop"));
    const auto loading = std::make_shared<Page>("Loading");
    Top().PushState(loading);
    // The message names the types of the two states, not their ids.
    EXPECT_THAT([&] { Top().PopState(); }, fails("already pending transitions: Page -> Page - loading"));
    EXPECT_EQ(Stack(), "A -> B");

    loading->Loading.SetResult();
    Top().PopState();
    // The first pop removes "Loading" and this one B, whose earlier pop was refused.
    Top().PopState();
    EXPECT_EQ(Stack(), "A") << "a screen whose pop was refused can still be closed";
}

} // namespace
} // namespace Quenlo
