#include "runner/world/TestFromEditor.h"

#include "core/object/ProcessWide.h"
#include "core/text/Parse.h"
#include "engine/application/EnginePreferences.h"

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
    return static_cast<Mode>(TryParseInt(EnginePreferences::GetString(key)).value_or(0));
}

void SetTestMode(TestMode mode) {
    EnginePreferences::SetString(ModeKey, std::to_string(static_cast<int>(mode)));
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
    ProcessWide<Choice>().Block = std::move(block);
    SetTestMode(TestMode::LevelBlock);
}

void ClearTest() {
    SetTestMode(TestMode::None);
}

} // namespace Quenlo::Vantrel::Runner::TestFromEditor
