#pragma once

#include "model/logic/rewards/RewardContent.h"

namespace Quenlo::Orvane {
class IGcTemplate;
}

namespace Quenlo::Vantrel {

class UserContext;

/// The crediting of one reward, for the reward manager. Every credit is saved, and reported with the box it came from.
class RewardPayout {
public:
    RewardPayout(UserContext& player, RewardContent& content) : player(player), content(content) {}

    void Pay();

private:
    void PayKeys();
    void PayStickers();
    /// The backend may have dropped a sticker since it was paid for. The player, who has not seen it yet, gets another.
    std::optional<StickerData> FindSticker(const std::string& id) const;
    void PayRarity(CurrencyType rarity);
    void AdvanceAlbum(const std::string& albumId);
    void UnlockSkin(const std::string& skinId);
    bool Owns(const std::string& stickerId) const;

    void CreditIfAny(CurrencyType currency, int64_t amount);
    Orvane::IGcTemplate GetBoxEvent() const;

    UserContext& player;
    RewardContent& content;
};

} // namespace Quenlo::Vantrel
