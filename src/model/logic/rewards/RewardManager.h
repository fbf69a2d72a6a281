#pragma once

#include "core/events/Event.h"
#include "model/logic/rewards/RewardQueue.h"

namespace Quenlo::Orvane {
struct BackendRewardPack;
template <class T>
struct PurchasePack;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class IContext;
class VtIapPack;

/// The one place where a reward turns into balances, stickers and skins. It also queues what was bought or granted
/// until a screen presents it, and turns gold bars into running boxes.
///
/// A queued reward is stored until it is credited. The device keeps or loses all of a frame's writes together, so pay
/// and queue within one frame, and no kill can lose a reward or credit it twice.
class RewardManager : public Trackable {
public:
    using Pack = Orvane::PurchasePack<VtIapPack>;

    Event<const Pack&> OnRewardConsumablePurchase;
    Event<const std::shared_ptr<VtIapPack>&> OnRewardNonConsumablePurchase;

    explicit RewardManager(const IContext& context);

    /// Takes over the purchases that are waiting, and all later ones. Call once, after `UserContext::Init`.
    void Init();

    /// Whether the player would be credited with all that the pack lists: any other is not to be sold.
    bool CanGive(const Pack& pack) const;
    /// These two queue the pack's reward. They answer false, and change nothing, for a pack that cannot be given:
    /// whoever sells one for hard currency debits only after a true.
    bool OnRewardConsumablePurchaseHandle(const Pack& pack);
    bool OnRewardNonConsumablePurchaseHandle(const std::shared_ptr<VtIapPack>& pack);

    /// Whether the pack has a skin that the player owns or has yet to collect: it is not to be sold.
    bool HasOwnedSkin(const Pack& pack) const;

    /// Draws the contents of the sticker packs. Items that cannot be converted are left out, with a warning.
    std::shared_ptr<RewardContent>
    BackendRewardsToRewardContent(RewardContent::SourceTypes sourceType, std::optional<std::string> sourcePack,
                                  const std::vector<Orvane::BackendRewardPack>& items) const;

    void QueueReward(std::shared_ptr<RewardContent> content) { queue.Add(std::move(content)); }
    /// Whoever takes payment for a box calls this in the same frame, and gives the same contents to the box-opening
    /// screen. If the game is killed before that screen has credited them, they are queued at the next launch.
    void StorePaidBox(std::shared_ptr<RewardContent> contents) { queue.AddAsTaken(std::move(contents)); }
    /// What the player has bought or been granted, and has yet to collect.
    int64_t CountWaiting(CurrencyType currency) const { return queue.CountWaiting(currency); }
    /// Null when nothing waits.
    std::shared_ptr<RewardContent> PeekNextReward() const { return queue.Peek(); }
    /// Hands out the oldest reward; there must be one. Unless it is then credited, it waits again at the next launch.
    std::shared_ptr<RewardContent> ConsumeReward() { return queue.Take(); }

    /// Credits all of it but boxes, and notes in it which stickers were new. Unknown stickers and skins are skipped.
    void GiveRewardsToPlayer(RewardContent& content);

    /// Buys running boxes at their rising prices while the gold lasts, and returns how many.
    int64_t BuyLootBoxesWithGoldBars();
    /// Does nothing when the player has less gold than `price`.
    void BuyLootBox(int64_t price);

private:
    /// Only what the payout credits: spendable currencies, the contents of boxes and active skins.
    bool CanConvert(const Orvane::BackendRewardPack& item) const;
    std::optional<CurrencyType> FindCurrency(const Orvane::BackendRewardPack& item) const;

    const IContext& context;
    RewardQueue queue;
};

} // namespace Quenlo::Vantrel
