/*
 * Plays a box offer in a cooked screen, with the clock set by hand so that a wait of 75 minutes
 * passes at once. The fixture loads the texts before it creates the screen and fills the data that
 * each test adjusts and hands to SetData. One test follows the key through two waits, the other
 * counts how often the video offer is reported.
 */
#include "boot/GameTypes.h"
#include "core/time/Clock.h"
#include "engine/ui/text/UiText.h"
#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"
#include "shell/localization/L10n.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "toolkit/widgets/HudCurrency.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

class RunningBoxOfferTest : public EngineTest {
protected:
    RunningBoxOfferTest() {
        RegisterGameTypes();
        Clock::Set(Clock::UtcNow());
        const Task<> texts = L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "en");
        EXPECT_TRUE(RunUntil([&] { return texts.IsDone(); }));
        screen = InstantiateCooked("tests/screens/running_box_offer");
        offer = screen->FindDescendant("offer")->GetComponent<LootBoxOfferUiViewRunner>();
        key = screen->FindDescendant("key");
        data.Boxes = 2;
        data.KeyCurrencyHolder = screen->FindDescendant("header");
    }

    static std::string TextOf(const SceneObject& counter) {
        return counter.GetComponent<HudCurrency>()->CurrencyText->GetText();
    }

    Ref<SceneObject> screen;
    Ref<SceneObject> key;
    Ref<LootBoxOfferUiViewRunner> offer;
    RunnerLootBoxCellData data;
};

TEST_F(RunningBoxOfferTest, EachWaitEndsWithOneKeyFlyingToTheHeaderAndComingBackForTheNext) {
    int arrivals = 0;
    const Callback<> count(this, [&] { ++arrivals; });
    Frames();
    // Both positions are taken before any flight, so home stays the fixed point that the key must
    // come back to.
    const Vector3 home = key->GetPosition();
    const Vector3 header = data.KeyCurrencyHolder->GetPosition();

    // The second round shows that the first flight left the key and its counter fit for another
    // wait.
    for (int wait = 1; wait <= 2; ++wait) {
        data.FreeKeyTime = Clock::UtcNow().AddMinutes(75);
        offer->SetData(data, count);
        Frames();
        EXPECT_EQ(TextOf(*key), "01:15:00");

        // Half a second before the end plus 0.6 seconds of play puts the key about 0.1 seconds
        // into its flight. It must then be nearer to the header than to home, and 0.3 seconds
        // later it has arrived and is back in place.
        Clock::Set(data.FreeKeyTime.AddSeconds(-0.5));
        Seconds(0.6f);
        EXPECT_EQ(key->GetParent()->GetName(), "list");
        EXPECT_LT(glm::distance(key->GetPosition(), header), glm::distance(key->GetPosition(), home));
        Seconds(0.3f);
        EXPECT_EQ(arrivals, wait);
        EXPECT_TRUE(data.KeyCurrencyHolder->IsActiveSelf());
        EXPECT_EQ(TextOf(*data.KeyCurrencyHolder), "1");
        EXPECT_LT(glm::distance(key->GetPosition(), home), 0.01f);
    }
}

TEST_F(RunningBoxOfferTest, TheVideoIsReportedOnceForEachTimeThatItsButtonComes) {
    int shows = 0;
    data.OnOfferShow = [&](bool) { ++shows; };
    data.VideoAdAvailability = Orvane::VideoAdAvailabilityStatus::Available;
    // The video button comes with the first 0, stays for the second, goes when there is a key and
    // comes again with the last 0. That makes two reports for four calls.
    for (const int keys : {0, 0, 1, 0}) {
        data.Keys = keys;
        offer->SetData(data);
    }
    EXPECT_EQ(shows, 2);
}

} // namespace
} // namespace Quenlo::Vantrel
