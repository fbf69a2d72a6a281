/*
 * Fills the contents table of a loot box and reads the labels back row by row. Each currency has
 * its own amount, from 11 to 18, so the text shows which cell went where.
 */
#include "boot/GameTypes.h"
#include "engine/ui/text/UiText.h"
#include "model/logic/rewards/RewardContent.h"
#include "screens/loot_boxes/LootBoxComplianceViews.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using LootBoxComplianceTest = EngineTest;

TEST_F(LootBoxComplianceTest, FourAmountsShareTwoRowsEvenlyAndFiveFillTheUpperOneFirst) {
    RegisterGameTypes();
    const Ref<SceneObject> screen = InstantiateCooked("tests/screens/box_contents");
    using enum CurrencyType;
    RewardContent contents;
    int64_t amount = 10;
    for (const CurrencyType currency : {HardCurrency, Keys, GoldBars, TimeMachineResource1, TimeMachineResource2,
                                        TimeMachineResource4, TimeMachineResource5, TimeMachineResource6})
        contents.Currencies[currency] = ++amount;
    // Stickers appear as one amount, the number of their ids, which is the 2 after 13. They make
    // the fourth amount of the upper group, split two and two, while the five resources below
    // split three and two.
    contents.StickerIds = {"one", "two"};

    screen->GetComponent<LootBoxComplianceStateUiView>()->PopulateTable(contents);

    std::string table;
    for (const char* row : {"row1", "row2", "row3", "row4"}) {
        for (const Ref<UiText>& label : screen->FindDescendant(row)->GetComponentsInChildren<UiText>())
            table += label->GetText() + " ";
        table += "| ";
    }
    EXPECT_EQ(table, "11 12 | 13 2 | 14 15 16 | 17 18 | ");
}

} // namespace
} // namespace Quenlo::Vantrel
