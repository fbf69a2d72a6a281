/*
 * Small Lua assets are cooked into bundles, and the tests open these, load from them and let them
 * go. The assets link across bundles and in a circle, so that loading has to resolve links, share
 * objects and cope with cycles. Who still holds a bundle decides how long its assets live, which
 * the tests follow through Ref, weak_ptr and shared_ptr.
 */
#include "core/bytes/Files.h"
#include "engine/assets/BundleManifest.h"
#include "engine/assets/Resources.h"
#include "engine/assets/UnusedAssets.h"
#include "engine/scene/Instantiate.h"
#include "support/CookTest.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

class AssetBundleTest : public CookTest {
protected:
    // The total weight of big is 100 + 20 for itself and its inner crate, plus 3 for small and 1
    // for tiny inside that, so 124. The crates hen and egg hold each other. The dock needs ship,
    // and ship needs hold, while the spare of small only names quay/harbour.
    AssetBundleTest() {
        Write("dock/crates.lua", R"(return assets {
            big = Crate { weight = 100, holds = { "ship/small", Crate { weight = 20 } }, lid = "dock/crane#arm" },
            hen = Crate { holds = { "dock/crates/egg", "ship/small" } },
            egg = Crate { holds = { "dock/crates/hen" } },
        })");
        Write("dock/crane.lua",
              R"(return object { Winch { load = "dock/crates/hen", hook = "arm" }, object "arm" {} })");
        Write("ship/small.lua", R"(return Crate { weight = 3, holds = { "hold/tiny" }, spare = "quay/harbour" })");
        Write("hold/tiny.lua", "return Crate { weight = 1 }");
        Write("quay/harbour.lua",
              R"(return scene { object "a" { Winch { partner = "b" } }, object "b" { Winch {} } })");
        CookAll();
    }

    // The bundles of ship and hold must be open before anything in the dock that links to them is
    // loaded, and the member keeps them open for the rest of the test.
    void OpenDock() {
        dock = OpenBundle("dock");
        dependencies = {OpenBundle("ship"), OpenBundle("hold")};
    }

    // Looks in the dock bundle alone: an asset that lies in another bundle gives null, even when
    // that bundle is open.
    template <class T>
    std::shared_ptr<T> Load(std::string_view path) const {
        return AssetCast<T>(dock->LoadAsset(GuidOfPath(path)));
    }

    std::shared_ptr<AssetBundle> dock;
    std::vector<std::shared_ptr<AssetBundle>> dependencies;
};

TEST_F(AssetBundleTest, LoadsEachAssetOnceWithItsLinksResolvedBeforeItsHook) {
    OpenDock();
    const auto big = Load<Crate>("dock/crates/big");

    EXPECT_EQ(big->Name, "big");
    EXPECT_EQ(big->TotalWeight, 124);
    EXPECT_EQ(big, Load<Crate>("dock/crates/big"));
    EXPECT_EQ(big->Lid->GetPath(), "crane/arm");
    EXPECT_EQ(big->Holds[0]->Spare, AssetReference::FromPath("quay/harbour"));
    const auto hen = Load<Winch>("dock/crane")->Load;
    // The way from hen to egg and back ends at the same object, not at a copy. Small is likewise
    // shared between hen and big.
    EXPECT_EQ(hen->Holds[0]->Holds[0], hen);
    EXPECT_EQ(hen->Holds[1], big->Holds[0]);
    EXPECT_EQ(Load<Crate>("ship/small"), nullptr);
}

TEST_F(AssetBundleTest, TheManifestListsIndirectDependenciesButNotWhatIsOnlyNamed) {
    const auto manifest = BundleManifest::LoadFrom(*OpenBundle("android"));

    // The dock reaches hold only through ship. The quay is left out, because small names its
    // harbour without linking to it.
    EXPECT_THAT(manifest->GetAllDependencies("dock"), ElementsAre("hold", "ship"));
    EXPECT_THAT(manifest->GetAllDependencies("hold"), ElementsAre());
}

TEST_F(AssetBundleTest, AFailedLoadLeavesNothingHalfLoaded) {
    dock = OpenBundle("dock");
    EXPECT_THAT([&] { Load<Crate>("dock/crates/egg"); },
                ThrowsMessage<Exception>(HasSubstr("\"ship/small\" is not open")));
    // The asynchronous load does not throw when it is started. Its failure is kept and comes out
    // of GetResult once a frame has run.
    const auto failing = dock->LoadAssetAsync(GuidOfPath("dock/crates/egg"));
    EXPECT_FALSE(failing.IsDone());
    Frames();
    EXPECT_THROW(failing.GetResult(), InvalidOperationException);

    OpenDock();
    // The same asset loads after two failures as soon as its dependencies are open. The path goes
    // from egg to hen to small, which weighs 3 + 1 = 4.
    EXPECT_EQ(Load<Crate>("dock/crates/egg")->Holds[0]->Holds[1]->TotalWeight, 4);
}

TEST_F(AssetBundleTest, AsynchronousLoadsEndLaterAndAgreeWithOneMadeMeanwhile) {
    OpenDock();
    const auto egg = dock->LoadAssetAsync(GuidOfPath("dock/crates/egg"));
    const auto big = dock->LoadAssetAsync(GuidOfPath("dock/crates/big"));
    // A synchronous load of hen cuts in while the load of egg, which needs hen too, is still under
    // way. Both must end up with the same objects.
    const auto hen = Load<Crate>("dock/crates/hen");
    const auto cached = dock->LoadAssetAsync(GuidOfPath("dock/crates/hen"));
    // Even an asset that is loaded already is not handed over within the call that asks for it.
    EXPECT_FALSE(cached.IsDone());

    ASSERT_TRUE(RunUntil([&] { return egg.IsDone() && big.IsDone() && cached.IsDone(); }));
    EXPECT_EQ(cached.GetResult(), hen);
    EXPECT_EQ(egg.GetResult(), hen->Holds[0]);
    EXPECT_EQ(AssetCast<Crate>(big.GetResult())->TotalWeight, 124);
}

TEST_F(AssetBundleTest, AnInstanceKeepsItsAssetsAfterUnloadingAndTheirCycleGoesWithIt) {
    OpenDock();
    const Ref<Winch> original = Load<Winch>("dock/crane");
    const Ref<Crate> handle = original->Load;
    // The weak pointer watches the memory of the crate, while the Ref beside it turns false as
    // soon as the asset is unloaded. That is how the test tells an unloaded asset from a freed
    // one.
    const std::weak_ptr<Crate> hen = original->Load;
    const Ref<Winch> instance = Instantiate(original);

    dock.reset();
    EXPECT_FALSE(original);
    EXPECT_FALSE(handle);
    Frames(3);
    // The instance still reaches hen and egg three frames after their bundle has gone, although
    // the Refs to the originals are already empty.
    EXPECT_EQ(instance->Load->Holds[0]->Holds[0], instance->Load);

    Destroy(Ref<SceneObject>(instance->GetOwner()));
    Frames();
    // The instance was the last user of the pair, so this pass may free both crates together,
    // though each still holds the other.
    UnloadUnusedAssets().Detach();
    Frames();
    EXPECT_TRUE(hen.expired());
}

TEST_F(AssetBundleTest, AnUnusedCycleGoesAfterItsBundleAndAtShutdown) {
    OpenDock();
    std::weak_ptr<Crate> hen = Load<Crate>("dock/crates/hen");
    dock.reset();
    Frames(2);
    EXPECT_TRUE(hen.expired());

    hen = Resources::Load<Crate>("dock/crates/hen");
    // The test now holds no bundle itself, yet the crate lives on, since Resources keeps what it
    // has loaded. Only the relaunch ends that.
    dependencies.clear();
    ASSERT_FALSE(hen.expired());
    Relaunch();
    EXPECT_TRUE(hen.expired());
}

TEST_F(AssetBundleTest, ScenesLoadAndUnloadOverFrames) {
    const std::shared_ptr<AssetBundle> bundle = OpenBundle("quay-harbour-scene");
    EXPECT_THAT(bundle->GetScenePaths(), ElementsAre("quay/harbour"));
    const Task<> loading = bundle->LoadSceneAsync(LoadSceneMode::Additive);
    EXPECT_FALSE(Scenes::Find("harbour"));
    ASSERT_TRUE(RunUntil([&] { return loading.IsDone(); }));
    EXPECT_EQ(Scenes::FindObject("a")->GetComponent<Winch>()->Partner, Scenes::FindObject("b")->GetComponent<Winch>());

    UnloadSceneAsync(Scenes::Find("harbour")).Detach();
    EXPECT_TRUE(Scenes::Find("harbour"));
    Frames();
    EXPECT_FALSE(Scenes::Find("harbour"));
    // The hold bundle contains an asset but no scene, so there is nothing for LoadScene to load.
    EXPECT_THROW(OpenBundle("hold")->LoadScene(LoadSceneMode::Single), InvalidOperationException);
}

TEST_F(AssetBundleTest, AResourceStaysUntilEveryHolderOfItsBundleLetsGo) {
    const auto loading = Resources::LoadAsync("ship/small");
    ASSERT_TRUE(RunUntil([&] { return loading.IsDone(); }));
    const Ref<Crate> tiny = Resources::Load<Crate>("hold/tiny");
    EXPECT_EQ(Resources::LoadObject("hold/nothing"), nullptr);

    // The bundle of small still needs the hold bundle, so tiny outlives its own unloading. It goes
    // with small, which also shows that the failed lookup of "hold/nothing" holds no bundle open.
    Resources::Unload("hold/tiny");
    EXPECT_TRUE(tiny);
    Resources::Unload("ship/small");
    EXPECT_FALSE(tiny);
}

TEST_F(AssetBundleTest, ABadFileIsAnErrorThatNamesIt) {
    const std::filesystem::path path = GetBundlePath("hold");
    const std::string good = ReadTextFile(path);
    // Returns a copy with all bits of one byte inverted. The length stays the same, so the file is
    // not taken for one that is cut off.
    const auto flipped = [&](size_t index) { return std::string(good).replace(index, 1, 1, ~good[index]); };
    const std::pair<std::string, std::string> cases[] = {
        {"", "is cut off"},
        {good.substr(0, good.size() - 1), "is cut off"},
        {"a file of some other kind", "is no bundle"},
        {flipped(20), "is damaged"},
        {flipped(good.size() - 1), "is damaged"},
    };
    for (const auto& [bytes, problem] : cases) {
        WriteFileAtomically(path, bytes, Durability::Cached);
        // Opening and loading are both inside the lambda, so the test accepts the error from
        // either step.
        EXPECT_THAT([&] { OpenBundle("hold")->LoadAsset(GuidOfPath("hold/tiny")); },
                    ThrowsMessage<IOException>(HasSubstr(path.string() + " " + problem)));
    }
    EXPECT_THAT([&] { OpenBundle("gone"); }, ThrowsMessage<IOException>(HasSubstr("gone.bundle is missing")));
}

} // namespace
} // namespace Quenlo::Engine
