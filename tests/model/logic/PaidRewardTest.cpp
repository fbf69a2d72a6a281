/*
 * Replays a purchase from each state of the save files that a kill could have left behind, and
 * checks that the player ends up with the goods exactly when the payment went through.
 * RecordPurchase performs the purchase once and collects snapshots of the files. LaunchOn then
 * starts the game on one snapshot and plays on, so that a reward still in the queue is credited
 * before the balances are read.
 */
#include "boot/GameTypes.h"
#include "core/bytes/Files.h"
#include "engine/application/NativeBridge.h"
#include "host/DesktopHost.h"
#include "host/storage/Storage.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/RewardManager.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/purchases/PurchaseManager.h"
#include "services/pendra/PendraContext.h"
#include "shell/localization/L10n.h"
#include "support/EngineTest.h"
#include "support/HeadlessGame.h"

namespace Quenlo::Vantrel {
namespace {

namespace fs = std::filesystem;
using namespace testing;
using enum CurrencyType;

/// The model on the desktop host, with its real database and its store. A kill leaves the files as they are, so the
/// files are noted at every native call and after every frame, and the game is then launched on each such state.
class PaidRewardTest : public EngineTest {
protected:
    using SaveFiles = std::map<std::string, std::string>;

    // The first launch has no files, so it begins with a new player.
    PaidRewardTest() { Start({}); }
    // A destructor's body runs before its members are destroyed, so the game and the host still
    // exist during this call.
    ~PaidRewardTest() override { Expire(); }

    /// Plays the purchase through to its crediting. Returns what a kill could have left, in order.
    std::vector<SaveFiles> RecordPurchase(const std::function<void()>& buy) {
        // Work left over from the launch runs first, before the listener is attached, which keeps
        // the record close to the purchase itself.
        Frames();
        Engine::NativeBridge::OnCall().Add(this, [this](const Engine::NativeCall&) { NoteFiles(); });
        buy();
        PlayOn();
        // The record is moved out and left empty. Callers walk the returned list while LaunchOn
        // notes new states through PlayOn, and pushing those into the list being walked would
        // break the iteration.
        return std::exchange(leftByKills, {});
    }

    void LaunchOn(const SaveFiles& files) {
        // The engine is restarted before the files are laid out, and PlayOn comes last because it
        // needs the new game.
        EngineTest::Relaunch();
        Start(files);
        PlayOn();
    }

    UserContext& Player() const { return game->GetUserContext(); }

    // Declared before the game, so that it is destroyed after it.
    Ref<Host::DesktopHost> host;
    std::optional<HeadlessGame> game;

private:
    // Brings up a launch on the given files. They are written into a new folder before the host
    // starts there, so the host finds them as a restart would, and nothing from an earlier launch
    // mixes in.
    void Start(const SaveFiles& files) {
        folder = dataFolder / std::to_string(++launchCount);
        fs::create_directories(folder);
        for (const auto& [name, bytes] : files)
            WriteFileAtomically(folder / name, bytes);

        RegisterGameTypes();
        Host::HostSettings settings;
        settings.Consent = Host::ConsentMode::Given;
        settings.Purchase = Host::PurchaseMode::Buy;
        host = Host::DesktopHost::Start(folder, settings);
        Pendra::PendraContext::Init();
        // emplace destroys a game that is still held before it builds the next one.
        game.emplace();
    }

    /// As the hub does it: a reward is taken in one frame, and its screen credits it in a later one.
    void PlayOn() {
        RewardManager& rewards = game->GetRewardManager();
        std::shared_ptr<RewardContent> opening;
        // One reward takes two frames, one to consume it and one to credit it, so 30 frames are
        // enough for at most 15. The files are noted between the two steps, which records the
        // state where a reward is taken but not yet credited.
        for (int frame = 0; frame < 30; ++frame) {
            Frames();
            NoteFiles();
            if (opening)
                rewards.GiveRewardsToPlayer(*std::exchange(opening, nullptr));
            else if (rewards.PeekNextReward())
                opening = rewards.ConsumeReward();
        }
    }

    // Copies the database files whole. The -shm file is left out because it is SQLite's shared
    // index to the write-ahead log, which SQLite rebuilds on opening.
    void NoteFiles() {
        SaveFiles files;
        for (const fs::path& file : fs::directory_iterator(folder))
            if (const std::string name = file.filename(); name.starts_with(Host::Storage::FileName))
                if (!name.ends_with("-shm"))
                    files[name] = ReadTextFile(file);
        // Only a state equal to the one just before it is dropped, so the list keeps its order and
        // a state that returns later is noted again.
        if (leftByKills.empty() || leftByKills.back() != files)
            leftByKills.push_back(std::move(files));
    }

    fs::path folder;
    int launchCount = 0;
    std::vector<SaveFiles> leftByKills;
};

TEST_F(PaidRewardTest, APackBoughtInTheStoreIsCreditedOnceWhereverAKillFalls) {
    Orvane::PurchaseManager<VtIapPack>& store = *game->GetServices().PurchaseManager;
    std::optional<RewardManager::Pack> offer;
    store.RegisterAndTriggerPurchasePacksChanged([&](const std::vector<RewardManager::Pack>& packs) {
        for (const RewardManager::Pack& pack : packs)
            if (pack.IapPack->SuffixId == "centurion_offer")
                offer = pack;
    });
    // The store's page names the pack.
    ASSERT_TRUE(RunUntil([&] { return offer && L10n::LocalizationManagerInstance().IsLanguageLoaded(); }));

    // The expected amount is summed from the offer itself, so the test does not depend on how many
    // gems the pack holds.
    int gems = 0;
    for (const Orvane::BackendRewardPack& reward : *offer->BackendIapPack.Items)
        if (reward.Value == "hard-currency")
            gems += reward.Amount;

    std::vector<bool> wasPaid;
    // The range is evaluated once, before the first LaunchOn, so the purchase uses the store of
    // the first game while that game is still running.
    for (const SaveFiles& files : RecordPurchase([&] { store.StartBuying(*offer); })) {
        LaunchOn(files);
        const bool isPaid = wasPaid.emplace_back(
            Pendra::PendraContext::GetPlugins().StorePlugin.Cast<Pendra::StorePlugin>()->IsPaidUser());
        // Gems and skin are checked against the same flag, so a pack credited in part fails, as
        // does one credited twice.
        EXPECT_EQ(Player().GetCurrencyBalance(HardCurrency), isPaid ? gems : 0);
        EXPECT_EQ(Player().GetSkinManager().IsSkinUnlocked("brolo", "brolo_roman"), isPaid);
    }
    // Unpaid; then paid, queued and credited.
    EXPECT_THAT(wasPaid, AllOf(Contains(false), Contains(true).Times(Ge(3))));
}

TEST_F(PaidRewardTest, APackBoughtForHardCurrencyIsCreditedOnceWhereverAKillFalls) {
    Player().GotCurrency(HardCurrency, 12, Orvane::GcDbg());
    const RewardManager::Pack threeKeys{std::make_shared<VtIapPack>(), {.Items = {{{"CURRENCY", "keys", 3}}}}};
    // The price is taken only after the pack has been accepted into the queue. The two must reach
    // the files together: a snapshot with the pack queued but the price unpaid would end with 12
    // gems and 3 keys, and fail below.
    const auto buy = [&] {
        if (game->GetRewardManager().OnRewardConsumablePurchaseHandle(threeKeys))
            Player().TakeCurrency(HardCurrency, 12, Orvane::GcDbg());
    };

    std::vector<bool> wasPaid;
    for (const SaveFiles& files : RecordPurchase(buy)) {
        LaunchOn(files);
        // The 12 gems given above are the whole price, so a balance of 0 means the payment was
        // saved.
        const bool isPaid = wasPaid.emplace_back(Player().GetCurrencyBalance(HardCurrency) == 0);
        EXPECT_EQ(Player().GetCurrencyBalance(Keys), isPaid ? 3 : 0);
    }
    // Both sides of the payment must have been seen, otherwise the loop could pass without having
    // tested a kill after it.
    EXPECT_THAT(wasPaid, AllOf(Contains(false), Contains(true).Times(Ge(2))));
}

} // namespace
} // namespace Quenlo::Vantrel
