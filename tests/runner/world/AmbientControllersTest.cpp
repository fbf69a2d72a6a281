#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/ambient/AmbientMoodController.h"
#include "runner/world/ambient/SkyDomeController.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "support/CookedAssets.h"
#include "support/PlayerModelTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;

class AmbientControllersTest : public PlayerModelTest {
protected:
    static LightingSettingsApplier::Mood MakeMood(float fogStart, float blendDuration) {
        const auto mood = std::make_shared<LightingSettingsAsset>();
        mood->FogStart = fogStart;
        mood->BlendDuration = blendDuration;
        return mood;
    }

    float FogStartAfter(float seconds) {
        registry.OnUpdate(seconds);
        return Atmosphere::Current().FogStart;
    }

    RunnerObjectsController registry{*game};
};

TEST_F(AmbientControllersTest, TheFirstMoodShowsAtOnceAndLaterOnesAreBlendedTo) {
    const auto moods = std::make_shared<AmbientMoodController>();
    registry.Add(moods);
    moods->ChangeMood(MakeMood(10, 5));
    EXPECT_EQ(FogStartAfter(0), 10);

    const auto second = MakeMood(30, 4);
    moods->ChangeMood(second);
    EXPECT_EQ(FogStartAfter(1), 15);
    moods->ChangeMood(second);
    moods->ChangeMood(nullptr);
    EXPECT_EQ(FogStartAfter(1), 20);

    moods->ChangeMood(MakeMood(50, 2));
    EXPECT_EQ(FogStartAfter(1), 30) << "halfway from the first, since the second was never reached";
    EXPECT_EQ(FogStartAfter(7), 50);
    moods->ChangeMood(MakeMood(5, 0));
    EXPECT_EQ(FogStartAfter(0), 5);
}

TEST_F(AmbientControllersTest, TheDomeStaysWithTheCameraAndTurnsWithTheBendWhileThePlayerLives) {
    const Ref<SceneObject> eye = SceneObject::Create("Eye");
    eye->AddComponent<Camera>()->IsMain = true;
    eye->SetPosition({2, 3, 1500});
    WorldCurvatureView bend;
    bend.SetCurvature({-1, 0}, 1, true);
    bend.OnUpdate({}, Axis::Forward, 0);

    const auto era = LoadCooked<EraCatalogEntry>("tests/runner/eras/meadow");
    const auto assets = std::make_shared<WorldAssetsLoader>();
    assets->LoadAssets(*era, QualityType::High);
    ASSERT_TRUE(RunUntil([&] { return assets->IsDone(); }));
    RunnerWorldGenerator generator;
    generator.PlaceablesPool = std::make_unique<RunnerPlaceablesPool>(nullptr, era->QualityCatalog, assets);
    registry.WorldGenerator = generator;
    CharacterRunnerModel player(*game);
    player.PathFollower.Speed = 12;
    registry.RunnerModel = player;

    const Ref<SceneObject> world = SceneObject::Create("World");
    registry.Add(std::make_shared<SkyDomeController>(world, era, QualityType::High));
    const Ref<SceneObject> dome = world->GetChild(0);
    registry.OnUpdate(0.1f);
    EXPECT_THAT(dome->GetPosition(), IsNear(2, 0, 1500));
    EXPECT_THAT(dome->GetEulerAngles(), IsNear(0, 2, 0));

    registry.TriggerRunnerEvent(RunnerEvent::WorldRecenter, Vector3(0, 0, 1490));
    registry.OnUpdate(0.1f);
    registry.TriggerRunnerEvent(RunnerEvent::PlayerDeath);
    registry.OnUpdate(0.1f);
    EXPECT_THAT(dome->GetPosition(), IsNear(2, 0, 10));
    registry.TriggerRunnerEvent(RunnerEvent::PlayerContinue);
    registry.OnUpdate(0.1f);
    EXPECT_THAT(dome->GetEulerAngles(), IsNear(0, 4, 0));

    registry.TriggerRunnerEvent(RunnerEvent::ViewDistanceSetting, true);
    EXPECT_FLOAT_EQ(dome->GetLocalScale().x, 0.99f) << "an event trigger's argument is no tier";
    registry.TriggerRunnerEvent(RunnerEvent::ViewDistanceSetting, QualityType::Mid);
    EXPECT_FLOAT_EQ(dome->GetLocalScale().x, 0.66f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
