// The machine itself, on the game's own content.

#include "screens/time_machine/TimeMachineStateWorldView.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

// Feeds balances to the machine through Show and reads the outcome from the materials, tints and
// scales of its scene objects. The machine is visible before any data arrives.
class TimeMachineStateWorldViewTest : public EngineTest {
protected:
    static constexpr int Level = 4;
    // Seconds given to the animations to settle before a resting state is checked.
    static constexpr float Rest = 2;

    TimeMachineStateWorldViewTest() { machine->SetVisible(true); }

    void Show(ResourceList balances) {
        auto data = std::make_shared<TimeMachineStateViewData>();
        data->CurrentLevel = Level;
        data->CurrentResources = balances;
        data->RequiredResources = {{10, 10, 0, 0, 0, 0}};
        // Follows the two requirements above: balances of 10 and 10 allow the upgrade, 10 and 5 do
        // not.
        data->CanUpgrade = balances[0] >= 10 && balances[1] >= 10;
        machine->UpdateView(data);
    }

    SceneObject& Find(std::string_view name) const { return *machine->GetOwner().FindDescendant(name); }

    /// How much of the darkness lies over the reward, from 0 to 1.
    float GetDarkness() const { return Find("veil").GetComponent<MeshRenderer>()->Tint.A; }

    // Vials count from 1, while the balances count from 0, so vial 2 shows balances[1].
    float LiquidIn(int vial) const {
        return Find("vial" + std::to_string(vial))
            .FindDescendant("liquid")
            ->GetComponent<MeshRenderer>()
            ->GetSharedMaterial()
            ->GetFloat("_FillAmount");
    }

    const Ref<TimeMachineStateWorldView> machine =
        InstantiateCooked<TimeMachineStateWorldView>("screens/time_machine/world");
};

TEST_F(TimeMachineStateWorldViewTest, TheScreenRestsLitForThePlayersLevelAndDarkForTheOthers) {
    for (const bool canUpgrade : {false, true}) {
        SCOPED_TRACE(canUpgrade);
        // The second time as after a dialog.
        for (int refresh = 0; refresh < 2; ++refresh) {
            // The second pass repeats the same data on a machine already at rest, which must not
            // leave the veil dark.
            Show({{10, canUpgrade ? 10 : 5, 0, 0, 0, 0}});
            Seconds(Rest);
            EXPECT_LT(GetDarkness(), 0.2f);
        }
        machine->SetLevel(Level + 1);
        Seconds(Rest);
        // Another level has to end fully dark, not just darker than the player's own.
        EXPECT_EQ(GetDarkness(), 1);
        // Too fast for any change to end.
        for (const int level : {Level, Level + 1, Level}) {
            // Every step interrupts the change before it. The last one returns to the player's
            // level, so the veil must end up lit whatever the interrupted changes had reached.
            machine->SetLevel(level);
            Seconds(0.05f);
        }
        Seconds(Rest);
        EXPECT_LT(GetDarkness(), 0.2f);
    }
}

TEST_F(TimeMachineStateWorldViewTest, VialsThatWereClearedFillToWhatThePlayerHolds) {
    for (const bool browsesAway : {false, true}) {
        SCOPED_TRACE(browsesAway);
        // The previous pass left the vials filled, so they are emptied again before the next one.
        machine->ClearResources();
        Show({{10, 5, 0, 0, 0, 0}});
        // New data does not fill a cleared vial at once. The liquid starts at 0 and rises over the
        // following frames.
        EXPECT_EQ(LiquidIn(1), 0);
        // Leaving for another level and returning must not lose the filling that was due.
        if (browsesAway) {
            machine->SetLevel(Level + 1);
            Seconds(Rest);
            machine->SetLevel(Level);
        }
        Seconds(Rest);
        EXPECT_FLOAT_EQ(LiquidIn(1), 1);
        // The player holds 5 of the 10 required, so the vial ends half full and gets no checkmark.
        EXPECT_FLOAT_EQ(LiquidIn(2), 0.5f);
        EXPECT_TRUE(Find("vial1").FindDescendant("checkmark")->IsActiveSelf());
        EXPECT_FALSE(Find("vial2").FindDescendant("checkmark")->IsActiveSelf());
    }
}

TEST_F(TimeMachineStateWorldViewTest, AVialThatIsDrawnAnewWhileItFillsKeepsItsShape) {
    machine->ClearResources();
    Show({{10, 5, 0, 0, 0, 0}});
    const SceneObject& body = *Find("vial1").FindDescendant("body");
    // Waits for the frame in which filling first deforms the vial, for at most 120 frames. The
    // assertion after it keeps the test from passing when no deformation was seen.
    for (int frame = 0; frame < 120 && body.GetLocalScale() == Vector3(1, 1, 1); ++frame)
        Frames();
    ASSERT_NE(body.GetLocalScale(), Vector3(1, 1, 1));
    // Drawing anew in the middle of the animation must restore the scale and show the final amount
    // in the same call, so no frames are run before the checks.
    Show({{10, 5, 0, 0, 0, 0}});
    EXPECT_EQ(body.GetLocalScale(), Vector3(1, 1, 1));
    EXPECT_FLOAT_EQ(LiquidIn(1), 1);
}

} // namespace
} // namespace Quenlo::Vantrel
