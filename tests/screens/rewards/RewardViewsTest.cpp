/*
 * Plays the reward views of the game on a timeline advanced by hand and taps them at awkward
 * moments. Make loads a deliverable and sends what it reports into one shared list, so the tests
 * can check that each reward is received once and in what order. Further cases cover the liquid in
 * the vials, a vial switched back midway and the stickers of an album.
 */
#include "boot/GameTypes.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Texture.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "screens/rewards/deliverables/JackpotRewardDeliverable.h"
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"
#include "screens/time_machine/TimeMachineVialComponent.h"
#include "shell/localization/L10n.h"
#include "shell/timers/HeartbeatSystemComponent.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

class RewardViewsTest : public TimelineTest {
protected:
    // The types must be known before a cooked view is created, and the texts are loaded before any
    // reward is shown.
    RewardViewsTest() {
        RegisterGameTypes();
        object->AddComponent<HeartbeatSystemComponent>();
        const Task<> texts = L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "en");
        EXPECT_TRUE(RunUntil([&] { return texts.IsDone(); }));
    }

    template <class Kind>
    Ref<Kind> Make(const std::string& name) {
        const Ref<Kind> deliverable = InstantiateCooked<Kind>("screens/rewards/deliverables/" + name);
        deliverable->SetOnReceived([this](int skipped, int available) { reports.emplace_back(skipped, available); });
        return deliverable;
    }

    // Vials are numbered from 1, so vial 1 belongs to the first number of each array.
    static SceneObject& VialOf(const Component& deliverable, int resource) {
        return *deliverable.GetOwner().FindDescendant(fmt::format("vial{}", resource));
    }

    static float LiquidIn(const SceneObject& vial) {
        return vial.FindDescendant("liquid")->GetComponent<MeshRenderer>()->GetSharedMaterial()->GetFloat(
            "_FillAmount");
    }

    static bool IsTicked(const SceneObject& vial) { return vial.FindDescendant("checkmark")->IsActiveSelf(); }

    std::vector<std::pair<int, int>> reports;
};

TEST_F(RewardViewsTest, ResourcesFillTheirOwnVialsWhichAreCentredAndKeepTheirLevel) {
    const auto part = Make<ResourceRewardDeliverable>("resources");
    // The third number of resource 2 is 0, and its vial is hidden. The remaining vials 1, 3 and 4
    // are centred, with 3 in the middle and the others at equal distances. Resource 1 goes from a
    // level of 0.1 to 0.3, and resource 4, with 4 of 4, ends full and ticked.
    part->InitializeResourceVials({{32, 9, 0, 4, 0, 0}}, {{5, 1, 0, 0, 0, 0}}, {{100, 0, 8, 4, 0, 0}});
    part->PlayShowTimeline({});
    EXPECT_FALSE(VialOf(*part, 2).IsActiveSelf());
    EXPECT_FLOAT_EQ(VialOf(*part, 3).GetLocalPosition().x, 0);
    EXPECT_FLOAT_EQ(VialOf(*part, 1).GetLocalPosition().x, -VialOf(*part, 4).GetLocalPosition().x);
    EXPECT_FLOAT_EQ(LiquidIn(VialOf(*part, 1)), 0.1f);

    // The first tap lands even the icons that have not left yet.
    part->HandleOnTouch();
    EXPECT_EQ(part->GetOwner().GetComponentsInChildren<ResourceComponent>().size(), 3);
    Run(Tick);
    part->HandleOnTouch();
    Run(3);
    // Two taps and a long run still give a single report.
    EXPECT_EQ(reports, (std::vector{std::pair(2, 2)}));
    EXPECT_FLOAT_EQ(LiquidIn(VialOf(*part, 1)), 0.3f);
    EXPECT_FLOAT_EQ(LiquidIn(VialOf(*part, 3)), 0);
    EXPECT_FLOAT_EQ(LiquidIn(VialOf(*part, 4)), 1);
    EXPECT_FALSE(IsTicked(VialOf(*part, 1)));
    EXPECT_TRUE(IsTicked(VialOf(*part, 4)));
    EXPECT_GT(part->PlayEndGlowTimelines(), 0);
}

TEST_F(RewardViewsTest, AVialThatIsSwitchedBackMidwayStartsAtTheMirroredTime) {
    using enum TimeMachineVialComponent::State;
    const auto part = Make<ResourceRewardDeliverable>("resources");
    TimeMachineVialComponent& vial = *VialOf(*part, 1).GetComponent<TimeMachineVialComponent>();
    vial.Activate();
    vial.PlayDeactivate();
    Run(Tick);
    // The vial had been switching off for one tick, so switching on starts one tick before its end
    // instead of from the beginning.
    vial.PlayActivate();
    EXPECT_FALSE(vial.GetStateTimeline(Deactivated).IsPlaying());
    EXPECT_NEAR(vial.GetStateTimeline(Activated).GetTime(), vial.GetStateTimeline(Activated).GetDuration() - Tick,
                1e-6);
}

TEST_F(RewardViewsTest, ATapDuringTheAppearanceReceivesWithoutASecondOne) {
    const auto keys = Make<RewardDeliverable>("counters/keys");
    keys->SetReward(3);
    // Both kinds go through the same taps, and since they share the report list, its two entries
    // show that neither reported twice.
    const Ref<RewardDeliverable> parts[] = {keys, Make<JackpotRewardDeliverable>("jackpot")};
    for (const Ref<RewardDeliverable>& part : parts) {
        part->PlayShowTimeline({});
        part->HandleOnTouch();
        Run(Tick);
        // The first tap came during the appearance, and one tick later the part is already on its
        // way out. The taps that follow must not start it again.
        EXPECT_EQ(part->GetState(), DeliverableState::Outro);
        part->HandleOnTouch();
        Run(Tick);
        part->HandleOnTouch();
        Run(2);
    }
    EXPECT_EQ(reports, (std::vector{std::pair(2, 2), std::pair(0, 0)}));
}

TEST_F(RewardViewsTest, GoldIsReceivedOnceWhereverATapFallsInItsFill) {
    constexpr int Price = 100;
    // The loop tries a tap at every second tick from 0 to 54, for each number of boxes, which
    // makes 84 runs.
    constexpr int LongestFillTicks = 56;
    for (const int boxes : {0, 1, 3}) {
        for (int ticks = 0; ticks < LongestFillTicks; ticks += 2) {
            const auto gold = Make<SoftCurrencyRewardDeliverable>("gold");
            // Half a price is added so that the fill ends partway through a box: 50, 150 and 350
            // for 0, 1 and 3 boxes.
            const int gained = Price * boxes + Price / 2;
            gold->SetReward(gained);
            gold->SetConversion({.Gained = gained, .Prices = {Price}, .BoxesBought = boxes});
            gold->PlayReceiveTimeline();
            Run(ticks * Tick);
            gold->HandleOnTouch();
            Run(0.25);
            EXPECT_EQ(reports.size(), 1) << boxes << " boxes, tapped after " << ticks;
            Run(0.5);
            EXPECT_EQ(gold->GetOwner().GetComponentInChildren<CanvasGroup>()->Alpha, 0);
            // The list and the view are cleared at once, so a late report or a leftover view
            // cannot disturb the next run.
            reports.clear();
            DestroyImmediate(Ref<SceneObject>(gold->GetOwner()));
        }
    }
}

TEST_F(RewardViewsTest, AnAlbumKeepsNewStickersLockedUntilTheyArePasted) {
    const auto album = InstantiateCooked<AlbumWorldView>("screens/rewards/albums/views/small");
    StickerList stickers;
    for (int position = 0; position < 4; ++position)
        stickers.push_back({.StickerId = std::to_string(position), .Position = position});
    const auto picture = LoadCooked<Texture>("screens/rewards/albums/pictures/firsa_diver");

    // All four stickers are owned, but the one at position 2 is also passed as new and so starts
    // locked. The album counts as complete only when that sticker has been unlocked by hand.
    album->InitView(picture, stickers, {"0", "1", "2", "3"}, {stickers[2]});
    EXPECT_TRUE(album->GetUnlockedStickerTransformAtPosition(1).IsActiveSelf());
    EXPECT_FALSE(album->CheckIfAlbumCompleted());
    album->UnlockStickerAtPosition(2);
    EXPECT_TRUE(album->CheckIfAlbumCompleted());
}

} // namespace
} // namespace Quenlo::Vantrel
