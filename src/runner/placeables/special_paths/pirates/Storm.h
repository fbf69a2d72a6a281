#pragma once

#include "core/math/Color.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class Material;
class MeshRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// How the sea looks at one moment. It travels with `RunnerEvent::WaveData`.
struct WaveData {
    Color FarColor;
    Color NearColor;
    float WavesFadeDistance = 0;
    float WavesFadeWidth = 0;
    float Intensity = 0;

    static WaveData From(const StormSetting& setting);
};

/// The rain and the lightning, and the weather of each phase of the sea route.
class SpecialPathPiratesStormView final : public Spawnable {
    QN_TYPE(SpecialPathPiratesStormView, Spawnable);

    std::shared_ptr<StormSetting> StormSettingDefault;
    std::shared_ptr<StormSetting> StormSettingSpecial1;
    std::shared_ptr<StormSetting> StormSettingSpecial2;
    std::shared_ptr<StormSetting> StormSettingSpecialOutro;

    static void Describe(FieldTable<SpecialPathPiratesStormView>& table);
};

/// Keeps the storm over the camera, and blends the sea towards the weather of the phase. It skips no phase, so a path
/// needs a block of each set from `Special` to `SpecialOutro`. The colours start their blend again on every block.
class SpecialPathPiratesStormController final : public PlaceableControllerBase {
    enum class StormState { Init, Ready, Phase1, StartPhase2, Phase2, Finished };

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    void OnStormSpawned(const Ref<Engine::SceneObject>& storm);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnBlockReached(BlockType set);
    void EnterPhase(StormState phase, std::shared_ptr<StormSetting> setting);
    void BlendWaves(float deltaTime);
    void FollowCamera() const;

    StormState state = StormState::Init;
    Ref<SpecialPathPiratesStormView> stormView;
    std::shared_ptr<Runner::WorldBlock> playerBlock;
    std::shared_ptr<StormSetting> currentStormSettings;
    WaveData waves;
    Color initialFarColor;
    Color initialNearColor;
    /// Seconds on this block.
    float colorTimer = 0;
    /// The character is dead.
    bool stopped = false;
};

/// The water of one piece of the sea route, and the lanes that are marked on it.
class PlaceableSpecialPathPiratesSea final : public Placeable {
    QN_TYPE(PlaceableSpecialPathPiratesSea, Placeable);

    void OnSpawn() override;
    void Show(const WaveData& waves) const;

    static void Describe(FieldTable<PlaceableSpecialPathPiratesSea>& table);

private:
    std::shared_ptr<StormSetting> defaultStormSetting;
    Ref<Engine::MeshRenderer> seaPlane;
    Ref<Engine::MeshRenderer> lanes;
    std::shared_ptr<Engine::Material> seaPlaneMaterial;
    std::shared_ptr<Engine::Material> lanesMaterial;
};

class SpecialPathPiratesSeaController final : public PlaceableController<PlaceableSpecialPathPiratesSea> {
    void OnEnter() override { ListenToRun(&SpecialPathPiratesSeaController::OnRunnerEvent); }
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
};

} // namespace Quenlo::Vantrel::Runner
