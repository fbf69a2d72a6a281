// The hub's room, its era wheel, its robot and its stories, on the game's own content.

#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Sprite.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "model/config/RewardConfigs.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "screens/hub/EraWorldSelectorComponent.h"
#include "screens/hub/KestrinController.h"
#include "screens/hub/MainStateStories.h"
#include "screens/hub/MainStateWorldView.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using namespace Runner;
using testing::ElementsAre;

// The room is made visible before a test body runs. The wheel is a reference into the room, so the
// room must be declared first.
class HubRoomTest : public EngineTest {
protected:
    HubRoomTest() { room->SetVisible(true); }

    SceneObject& Find(std::string_view name) const { return *room->GetOwner().FindDescendant(name); }

    /// The eras whose gems show on the left, at the top and on the right; 0 for an empty place.
    std::array<int, 3> ReadWheel() const {
        // Places within half a unit of the middle count as the top. The two comparisons then give
        // index 0 for the left, 1 for the top and 2 for the right, and places below the centre are
        // passed over.
        constexpr float Margin = 0.5f;
        const Vector3 centre = Find("wheel").GetPosition();
        std::array<int, 3> eras{};
        for (int place = 1; place <= 5; ++place) {
            const SceneObject& holder = Find("gem" + std::to_string(place));
            const Vector3 offset = holder.GetPosition() - centre;
            // The size of "gem" includes its closing zero, so size minus one is 3, the position of
            // the digit that follows the prefix. That reads a single digit, which is enough for
            // the eras used here.
            for (const auto& gem : holder.GetChildren())
                if (gem->IsActiveSelf() && offset.y > 0)
                    eras[1 + (offset.x > Margin) - (offset.x < -Margin)] = gem->Name.at(std::size("gem") - 1) - '0';
        }
        return eras;
    }

    const Ref<MainStateWorldView> room = InstantiateCooked<MainStateWorldView>("screens/hub/world");
    EraWorldSelectorComponent& wheel = *room->EraWorldSelector;
};

TEST_F(HubRoomTest, TheWheelKeepsItsErasInOrderHoweverFarItTurns) {
    const std::vector order{1, 3, 2};
    wheel.SetCurrentEra(3, order, order);
    // Era 3 has index 1 in the order, so the next era, 2, shows on the left and the previous one,
    // 1, on the right.
    EXPECT_THAT(ReadWheel(), ElementsAre(2, 3, 1));

    int front = 1;
    for (const bool right : {false, false, false, false, false, false, true, true, true, true, true, true, true}) {
        // Adding 2 modulo 3 is one step back without going negative. A turn to the right thus
        // brings the previous era to the top, and a turn to the left the next one.
        front = (front + (right ? 2 : 1)) % 3;
        ASSERT_TRUE(wheel.RotateToCurrentEra(right, front));
        // At 0.2 seconds the wheel is still moving, which is when a gem that turned along with it
        // would lean. After 0.3 more it has come to rest and can be read.
        Seconds(0.2f);
        EXPECT_GT(Find("gem2").GetRight().x, 0.999f) << "the gems lean as the wheel turns";
        Seconds(0.3f);
        EXPECT_THAT(ReadWheel(), ElementsAre(order[(front + 1) % 3], order[front], order[(front + 2) % 3]));
    }
    // Inactive renderers are counted as well, so gems that were only hidden cannot escape the
    // limit of 18 after thirteen turns.
    EXPECT_LE(Find("wheel").GetComponentsInChildren<MeshRenderer>(Include::Inactive).size(), 1u + 5 + 6 * 2)
        << "gems are made instead of being used again";
}

TEST_F(HubRoomTest, TheWheelHidesLockedErasAndTakesThreeStepsAtATime) {
    const std::vector order{1, 2, 3};
    // Era 7 is not in the order, and the wheel falls back to era 1. Its previous neighbour goes
    // round to era 3, which is locked and leaves the right place empty.
    const auto neighbours = wheel.SetCurrentEra(7, std::vector{1, 2}, order);
    EXPECT_THAT(ReadWheel(), ElementsAre(2, 1, 0));
    EXPECT_FALSE(neighbours.IsPreviousUnlocked);
    EXPECT_TRUE(neighbours.IsNextUnlocked);

    // The three calls come without a pause and are all accepted; together they end one step ahead,
    // at era 2.
    EXPECT_TRUE(wheel.RotateToCurrentEra(false, 1));
    EXPECT_TRUE(wheel.RotateToCurrentEra(true, 0));
    EXPECT_TRUE(wheel.RotateToCurrentEra(false, 1));
    Seconds(0.4f);
    // A fourth turn is refused until all three steps are done, and the refusal leaves the
    // selection at era 2, whose previous era is unlocked. After 0.6 seconds in all, the wheel
    // rests and accepts turns again.
    EXPECT_FALSE(wheel.RotateToCurrentEra(true, 0)) << "two steps are over, but the wheel has not rested";
    EXPECT_TRUE(wheel.GetSelection().IsPreviousUnlocked);
    Seconds(0.2f);
    EXPECT_THAT(ReadWheel(), ElementsAre(0, 2, 1));
    EXPECT_TRUE(wheel.RotateToCurrentEra(true, 0));
}

TEST_F(HubRoomTest, TheMachineShowsWhatItsLevelUnlocksOrElseItsNumber) {
    const std::vector<TimeMachineLevelReward> rewards{
        TimeMachineLevelReward::CreateUnlock("era-1_special"),
        TimeMachineLevelReward::CreateUnlock("era-3"),
        {.Id = "time-machine-box", .Type = TimeMachineLevelReward::RewardType::TimeMachineLootBox},
    };
    // Exactly one of the number and the sign may be active, and the result is the text of the one
    // or the sprite name of the other.
    const auto show = [&](int level) {
        room->UpdateTimeMachineLevelText(level, rewards);
        EXPECT_NE(Find("level").IsActiveSelf(), Find("levelSign").IsActiveSelf());
        return Find("level").IsActiveSelf()
                   ? Find("level").GetComponent<UiText>()->GetText()
                   : std::string(Find("levelSign").GetComponent<UiImage>()->GetSprite()->GetName());
    };
    // Levels count from 1, so level 1 reads the first reward and level 2 the second. Level 40 is
    // past the end of the list and falls back to its number.
    EXPECT_EQ(show(1), "path1");
    EXPECT_EQ(show(2), "era3");
    EXPECT_EQ(show(40), "40");
}

TEST_F(HubRoomTest, TheRobotFidgetsUntilItIsToldToIdle) {
    const Animator& animator = *room->KestrinAnimator;
    const auto hasActed = [&] { return animator.GetBool("Blink") || animator.GetBool("IdleBreak"); };
    KestrinController robot(room->KestrinAnimator, nullptr);

    robot.OnUpdate(2.9f);
    EXPECT_FALSE(hasActed());
    // The updates add up: 2.9 seconds are too few for a fidget, but 6.1 are enough.
    robot.OnUpdate(3.2f);
    EXPECT_TRUE(hasActed());

    // A frame lets the animator use up the flags raised so far. Without it, the last check could
    // not tell an old flag from one raised by the long update.
    Frames();
    robot.SetAnimationAction(KestrinController::KestrinAnimationActions::IdleOnly);
    robot.OnUpdate(100);
    EXPECT_FALSE(hasActed());
}

// Puts three characters from the pool into the first three places and leaves it to each test to
// call Init on the stories. The pool is declared before the factory that receives it, and gets its
// container before the first character is made.
class HubStoriesTest : public EngineTest {
protected:
    HubStoriesTest() {
        pool->PoolContainer = pool->GetOwner();
        for (int slot = 0; slot < 3; ++slot) {
            cast[slot] = factory.GetCharacterView<CharacterMainWorldView>(CharacterViewType::MainScreen, "brolo",
                                                                          "brolo_default");
            cast[slot]->SetPosition(slot);
        }
        Frames();
    }

    /// Lets one act come and go, and returns the slots that left their idle for it.
    std::string PlayAct() {
        // One second more than the longest random wait makes an act due whatever wait was drawn.
        stories.OnUpdate(config->ActionRandomizerTimer.y + 1);
        Seconds(0.5f);
        std::string acting;
        // Half a second in, a character that takes part has left its idle state. Slot 0 idles
        // standing and the others sitting, so each is compared with its own state.
        for (int slot = 0; slot < 3; ++slot) {
            const int32_t state = cast[slot]->GetCharacterAnimator().GetCurrentState().FullPathHash;
            if (state != StringHash(slot == 0 ? "Base.Stand" : "Base.Sit"))
                acting += std::to_string(slot);
        }
        // The rest of the shortest wait lets the act end, so the next call starts from idle
        // characters.
        Seconds(config->ActionRandomizerTimer.x - 0.5f);
        return acting;
    }

    const Ref<CharacterPoolComponent> pool = SceneObject::Create("pool")->AddComponent<CharacterPoolComponent>();
    CharacterFactory factory{{.CharacterCatalog = LoadCooked<CharacterCatalog>("catalogs/characters"),
                              .SkinCatalog = LoadCooked<SkinCatalog>("catalogs/skins")},
                             pool,
                             std::make_shared<AssetLoaderFactory>()};
    const std::shared_ptr<MainStateStoriesConfig> config =
        LoadCooked<MainStateStoriesConfig>("screens/hub/stories/config");
    /// Half of the places stay empty.
    std::array<Ref<CharacterMainWorldView>, 6> cast;
    MainStateCharacterStoryController stories;
};

TEST_F(HubStoriesTest, ThePortalAndTheTableTakeTurnsWithinTheirLimits) {
    config->MainCharacterProbability = 0;
    config->MaxPortalActionsInSequence = 0;
    config->MaxTableActionsInSequence = 2;
    config->PortalIdleBreakProbability = 1;
    config->TableStoryProbability = 1;
    // With every other story at zero, the last one is the only table story that can be drawn. It
    // demands slots 2 and 5, but 5 is empty, so only 2 is seen to act.
    for (MainStateStoriesConfig::Story& story : config->TableStories)
        story.Probability = 0;
    MainStateStoriesConfig::Story& last = config->TableStories.back();
    last.Probability = 1;
    last.TableStory->MustAnimateCharacters = {2, 5};
    last.TableStory->AnimateCharacterProbability = 0;

    stories.Init(cast, config);
    // The portal has no chance of being drawn here, so the "0" appears only because two table acts
    // in a row are the limit.
    EXPECT_THAT((std::array{PlayAct(), PlayAct(), PlayAct(), PlayAct()}), ElementsAre("2", "2", "0", "2"));

    config->MainCharacterProbability = 1;
    last.TableStory->AnimateCharacterProbability = 1;
    // Now the portal is always preferred, yet a table act must come between two portal acts. Slot
    // 1 joins that act because optional characters now take part with certainty. The stories share
    // the config object, so these changes count without another Init.
    EXPECT_THAT((std::array{PlayAct(), PlayAct(), PlayAct()}), ElementsAre("0", "12", "0"));
}

TEST_F(HubStoriesTest, PropsLeaveTheRigsBeforeThoseAreUsedElsewhere) {
    const Ref<SceneObject> hand = cast[1]->GetCharacterJoint(BodyPart::RightWrist);
    // The wrist may have children of its own, so the count before Init is the measure for both
    // checks.
    const int bare = hand->GetChildCount();
    stories.Init(cast, config);
    EXPECT_EQ(hand->GetChildCount(), bare + 1);
    stories.RemoveStoryAttachments();
    EXPECT_EQ(hand->GetChildCount(), bare);
}

} // namespace
} // namespace Quenlo::Vantrel
