/*
 * Drives the weather of the sea route and paints it on the water. The storm controller asks for
 * the storm object, and until that arrives the state stays at Init, in which no block can start a
 * phase. After that, the sets of the blocks that the character reaches choose a target setting,
 * and each update moves one set of wave values towards it and sends them out as an event. The
 * controller of each sea piece picks up that event and has its view copy the values into the
 * materials, so the pieces need to know nothing about phases.
 */
#include "runner/placeables/special_paths/pirates/Storm.h"

#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

constexpr std::string_view StormSkyName = "sky_Pirates_Storm";

const PropertyId FarColorId = "_FarColor";
const PropertyId NearColorId = "_NearColor";
const PropertyId WavesFadeDistanceId = "_WavesFadeDistance";
const PropertyId WavesFadeWidthId = "_WavesFadeWidth";
const PropertyId WavesIntensityId = "_WavesIntensity";

Color BlendColor(const Color& from, const Color& to, float seconds, float duration) {
    // A duration of 0 gives the target at once and avoids the division. With a duration of 2, half
    // a second gives a quarter of the way.
    return duration > 0 ? Lerp(from, to, seconds / duration) : to;
}

} // namespace

WaveData WaveData::From(const StormSetting& setting) {
    // The values are matched by position, so this order has to follow the fields of WaveData. Two
    // swapped colours or floats would still compile.
    return {setting.FarColor, setting.NearColor, setting.WavesFadeDistance, setting.WavesFadeWidth, setting.Intensity};
}

void SpecialPathPiratesStormView::Describe(FieldTable<SpecialPathPiratesStormView>& table) {
    using Self = SpecialPathPiratesStormView;
    table.Field("stormSettingDefault", &Self::StormSettingDefault).Required();
    table.Field("stormSettingSpecial1", &Self::StormSettingSpecial1).Required();
    table.Field("stormSettingSpecial2", &Self::StormSettingSpecial2).Required();
    table.Field("stormSettingSpecialOutro", &Self::StormSettingSpecialOutro).Required();
}

void SpecialPathPiratesStormController::OnEnter() {
    using Self = SpecialPathPiratesStormController;
    // With the present block remembered, the first update does not take it for one that was just
    // reached.
    playerBlock = RunnerModel->PathFollower.WorldBlock;
    WorldGenerator->PlaceablesPool->Spawn(StormSkyName, CommandPriority::Instant, {this, &Self::OnStormSpawned});
    ListenToRun(&Self::OnRunnerEvent);
}

void SpecialPathPiratesStormController::OnStormSpawned(const Ref<SceneObject>& storm) {
    // Stays hidden until EnterPhase decides about the rain.
    storm->SetActive(false);
    storm->SetParent(WorldGenerator->WorldView->WorldRoot);
    storm->SetPosition(RunnerModel->Position);
    stormView = storm->GetComponent<SpecialPathPiratesStormView>();
    waves = WaveData::From(*stormView->StormSettingDefault);
    state = StormState::Ready;
}

void SpecialPathPiratesStormController::OnUpdate(float deltaTime) {
    if (const auto& block = RunnerModel->PathFollower.WorldBlock; block && block != playerBlock) {
        playerBlock = block;
        colorTimer = 0;
        OnBlockReached(block->FlowState.CurrentSet);
    }
    if (currentStormSettings)
        BlendWaves(deltaTime);
    // While no time passes, or after a death, the storm stays where it is and only a recentring
    // moves it.
    if (stormView && deltaTime != 0 && !stopped)
        FollowCamera();
}

void SpecialPathPiratesStormController::OnExit() {
    if (stormView)
        Destroy(Ref<SceneObject>(stormView->GetOwner()));
}

void SpecialPathPiratesStormController::OnBlockReached(BlockType set) {
    using enum StormState;
    // State and set are tested together, so another block of the same set changes no phase: a
    // second Special block finds Phase1 instead of Ready and falls through.
    if (state == Ready && set == BlockType::Special)
        EnterPhase(Phase1, stormView->StormSettingSpecial1);
    else if (state == Phase1 && set == BlockType::SpecialIntro2)
        EnterPhase(StartPhase2, stormView->StormSettingSpecial2);
    else if (state == StartPhase2 && set == BlockType::Special2)
        EnterPhase(Phase2, stormView->StormSettingSpecial2);
    else if (state == Phase2 && set == BlockType::SpecialOutro)
        EnterPhase(Finished, stormView->StormSettingSpecialOutro);
    else if (state == Finished && set == BlockType::Basic)
        Remove();
}

void SpecialPathPiratesStormController::EnterPhase(StormState phase, std::shared_ptr<StormSetting> setting) {
    state = phase;
    // The blend starts from the colours on show now, even if the last one was cut short. They are
    // captured only here, so later blocks of the same phase start again from these same two
    // colours.
    initialFarColor = waves.FarColor;
    initialNearColor = waves.NearColor;
    currentStormSettings = std::move(setting);
    // The first phase stays dry whatever its setting says; the later ones follow RainActive.
    stormView->GetOwner().SetActive(phase != StormState::Phase1 && currentStormSettings->RainActive);
}

void SpecialPathPiratesStormController::BlendWaves(float deltaTime) {
    const StormSetting& target = *currentStormSettings;
    waves.FarColor = BlendColor(initialFarColor, target.FarColor, colorTimer, target.FarColorDeltaTime);
    waves.NearColor = BlendColor(initialNearColor, target.NearColor, colorTimer, target.NearColorDeltaTime);
    // Unlike the colours, these three go on from their present values across blocks, and they stop
    // at the target. At a speed of 2, a frame of 0.1 s moves a value by 0.2 at most.
    waves.WavesFadeDistance =
        MoveTowards(waves.WavesFadeDistance, target.WavesFadeDistance, target.WavesFadeDistanceDeltaSpeed * deltaTime);
    waves.WavesFadeWidth =
        MoveTowards(waves.WavesFadeWidth, target.WavesFadeWidth, target.WavesFadeWidthDeltaSpeed * deltaTime);
    waves.Intensity = MoveTowards(waves.Intensity, target.Intensity, target.IntensityDeltaSpeed * deltaTime);
    // Advanced after use, so the first frame on a block blends with 0 seconds.
    colorTimer += deltaTime;
    TriggerRunnerEvent<RunnerEvent::WaveData>(waves);
}

/// Sideways too: every branch that the run has taken has moved the track away from the origin.
void SpecialPathPiratesStormController::FollowCamera() const {
    const Vector3 eye = Camera::GetMain()->GetPosition();
    stormView->GetOwner().SetPosition({eye.x, 0, eye.z});
}

void SpecialPathPiratesStormController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PlayerDeath || event == RunnerEvent::PlayerContinue) {
        stopped = event == RunnerEvent::PlayerDeath;
    } else if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>(); offset && stormView) {
        SceneObject& storm = stormView->GetOwner();
        // Needed because FollowCamera may be resting when the world moves. A storm at (5, 0, 900)
        // with an offset of (5, 2, 900) ends at (0, 0, 0): the height is left alone.
        storm.SetPosition(storm.GetPosition() - Vector3(offset->x, 0, offset->z));
    }
}

void PlaceableSpecialPathPiratesSea::Describe(FieldTable<PlaceableSpecialPathPiratesSea>& table) {
    using Self = PlaceableSpecialPathPiratesSea;
    table.Field("defaultStormSetting", &Self::defaultStormSetting).Required();
    table.Field("seaPlane", &Self::seaPlane).Required();
    table.Field("lanes", &Self::lanes).Required();
}

void PlaceableSpecialPathPiratesSea::OnSpawn() {
    seaPlaneMaterial = seaPlane->GetOwnMaterial();
    lanesMaterial = lanes->GetOwnMaterial();
    // No wave event is sent before the first phase, so until then the piece shows this setting.
    Show(WaveData::From(*defaultStormSetting));
}

void PlaceableSpecialPathPiratesSea::Show(const WaveData& waves) const {
    seaPlaneMaterial->SetColor(FarColorId, waves.FarColor);
    seaPlaneMaterial->SetColor(NearColorId, waves.NearColor);
    seaPlaneMaterial->SetFloat(WavesFadeDistanceId, waves.WavesFadeDistance);
    seaPlaneMaterial->SetFloat(WavesFadeWidthId, waves.WavesFadeWidth);
    seaPlaneMaterial->SetFloat(WavesIntensityId, waves.Intensity);
    // The lanes take only the intensity, the same value as the water under them.
    lanesMaterial->SetFloat(WavesIntensityId, waves.Intensity);
}

void SpecialPathPiratesSeaController::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    if (const auto* waves = argument.Get<RunnerEvent::WaveData>())
        view->Show(*waves);
}

} // namespace Quenlo::Vantrel::Runner
