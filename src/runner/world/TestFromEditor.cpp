/*
 * Keeps the choice of a test run as text in the engine's preferences, with modes written as
 * numbers, and the chosen block itself in process memory. ClearTest resets the mode alone, so the
 * view, era, stage and block keep their last values and count only while GetTestMode asks for
 * them.
 */
#include "runner/world/TestFromEditor.h"

#include "core/object/ProcessWide.h"
#include "core/text/Parse.h"
#include "engine/application/EnginePreferences.h"
#include "model/config/levels/LevelBlock.h"

namespace Quenlo::Vantrel::Runner::TestFromEditor {

using namespace Engine;

namespace {

constexpr std::string_view ModeKey = "NeedsToTestFromEditor";
constexpr std::string_view ViewKey = "ViewToTest";
constexpr std::string_view StageKey = "StageToTest";
constexpr std::string_view EraKey = "EraToTest";

struct Choice {
    std::shared_ptr<LevelBlock> Block;
};

template <class Mode>
Mode GetMode(std::string_view key) {
    // Text that is missing or no number counts as 0, the first enumerator: None or Character.
    // Stored numbers follow the enumerators' order, so "1" means LevelBlock only while it stays
    // second.
    return static_cast<Mode>(TryParseInt(EnginePreferences::GetString(key)).value_or(0));
}

template <class Mode>
void SetMode(std::string_view key, Mode mode) {
    EnginePreferences::SetString(key, std::to_string(static_cast<int>(mode)));
}

} // namespace

TestMode GetTestMode() {
    return GetMode<TestMode>(ModeKey);
}

TestViewMode GetTestViewMode() {
    return GetMode<TestViewMode>(ViewKey);
}

TestStage GetTestStageName() {
    return {.StageName = EnginePreferences::GetString(StageKey), .EraName = GetTestEraName()};
}

std::string GetTestEraName() {
    return EnginePreferences::GetString(EraKey);
}

std::shared_ptr<LevelBlock> GetTestBlock() {
    return ProcessWide<Choice>().Block;
}

void SetTestBlock(const std::string& eraId, std::shared_ptr<LevelBlock> block) {
    EnginePreferences::SetString(EraKey, eraId);
    // A null block counts as not being from the front.
    const bool isFromFront = block && block->CameraType == RunnerCameraType::Front;
    SetMode(ViewKey, isFromFront ? TestViewMode::ReverseCamera : TestViewMode::Character);
    ProcessWide<Choice>().Block = std::move(block);
    // The mode is written last, once the era, view and block it refers to are in place.
    SetMode(ModeKey, TestMode::LevelBlock);
}

void ClearTest() {
    SetMode(ModeKey, TestMode::None);
}

} // namespace Quenlo::Vantrel::Runner::TestFromEditor
