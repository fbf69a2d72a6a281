#pragma once

#include <memory>
#include <string>

namespace Quenlo::Vantrel {
class LevelBlock;
}

/// A developer's choice of what the next run tests, kept in the engine's preferences.
namespace Quenlo::Vantrel::Runner::TestFromEditor {

enum class TestMode { None, LevelBlock, Stage, Era };
enum class TestViewMode {
    Character,
    PrehistoricMotorbike,
    ReverseCamera,
    GorvoShip,
    PirateShip,
    PrehistoricMotorbike2
};

struct TestStage {
    std::string StageName;
    std::string EraName;
};

TestMode GetTestMode();
TestViewMode GetTestViewMode();
TestStage GetTestStageName();
std::string GetTestEraName();
/// Null unless a tool has chosen one in this process.
std::shared_ptr<LevelBlock> GetTestBlock();

/// Has the next testing run repeat that block, in the scenery of that era, and from the front if it is meant so.
void SetTestBlock(const std::string& eraId, std::shared_ptr<LevelBlock> block);
/// The next run is an ordinary one again.
void ClearTest();

} // namespace Quenlo::Vantrel::Runner::TestFromEditor
