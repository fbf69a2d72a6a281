/*
 * Tests of the pool that hands out track objects and of the loader that supplies their templates.
 * Requests made before the loader is done wait in a queue, which `UpdateQueue` works off in small
 * portions; after that, urgent ones are served on the spot. The fixture records what is served
 * through the callback it passes along, so the tests can compare order and identity. Loaded eras
 * are shared between loaders, which is why a second loader can tell whether an era is still in
 * memory.
 */
#include "core/log/Log.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "support/CookedAssets.h"
#include "support/TrackTest.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using enum CommandPriority;
using testing::ElementsAre;
using testing::IsEmpty;

class PlaceablesPoolTest : public TrackTest {
protected:
    void Load(WorldAssetsLoader& loader, int eraLevel) {
        loader.LoadAssets(*Era(eraLevel), QualityType::High);
        // A failed assertion leaves only this helper, so the calling test would go on.
        ASSERT_TRUE(RunUntil([&] { return loader.IsDone(); }));
    }

    // The callback is tied to `owner`, and a request whose owner has expired is dropped.
    bool Ask(const std::string& name, CommandPriority priority, const Trackable* owner = nullptr) {
        const auto take = [this](const Ref<SceneObject>& instance) {
            taken.push_back(instance->GetComponent<Spawnable>());
            served.push_back(taken.back()->ObstacleName);
        };
        return pool.Spawn(AssetId::FromName(name), priority, {owner ? owner : this, take});
    }

    std::vector<std::string> Pass() {
        pool.UpdateQueue();
        return std::exchange(served, {});
    }

    // Must stay above `pool`, whose initializer uses it.
    std::shared_ptr<WorldAssetsLoader> assets = std::make_shared<WorldAssetsLoader>();
    RunnerPlaceablesPool pool{SceneObject::Create("Free"), Era(1)->QualityCatalog, assets};
    std::vector<std::string> served;
    std::vector<Ref<Spawnable>> taken;
};

TEST_F(PlaceablesPoolTest, RequestsWaitForTheAssetsAndAreServedTwoAtATimeByUrgency) {
    EXPECT_FALSE(Ask("dragon", Instant));
    Trackable leaver;
    Ask("road", Low);
    Ask("gate", Instant);
    Ask("rock", Normal);
    Ask("fork", High, &leaver);
    Ask("heap", Normal);
    Ask("pillar", High);
    leaver.Expire();
    EXPECT_THAT(Pass(), IsEmpty());

    Load(*assets, 1);
    // `fork` went with its owner, which leaves five requests. Equal urgency keeps the order of
    // asking, so `rock` comes before `heap`. An `Instant` request that had to wait comes last,
    // even after `Low`.
    EXPECT_THAT(Pass(), ElementsAre("pillar", "rock"));
    EXPECT_THAT(Pass(), ElementsAre("heap", "road"));
    EXPECT_THAT(Pass(), ElementsAre("gate"));
    EXPECT_THROW(pool.Spawn(AssetReference::FromPath("eras/none"), Instant, nullptr), NotSupportedException);
}

TEST_F(PlaceablesPoolTest, AMissingTemplateIsAnErrorThatNamesIt) {
    std::string error;
    Trackable reader;
    Log::AddListener({&reader, [&](const LogMessage& message) { error = message.Text; }});
    pool.Spawn("dragon", Instant, nullptr);
    EXPECT_THAT(error, testing::HasSubstr("dragon"));
}

TEST_F(PlaceablesPoolTest, AnInstanceComesBackOnceAndOutlivesACleanUpOnlyInUse) {
    Load(*assets, 1);
    Ask("rock", Instant);
    pool.Despawn(taken[0]);
    // The second return must have no effect. Otherwise the instance would be free twice and both
    // requests below would get it.
    pool.Despawn(taken[0]);
    Ask("rock", Instant);
    Ask("rock", Instant);
    EXPECT_EQ(taken[1], taken[0]);
    EXPECT_NE(taken[2], taken[0]);

    pool.Despawn(taken[1]);
    pool.CleanUp(false);
    Frames();
    EXPECT_FALSE(taken[1]);
    EXPECT_TRUE(taken[2]);
    // With `true` the instances in use are destroyed as well.
    pool.CleanUp(true);
    Frames();
    EXPECT_FALSE(taken[2]);
}

TEST_F(PlaceablesPoolTest, ErasAreSharedAndTheLastOneStaysLoaded) {
    const auto isCached = [&](int eraLevel) {
        // No frame passes here, so a new loader can only be done if the era is already in memory.
        // It asks for another quality than `Load` does, so the quality does not matter for this.
        WorldAssetsLoader other;
        other.LoadAssets(*Era(eraLevel), QualityType::Low);
        return other.IsDone();
    };
    EXPECT_FALSE(assets->IsDone());
    Load(*assets, 1);
    assets->UnloadAssets();
    WorldAssetsLoader::UnloadNonMatchingEra("EraPrehistoric");
    EXPECT_TRUE(isCached(1));

    WorldAssetsLoader next;
    Load(next, 2);
    assets->UnloadAssets();
    EXPECT_FALSE(isCached(1));
    WorldAssetsLoader::UnloadNonMatchingEra("EraAncient");
    Frames(5);
    EXPECT_TRUE(isCached(2));
    EXPECT_TRUE(next.GetLoadedAsset(AssetId::FromName("rock"))->LoadedObject);
}

TEST(WorldAssetsLoaderTest, AMissingVariantFallsBackToTheNextBest) {
    const AssetReference none, low("low"), mid("mid"), high("high");
    // With both neighbours present, the better one wins over the lower one.
    EXPECT_EQ(WorldAssetsLoader::GetAssetToLoad({.Assets = {low, none, high}}, QualityType::Mid), high);
    EXPECT_EQ(WorldAssetsLoader::GetAssetToLoad({.Assets = {low, mid, none}}, QualityType::High), mid);
    EXPECT_EQ(WorldAssetsLoader::GetAssetToLoad({}, QualityType::Low), none);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
