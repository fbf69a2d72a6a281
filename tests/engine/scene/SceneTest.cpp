/*
 * Tests the life of scene objects: hook order, copying, destruction, searches, poses, scene
 * loading, time and pausing. Probe components write each hook into a shared story, and a test can
 * file a reaction that interferes from inside a hook. Most tests act, run a frame and compare the
 * story gathered since it was last taken. Taking the story also empties it, so the order of those
 * calls matters.
 */
#include "core/tasks/MainThread.h"
#include "engine/application/Application.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Engine {
namespace {

std::string story;
// The fixture empties only the story, so a test has to trigger each reaction it files, or the
// reaction would wait for a later test.
std::map<std::string, std::function<void(Component&)>> reactions;

/// Writes "name.hook" into the story, and runs the reaction filed under that text.
class Probe : public Component {
    QN_TYPE(Probe, Component);

    std::string Tag;
    Ref<Probe> Friend;

    // The tag is set at construction so that the created hook can already write it.
    explicit Probe(std::string tag = {}) : Tag(std::move(tag)) {}

    // Copies carry over these fields; a link to a probe inside the copied tree is redirected to
    // that probe's copy.
    static void Describe(FieldTable<Probe>& table) {
        table.Field("tag", &Probe::Tag);
        table.Field("friend", &Probe::Friend);
    }

private:
    void Tell(const std::string& hook) {
        story += Tag + "." + hook + " ";
        // The reaction is taken out of the map before it runs, so it fires once. It may destroy
        // this very probe, because no member is touched after the call.
        if (const auto reaction = reactions.extract(Tag + "." + hook))
            reaction.mapped()(*this);
    }

    void WhenCreated() override { Tell("created"); }
    void WhenEnabled() override { Tell("on"); }
    void WhenStarted() override { Tell("start"); }
    void Update() override { Tell("update"); }
    void WhenDisabled() override { Tell("off"); }
    void WhenDestroyed() override { Tell("gone"); }
};

class SceneTest : public EngineTest {
protected:
    SceneTest() { story.clear(); }

    // Hands over the story and leaves it empty; a bare call just discards what came before.
    static std::string Story() { return std::exchange(story, {}); }

    static Ref<SceneObject> Spawn(const std::string& name, const Ref<SceneObject>& parent = nullptr) {
        const Ref<SceneObject> object = SceneObject::Create(name, parent);
        object->AddComponent<Probe>(name);
        return object;
    }

    /// A root "a" that points at its child "b".
    Ref<Probe> MakeTemplate() {
        const Ref<Probe> root = templates.CreateObject("a")->AddComponent<Probe>("a");
        root->Friend = Spawn("b", root->GetOwner())->GetComponent<Probe>();
        return root;
    }

    Scene templates{"Level", SceneKind::Templates};
};

TEST_F(SceneTest, ACopyIsWiredToItselfAndRunsItsHooksInOrder) {
    const Ref<Probe> original = MakeTemplate();
    // The friend of "b" lies outside the template, so the copy must keep pointing at the same "x".
    original->Friend->Friend = Spawn("x")->GetComponent<Probe>();
    EXPECT_EQ(Story(), "x.created x.on ");

    const Ref<Probe> copy = Instantiate(original);
    // Both objects are created before either is enabled, so a hook that enables can count on the
    // whole tree. Start waits for the first frame.
    EXPECT_EQ(Story(), "a.created b.created a.on b.on ");
    EXPECT_EQ(copy->Friend->GetOwner().GetPath(), "a(Clone)/b");
    EXPECT_EQ(copy->Friend->Friend, original->Friend->Friend);

    // The destroyed copy still starts and updates in the coming frame, and goes at its end.
    Destroy(copy->GetOwner());
    Frames();
    EXPECT_EQ(Story(), "x.start a.start b.start x.update a.update b.update a.off b.off a.gone b.gone ");
    EXPECT_FALSE(copy);
}

TEST_F(SceneTest, HooksWaitForActivityButChildrenAreReadyUnderARootThatHidesItself) {
    const Ref<Probe> original = MakeTemplate();
    original->GetOwner().SetActive(false);
    const Ref<SceneObject> copy = Instantiate(original)->GetOwner();
    // A copy that was never active was never created, so its destruction raises no hooks either.
    DestroyImmediate(Instantiate(original)->GetOwner());
    EXPECT_EQ(Story(), "");

    // The root hides itself in the middle of activation. Its child is still created, but neither
    // of them is enabled.
    reactions["a.created"] = [](Component& self) { self.GetOwner().SetActive(false); };
    copy->SetActive(true);
    EXPECT_EQ(Story(), "a.created b.created ");

    // With the root's probe disabled, activation enables only "b", and the created hooks do not
    // run again.
    copy->GetComponent<Probe>()->SetEnabled(false);
    copy->SetActive(true);
    EXPECT_EQ(Story(), "b.on ");
}

TEST_F(SceneTest, UpdatesGoOldestFirstWhateverTheyDoToEachOther) {
    const Ref<SceneObject> a = Spawn("a"), b = Spawn("b"), c = Spawn("c"), d = Spawn("d");
    // Switching "a" off and on must not cost it its place as the oldest.
    a->SetActive(false);
    a->SetActive(true);
    Frames();
    Story();

    reactions["a.update"] = [](Component&) { throw InvalidOperationException("oops"); };
    // From its own update "b" destroys itself, removes the probe of "c" before its turn and adds
    // "e". So "c" never updates, while "e" starts in this frame but has to wait for its first
    // update.
    reactions["b.update"] = [&](Component&) {
        DestroyImmediate(b);
        DestroyImmediate(c->GetComponent<Probe>());
        Spawn("e");
    };
    Frames();
    EXPECT_EQ(Story(), "a.update b.update b.off b.gone c.off c.gone e.created e.on d.update e.start ");
    // The exception from "a" is collected and does not keep the others from updating.
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

TEST_F(SceneTest, AChildThatMovesAwayBeforeTheFrameEndsSurvives) {
    const Ref<SceneObject> parent = Spawn("p"), stays = Spawn("s", parent), leaves = Spawn("l", parent);
    Destroy(parent);
    leaves->SetParent(nullptr);
    // Destroys the parent again while it is already being torn down, which must do no harm.
    reactions["s.gone"] = [&](Component&) { DestroyImmediate(parent); };
    EXPECT_TRUE(stays);

    Frames();
    EXPECT_FALSE(stays);
    EXPECT_TRUE(leaves->IsActiveInHierarchy());
}

TEST_F(SceneTest, SearchesReachInactiveObjectsOnlyOnRequest) {
    const Ref<SceneObject> root = SceneObject::Create("root"), hidden = Spawn("h", root), leaf = Spawn("l", hidden);
    hidden->SetActive(false);
    EXPECT_FALSE(root->GetComponentInChildren<Component>());
    // The root has no component, so the two found are those of "h" and "l". The search towards the
    // parents counts the starting object too.
    EXPECT_EQ(root->GetComponentsInChildren<Component>(Include::Inactive).size(), 2u);
    EXPECT_EQ(leaf->GetComponentsInParent<Probe>(Include::Inactive).size(), 2u);
    // A path from a known object reaches inactive ones, unlike the search through the scenes
    // below.
    EXPECT_EQ(root->Find("h/l"), leaf);
    EXPECT_FALSE(Scenes::FindObject("l"));
}

TEST_F(SceneTest, WorldPosesHoldUnderInactiveMirroredAndFlatParents) {
    const Ref<SceneObject> parent = SceneObject::Create("p"), child = SceneObject::Create("c");
    parent->SetActive(false);
    parent->SetLocalPosition({10, 0, 0});
    parent->SetLocalScale({-2, 2, 2});
    child->SetLocalEulerAngles({0, 30, 0});
    child->SetParent(parent, Keep::WorldPose);
    // The child stays at the world origin, so its local x is (0 - 10) / -2 = 5. The mirrored axis
    // turns its yaw of 30 into -30, read as 330.
    EXPECT_THAT(child->GetLocalPosition(), IsNear(5, 0, 0));
    EXPECT_THAT(child->GetLocalEulerAngles(), IsNear(0, 330, 0));
    EXPECT_THAT(child->TransformPoint(Axis::Right), IsNear(0.866, 0, -0.5));
    EXPECT_THAT(TransformPoint(child->GetWorldToLocal(), child->TransformPoint({1, 2, 3})), IsNear(1, 2, 3));

    // A scale of zero cannot be inverted: the child falls onto the parent's position, and setting
    // a world position must give zeros, not infinities.
    parent->SetLocalScale({});
    EXPECT_THAT(child->GetPosition(), IsNear(10, 0, 0));
    child->SetPosition({1, 2, 3});
    EXPECT_THAT(child->GetLocalPosition(), IsNear(0, 0, 0));
}

TEST_F(SceneTest, LoadingSinglyReplacesAllButThePersistentScene) {
    MakeTemplate();
    // Made before the first load, this object is not in a loaded scene and survives each single
    // load; "passing", made after it, goes with the scenes.
    const Ref<SceneObject> lasting = SceneObject::Create("lasting");
    const Ref<Scene> first = Scenes::Load(templates, LoadSceneMode::Single);
    const Ref<SceneObject> passing = SceneObject::Create("passing");
    Scenes::Load(templates, LoadSceneMode::Additive);
    EXPECT_TRUE(passing);

    Scenes::Load(templates, LoadSceneMode::Single);
    EXPECT_FALSE(first);
    EXPECT_FALSE(passing);
    EXPECT_TRUE(lasting);
    // The loaded root keeps its plain name, without the suffix that Instantiate adds.
    EXPECT_EQ(Scenes::FindObject("a")->GetComponent<Probe>()->Friend->GetOwner().GetPath(), "a/b");
}

TEST_F(SceneTest, FrameTimeIsClampedAndAScaleActsNextFrame) {
    Spawn("a");
    reactions["a.update"] = [](Component&) { Time::SetTimeScale(0); };
    // One frame of 5 seconds is cut to the longest step allowed. The scale set to 0 during that
    // frame leaves its step unchanged.
    Frames(1, 5);
    EXPECT_EQ(Time::GetDeltaTime(), Time::MaxDeltaTime);
    Story();

    const Task<> scaled = Time::Delay(0.01f);
    Frames();
    // Updates still run at scale zero; only scaled time stands still, so the delay never ends.
    EXPECT_EQ(Story(), "a.update ");
    EXPECT_FALSE(scaled.IsDone());
}

TEST_F(SceneTest, OnlyTheOverlayRunsWhilePausedAndQuittingPausesFirst) {
    Spawn("game");
    Scenes::GetOverlay().CreateObject("dialog")->AddComponent<Probe>("dialog");
    Application::OnPauseChanged().Add([](bool paused) { story += paused ? "pause " : "resume "; });
    Frames();
    Story();

    Application::RequestPause(true);
    // A second request for the same state must raise no second event.
    Application::RequestPause(true);
    MainThread::Post([] { story += "posted "; });
    Frames();
    // While paused, the game's updates and posted work are held back; the posted work is delivered
    // after the resume.
    EXPECT_EQ(Story(), "pause dialog.update ");

    Application::RequestPause(false);
    Frames();
    EXPECT_EQ(Story(), "resume posted game.update dialog.update ");

    Relaunch();
    EXPECT_EQ(Story(), "pause game.off game.gone dialog.off dialog.gone ");
}

} // namespace
} // namespace Quenlo::Engine
