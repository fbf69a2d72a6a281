/*
 * Lets a script hand a run to the autopilot and read back how it went. The "autopilot" command
 * stores its options in one shared Cockpit, which the session calls whenever a frame has ended.
 * The Cockpit looks for a run on screen, makes an autopilot and a log when it meets a new one, and
 * steers while options are set. "run_log" and "diary" read the same Cockpit, so they tell of the
 * latest run it met. The "eras" and "blocks" queries stand apart and read the game's catalogs.
 */
#include "boot/MainComponent.h"
#include "core/fields/Enums.h"
#include "engine/scene/Time.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "playtest/Session.h"
#include "playtest/autopilot/Autopilot.h"
#include "playtest/autopilot/RunLog.h"
#include "playtest/functions/Functions.h"
#include "runner/world/RunnerObjectsController.h"
#include "screen_base/Context.h"
#include "screens/run/RunnerStateController.h"
#include "shell/screen_stack/ScreenMachine.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

// The value false gives no options, which stops the flying. Any other value that is not a table,
// such as true or null, gives the defaults, and a table changes just the keys it names: {lazy =
// true} leaves the reaction and the ways as they were.
std::optional<AutopilotOptions> ReadOptions(const JsonValue& given) {
    if (given.IsBool() && !given.AsBool())
        return std::nullopt;
    AutopilotOptions options;
    if (!given.IsObject())
        return options;

    const auto readSwitch = [&](std::string_view name, bool& value) {
        if (const JsonValue* found = given.Find(name))
            value = found->AsBool();
    };
    readSwitch("special_paths", options.Ways.SpecialPaths);
    readSwitch("side_paths", options.Ways.SidePaths);
    readSwitch("portals", options.Ways.Portals);
    readSwitch("power_ups", options.WantsPowerUps);
    readSwitch("lazy", options.IsLazy);
    readSwitch("unhurt", options.IsUnhurt);
    const auto readNumber = [&](std::string_view name, float& value) {
        if (const JsonValue* found = given.Find(name))
            value = found->AsFloat();
    };
    readNumber("reaction", options.Reaction);
    readNumber("lateness", options.Lateness);
    readNumber("slips", options.Slips);
    if (const JsonValue* lane = given.Find("entry_lane"))
        options.EntryLane = static_cast<int>(lane->AsInteger());
    return options;
}

/// Gives each run an autopilot and a log, outside the frames so that neither counts as the game's own time.
struct Cockpit {
    // Empty means nobody flies, though the log is still kept.
    std::optional<AutopilotOptions> Options;
    Ref<RunnerObjectsController> Run;
    std::optional<Playtest::Autopilot> Autopilot;
    std::optional<RunLog> Log;

    void OnFrameEnded(float frameSeconds) {
        const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine();
        const auto* screen = machine ? dynamic_cast<RunnerStateController*>(machine->GetCurrentState().get()) : nullptr;
        if (!screen)
            return;
        // The run is told apart by the address of its controller, so a retry with a new controller
        // gets a fresh autopilot and log, and the old ones go. While another screen is on top the
        // method has already returned, which leaves the last run's log and diary readable.
        if (Run.Get() != &screen->GetRunnerObjectsController()) {
            Run = screen->GetRunnerObjectsController();
            Autopilot.emplace(*screen);
            Log.emplace(*Run);
        }
        // Set anew at each update, so that options given in the middle of a run count at once.
        Log->IsRunnerSpared = Options && Options->IsUnhurt;
        Log->Update();
        // The log is brought up to date before the autopilot acts. While the screen machine has
        // transitions waiting the autopilot rests, but the log does not.
        if (Options && machine->GetPendingTransitions().empty())
            Autopilot->Fly(*Options, frameSeconds);
    }
};

const EraCatalog& GetEras() {
    return *GetContext().GetCatalogs().EraCatalog;
}

JsonValue ListEras() {
    JsonValue::Array ids;
    for (const auto& era : GetEras().GetAllEntries())
        ids.emplace_back(era->Id);
    return ids;
}

// Goes through stages, then sets, then entries, so a block used in two stages is listed twice,
// each time with its own stage's speed. Two stages of three sets with four blocks each give 24
// items.
JsonValue ListBlocks(const std::string& eraId) {
    const std::shared_ptr<EraCatalogEntry> era = GetEras().GetEntry(eraId);
    if (!era)
        throw ArgumentException(fmt::format("there is no era \"{}\"", eraId));
    JsonValue::Array blocks;
    for (const std::shared_ptr<LevelStage>& stage : era->LevelStages)
        for (const LevelBlockSet& set : stage->BlockSets)
            for (const LevelBlockEntry& entry : set.BlockEntries)
                blocks.emplace_back(JsonValue::Members{
                    {"name", entry.LevelBlock->Name},
                    {"speed", stage->StageSpeed},
                    {"type", EnumName(set.Type)},
                    {"shape", EnumName(entry.LevelBlock->RoadShape)},
                    {"successors", std::ssize(entry.LevelBlock->SuccessorSequenceData.SuccessorNodesData)},
                });
    return blocks;
}

} // namespace

void DefineAutopilotFunctions(Session& session) {
    // Shared by the handlers below, which keep it alive after this function has returned.
    const auto cockpit = std::make_shared<Cockpit>();
    session.OnFrameEnded.Add(&session, [cockpit] { cockpit->OnFrameEnded(Engine::Time::GetUnscaledDeltaTime()); });

    session.DefineCommand("autopilot", [cockpit](const Arguments& given) { cockpit->Options = ReadOptions(given[0]); });
    session.DefineQuery("run_log",
                        [cockpit](const Arguments&) { return cockpit->Log ? cockpit->Log->Describe() : JsonValue(); });
    session.DefineQuery("diary", [cockpit](const Arguments&) {
        return cockpit->Autopilot ? cockpit->Autopilot->GetDiary().Describe() : JsonValue();
    });
    session.DefineQuery("eras", [](const Arguments&) { return ListEras(); });
    session.DefineQuery("blocks", [](const Arguments& given) { return ListBlocks(given[0].AsText()); });
}

} // namespace Quenlo::Playtest
