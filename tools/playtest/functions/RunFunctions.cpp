/*
 * Lets a playtest script start a run on a chosen era, block and speed, act on it with commands,
 * and read it back as JSON. StartRun fills in the arguments and presents the run's state on the
 * screen machine; later calls that need the run look it up on the screen stack afresh, so no
 * pointer to it is kept between calls. DefineRunFunctions needs the Lua functions `screen`,
 * `settled` and `wait_until` to exist already, because the Lua wrapper around `start_run` takes
 * hold of them as it loads.
 */
#include "boot/MainComponent.h"
#include "core/fields/Enums.h"
#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "engine/scene/Runtime.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/UserContext.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/effects/StatusEffects.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/TestFromEditor.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "runner/world/generator/WorldBlock.h"
#include "screen_base/Context.h"
#include "screens/run/RunnerStateController.h"
#include "settings/PerformanceSettingsHelper.h"
#include "shell/screen_stack/ScreenMachine.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

// The locals take the native `start_run` before the global of that name is replaced, so the
// wrapper calls the native one and not itself. The nil timeout leaves the wait at the default of
// `wait_until`.
constexpr std::string_view StartRunWhenLoaded = R"(
    local present, screen, settled, wait_until = start_run, screen, settled, wait_until

    function start_run(options)
        wait_until(function() return screen() and screen() ~= "StartupState" and settled() end, nil, "the game to load")
        options = options or {}
        present(options.era, options.block, options.speed, options.special_path, options.consent)
    end
)";

/// Whether the block is called that, or made from the layout of that name: "welcome_12" is also "welcome".
bool IsCalled(const LevelBlock& block, std::string_view name) {
    const std::string_view blockName = block.Name;
    if (!blockName.starts_with(name))
        return false;
    const std::string_view rest = blockName.substr(name.size());
    // For the name "welcome", a rest of "_12" passes, while "_" alone, "_2b" and "2" do not.
    return rest.empty() || (rest.size() > 1 && rest.front() == '_' &&
                            rest.find_first_not_of("0123456789", 1) == std::string_view::npos);
}

/// By the name of its layout, its own, or its path. The stage of that speed is searched first.
std::shared_ptr<LevelBlock> FindBlock(const EraCatalogEntry& era, const std::string& path, int speed) {
    // Without a slash, rfind gives npos, which wraps to 0 when one is added, so the whole text is
    // the name.
    const std::string name = path.substr(path.rfind('/') + 1);
    // The first match on any stage is kept as a fallback. After it, only a match on a stage of the
    // wanted speed replaces it, so with several of those the last one wins.
    std::shared_ptr<LevelBlock> found;
    for (const std::shared_ptr<LevelStage>& stage : era.LevelStages)
        for (const LevelBlockSet& set : stage->BlockSets)
            for (const LevelBlockEntry& entry : set.BlockEntries)
                if (IsCalled(*entry.LevelBlock, name) && (!found || stage->StageSpeed == speed))
                    found = entry.LevelBlock;
    if (!found)
        throw ArgumentException(fmt::format("no stage of {} has a block \"{}\"", era.Id, name));
    return found;
}

// Null arguments fall back to defaults: the era and speed that freshly built settings hold, no
// test block, no special path and no consent at the end. Errors in the era or block are thrown
// before anything is presented.
void StartRun(const JsonValue& eraId, const JsonValue& blockName, const JsonValue& speed,
              const JsonValue& isSpecialPath, const JsonValue& endsWithConsent) {
    Context& context = GetContext();
    const UserContext& player = context.GetUserContext();
    const std::string wantedEra = eraId.IsNull() ? RunnerStateArgs().StartingEra : eraId.AsText();
    const std::shared_ptr<EraCatalogEntry> era = context.GetCatalogs().EraCatalog->GetEntry(wantedEra);
    // The calls below take the era by reference, so a missing one has to stop here.
    if (!era)
        throw ArgumentException(fmt::format("there is no era \"{}\"", wantedEra));

    RunnerStateArgs args = PrepareRun(player, *era, RunnerStartType::NormalRun, SourceScreenEnum::Main);
    args.OpenComplianceOnQuit = !endsWithConsent.IsNull() && endsWithConsent.AsBool();
    const int startSpeed = speed.IsNull() ? PreRunnerSettings().RunnerSpeed : static_cast<int>(speed.AsInteger());
    // Written even when no speed was given, so that the speed of an earlier run does not carry
    // over into this one.
    player.GetPreRunnerSettings().RunnerSpeed = startSpeed;
    if (!blockName.IsNull()) {
        const std::shared_ptr<LevelBlock> block = FindBlock(*era, blockName.AsText(), startSpeed);
        // This writes to the block the catalog itself points to, so the speed stays on it for
        // later runs. Without a given speed the block keeps its own.
        if (!speed.IsNull())
            block->BlockSpeed = startSpeed;
        TestFromEditor::SetTestBlock(era->Id, block);
        // A named block wins: the special path is looked at only when there is none.
        args.StartType = RunnerStartType::Testing;
    } else if (!isSpecialPath.IsNull() && isSpecialPath.AsBool()) {
        args.StartType = RunnerStartType::SpecialPathDebug;
    }

    // A run that this one replaces goes on laying its track until then.
    if (RunnerObjectsController::GetInstance())
        args.WorldAssetsLoader->LoadAssets(*era, PerformanceSettingsHelper::GetQualityLevel());
    else
        LoadStartingEra(*args.WorldAssetsLoader, *era);
    // The state is built from args here, so the start type and the consent flag must be set by
    // now.
    MainComponent::FindScreenMachine()->PresentState(std::make_shared<RunnerStateController>(context, args));
}

/// Null unless a run is on the stack.
RunnerObjectsController* FindRun() {
    // Without a screen machine the result is null as well. The pointer belongs to the state on the
    // stack, so use it at once and do not store it.
    if (const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine())
        for (const auto& state : machine->GetStack().GetStates())
            if (const auto* runner = dynamic_cast<const RunnerStateController*>(state.get()))
                return &runner->GetRunnerObjectsController();
    return nullptr;
}

// For commands that make no sense without a run: the null of FindRun becomes an error. Queries
// call FindRun themselves and answer null instead.
RunnerObjectsController& GetRun() {
    if (RunnerObjectsController* run = FindRun())
        return *run;
    throw InvalidOperationException("there is no run");
}

std::string_view GetBodyName(const CharacterRunnerController& character) {
    // Any add-on other than the vehicle's view counts as being on foot.
    return character.RunnerPowerAddOn.As<VehicleRunnerWorldView>() ? "vehicle" : "foot";
}

void Crash(const Arguments&) {
    // Takes the same way as a real hit, through OnCollision, but names no collider, as nothing was
    // struck.
    CharacterRunnerCollision collision{.Collider = nullptr, .Type = CollisionType::Front};
    GetRun().CharacterController->OnCollision(collision);
}

// Puts the follower back at the start of the block it is on; block, lane and speed stay as they
// are. The camera is told last, once the follower has its new place.
void RestartBlock(const Arguments&) {
    PathFollower& follower = GetRun().RunnerModel->PathFollower;
    follower.Distance = 0;
    follower.Segment = 0;
    follower.Path = 0;
    GetRun().CameraController->OnPlayerTeleport();
}

// Effect and powerUp must name the same power-up, since nothing here checks that they match. The
// event is raised before the effect is added.
template <class Effect>
void PowerUp(PowerUpType powerUp) {
    GetRun().TriggerRunnerEvent<RunnerEvent::PowerUpActivated>(powerUp);
    GetRun().Add(std::make_shared<Effect>());
}

/// Where the camera is and how it is turned, as the character sees it.
JsonValue DescribeEye(const CharacterRunnerModel& character) {
    const Ref<Engine::Camera> camera = Engine::Camera::GetMain();
    if (!camera)
        return {};
    // Undoing the character's rotation turns world offsets into its own axes. If it stands at (10,
    // 0, 0), turned 90 degrees about y, and the camera is at (6, 3, 0), the offset (-4, 3, 0)
    // becomes 0 right, 3 up and -4 ahead. Only `heading` is left in world terms.
    const Quaternion toRoad = glm::inverse(character.Rotation);
    const Vector3 place = toRoad * (camera->GetOwner().GetPosition() - character.Position);
    const Vector3 angles = ToEuler(toRoad * camera->GetOwner().GetRotation());
    return JsonValue::Members{
        {"right", place.x},
        {"up", place.y},
        {"ahead", place.z},
        {"pitch", DeltaAngle(0, angles.x)},
        {"yaw", DeltaAngle(0, angles.y)},
        {"roll", DeltaAngle(0, angles.z)},
        {"heading", ToEuler(camera->GetOwner().GetRotation()).y},
        {"view", camera->FieldOfView},
    };
}

JsonValue DescribeRun() {
    const RunnerObjectsController* run = FindRun();
    // Answers null also while a run is on the stack but its follower has no block yet, as the
    // fields below read from that block.
    if (!run || !run->RunnerModel->PathFollower.WorldBlock)
        return {};
    const CharacterRunnerModel& model = *run->RunnerModel;
    const PathFollower& follower = model.PathFollower;
    return JsonValue::Members{
        {"state", EnumName(model.State)},
        {"block", follower.WorldBlock->Name},
        {"block_type", EnumName(follower.WorldBlock->FlowState.CurrentSet)},
        {"z", follower.Distance},
        {"body", GetBodyName(*run->CharacterController)},
        {"camera", EnumName(model.CameraType)},
        {"eye", DescribeEye(model)},
        {"lane", follower.Lane},
        {"aside", follower.LateralOffset},
        {"place", JsonValue::Array{model.Position.x, model.Position.y, model.Position.z}},
        {"height", model.Position.y - WorldPathUtils::GetPathPoint(follower).Position.y},
        {"speed", follower.Speed},
        {"score", model.Score},
        {"gold", model.GoldBars},
        {"era", run->WorldGenerator->CurrentEraCatalog->Id},
    };
}

/// Every run starts with the switch off, so it is thrown again for each.
void DefineNoCrash(Session& session) {
    // Shared by the command, which sets it, and the frame handler, which reads it, and so it
    // outlives this function.
    const auto isOn = std::make_shared<bool>(false);
    session.DefineCommand("no_crash", [isOn](const Arguments& given) {
        *isOn = given[0].IsNull() || given[0].AsBool();
        RunnerStateWorldView::OnNoCrashModeToggle().Raise(*isOn);
    });
    Engine::OnPhase(Engine::FramePhase::Triggers).Add(&session, [isOn] {
        // Raises the event only for a run that does not have the mode yet, not in each frame.
        // Switching off is sent once, by the command, and from then on this handler does nothing.
        const RunnerObjectsController* run = *isOn ? FindRun() : nullptr;
        if (run && !run->RunnerModel->NoCrashMode)
            RunnerStateWorldView::OnNoCrashModeToggle().Raise(true);
    });
}

} // namespace

void DefineRunFunctions(Session& session) {
    session.DefineCommand("start_run",
                          [](const Arguments& given) { StartRun(given[0], given[1], given[2], given[3], given[4]); });
    // Has to come after the native `start_run` is defined, because the chunk captures it and then
    // puts its own function in its place.
    session.DefineInLua(StartRunWhenLoaded);
    session.DefineQuery("run", [](const Arguments&) { return DescribeRun(); });
    session.DefineCommand("crash", Crash);
    session.DefineCommand("restart_block", RestartBlock);
    session.DefineCommand("take_off", [](const Arguments&) { PowerUp<StatusEffectJetpack>(PowerUpType::JetPack); });
    session.DefineCommand("put_shield_on", [](const Arguments&) { PowerUp<StatusEffectShield>(PowerUpType::Shield); });
    DefineNoCrash(session);
}

} // namespace Quenlo::Playtest
