/*
 * Checks the path of a purchase from the offer to the confirmation. A pack goes on sale when the
 * store and the backend both list it, StartBuying hands it to the native side, and messages from
 * there report the outcome. A completed purchase waits until a registered handler can reward it
 * and is confirmed once the handler returns true. The native side is played by Deliver and the
 * backend by Download, so a test can let them arrive in any order.
 */
#include "services/orvane/purchases/PurchaseManager.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum PurchaseFinishStatus;

struct GamePack : IapPack {
    QN_TYPE(GamePack, IapPack);
};

class PurchaseTest : public ServicesTest {
protected:
    PurchaseTest() {
        // The id known to the store is the prefix, a dot and the suffix, which gives "kq.gold" and
        // "kq.no-ads". Gold can be bought repeatedly; the other can't.
        group.StoreIapPrefix = "kq";
        for (const std::string suffix : {"gold", "no-ads"}) {
            IapPack& pack = *group.IapPacks.emplace_back(std::make_shared<GamePack>());
            pack.SuffixId = suffix;
            pack.IsConsumable = suffix == "gold";
            pack.IapType = "inapp";
        }
        purchases.emplace(GetPlugins().StorePlugin, *configuration, group);
        purchases->RegisterAndTriggerPurchasePacksChanged([this](const auto& packs) { onSale = packs; });
    }

    // The empty and the null entry have to be skipped without losing the rest of the list.
    void ListInStore() { Deliver("_OnStoreDataLoad", R"([{"id":"kq.no-ads"},{"id":"kq.gold","price":1.5},{},null])"); }
    // Gold is the one pack that both lists name, so it is what onSale holds once both have
    // arrived.
    void ListInBackend() { Download(R"({"ext":{"sIts":[{"iId":"kq.gold","pRs":[{"a":500}]},{"iId":"kq.other"}]}})"); }

    void OpenShop() {
        ListInStore();
        ListInBackend();
        native->TakeCalls();
    }

    void Buy() {
        // Needs a pack on sale: at() throws if OpenShop hasn't been called.
        purchases->StartBuying(onSale.at(0), [this](const auto&, auto status) { statuses.push_back(status); });
    }

    void Complete(const std::string& id, const std::string& transaction, const std::string& payload = {}) {
        // The transaction also serves as the receipt, which is how GetConfirmed can tell which
        // purchase was confirmed.
        const JsonValue::Members message{
            {"id", id}, {"transactionId", transaction}, {"receiptData", transaction}, {"payload", payload}};
        Deliver("_OnBuyComplete", JsonValue(message).ToString());
    }

    std::vector<std::string> GetConfirmed() const {
        std::vector<std::string> receipts;
        for (const Engine::NativeCall& call : native->CallsOf("confirmPurchaseProcessed"))
            receipts.push_back(call[1].AsText());
        return receipts;
    }

    IapPacksGroup group;
    std::optional<PurchaseManager<GamePack>> purchases;
    std::vector<PurchasePack<GamePack>> onSale;
    std::vector<PurchaseFinishStatus> statuses;
};

TEST_F(PurchaseTest, APackIsOnSaleWhileBothTheStoreAndTheBackendListIt) {
    EXPECT_EQ(native->CallsOf("startLoadingStoreData").at(0)[0].AsText(), "kq.gold,kq.no-ads");
    // Coming back to the app asks for the store data again as long as none has arrived. The second
    // return comes after the list, so the count stays at 2.
    Leave({});
    ListInStore();
    Leave({});
    EXPECT_EQ(native->Count("startLoadingStoreData"), 2);
    EXPECT_THAT(onSale, IsEmpty());

    ListInBackend();
    ASSERT_EQ(onSale.size(), 1u);
    EXPECT_EQ(onSale[0].StoreIapPack.Price, 1.5f);
    // A list that can't be read takes everything off sale, as does a backend document without
    // items further down.
    Deliver("_OnStoreDataLoad", "not JSON");
    EXPECT_THAT(onSale, IsEmpty());
    ListInStore();
    Download("{}");
    EXPECT_THAT(onSale, IsEmpty());
}

TEST_F(PurchaseTest, TheBuyerHearsOfEachOutcomeOnce) {
    OpenShop();
    Buy();
    EXPECT_EQ(native->CallsOf("startBuying").at(0)[2].AsText(),
              R"({"iId":"kq.gold","pRs":[{"t":null,"v":null,"a":500,"c":false}],"t":null,"id":null})");
    Deliver("_OnBuyFail", R"({"kq.gold":"CANCELED"})");
    // The repeated failure finds no waiting buyer, so Canceled appears once.
    Deliver("_OnBuyFail", R"({"kq.gold":"CANCELED"})");
    Buy();
    Deliver("_OnBuyFail", R"({"kq.gold":"FAILURE"})");
    Buy();
    // Buying without a callback leaves the one from the line above in place, and that one still
    // hears Pending and then Success.
    purchases->StartBuying(onSale.at(0));
    // An unknown error is reported as an exception and doesn't end the purchase; neither does the
    // null message that follows.
    Deliver("_OnBuyFail", R"({"kq.gold":"BUSY"})");
    Deliver("_OnBuyPending", R"({"id":"kq.gold"})");
    Deliver("_OnBuyComplete", "null");
    Complete("kq.gold", "1");
    EXPECT_THAT(statuses, ElementsAre(Canceled, Failed, Pending, Success));
    EXPECT_THAT(TakeExceptions(), ElementsAre("ArgumentException: Unknown errorId: BUSY", HasSubstr("JsonException")));
}

TEST_F(PurchaseTest, PurchasesWaitUntilTheyCanBeRewardedAndAreConfirmedOnce) {
    // The purchases arrive before the lists and the handlers, and g1 comes twice.
    for (const char* transaction : {"g1", "g2", "g1"})
        Complete("kq.gold", transaction);
    Complete("kq.no-ads", "n1");
    int gold = 0;
    purchases->RegisterConsumablePurchaseBought([&](const auto& pack) {
        gold += pack.BackendIapPack.Items->at(0).Amount;
        return true;
    });
    ListInBackend();
    EXPECT_THAT(GetConfirmed(), IsEmpty());

    purchases->RegisterNonConsumablePurchaseBought([](const auto&) { return true; });
    ListInStore();
    ListInStore();
    // g1 and g2 give 500 each. Neither the repeated g1 nor the second store list rewards anything
    // again.
    EXPECT_EQ(gold, 1000);
    // The no-ads purchase is confirmed although the backend doesn't list it, so it needs no entry
    // there.
    EXPECT_THAT(GetConfirmed(), ElementsAre("n1", "g1", "g2"));
}

TEST_F(PurchaseTest, TheBuyerGetsWhatWasOnOffer) {
    OpenShop();
    Buy();
    int gold = 0;
    purchases->RegisterConsumablePurchaseBought([&](const auto& pack) {
        gold = pack.BackendIapPack.Items->at(0).Amount;
        return true;
    });
    // Completes the same purchase after the price list has changed to 7 and after it is gone. The
    // payload brings back the pack as it was sold, so the reward stays 500. The document doubles
    // as the transaction id, which keeps the second round from counting as a repeat of the first.
    for (const char* later : {R"({"ext":{"sIts":[{"iId":"kq.gold","pRs":[{"a":7}]}]}})", "{}"}) {
        Download(later);
        Complete("kq.gold", later, native->CallsOf("startBuying").at(0)[2].AsText());
        EXPECT_EQ(std::exchange(gold, 0), 500) << later;
    }
}

TEST_F(PurchaseTest, AHandlerThatIsEmptyOrGoneRefusesNothing) {
    OpenShop();
    Complete("kq.no-ads", "n1");
    purchases->RegisterNonConsumablePurchaseBought(nullptr);
    const auto grant = [](const auto&) { return true; };
    {
        // The handler is tied to this owner, and the end of the block makes it count as gone. Like
        // the empty handler it leaves the purchase waiting, whereas a handler that returns false
        // would post an error.
        Trackable owner;
        purchases->RegisterConsumablePurchaseBought({&owner, grant});
    }
    Complete("kq.gold", "g1");
    EXPECT_THAT(TakeEvents(), IsEmpty());

    purchases->RegisterNonConsumablePurchaseBought(grant);
    purchases->RegisterConsumablePurchaseBought(grant);
    EXPECT_THAT(GetConfirmed(), ElementsAre("n1", "g1"));
}

TEST_F(PurchaseTest, ARefusedOrUnknownPurchaseIsReportedAndStaysUnconfirmed) {
    OpenShop();
    Buy();
    Complete("kq.gold", "1");
    purchases->RegisterConsumablePurchaseBought([](const auto&) { return false; });
    Complete("kq.gone", "2");
    ListInStore();
    EXPECT_THAT(GetConfirmed(), IsEmpty());
    // The buyer is told of the success when the purchase completes, whatever the reward handler
    // says later.
    EXPECT_THAT(statuses, ElementsAre(Success));
    EXPECT_THAT(TakeEvents(),
                ElementsAre(R"(error/error {"data":"{\"errorString\":\"Failed to award consumable IAP kq.gold\"}"})",
                            HasSubstr("Iap kq.gone has not been implemented yet?")));
}

} // namespace
} // namespace Quenlo::Orvane
