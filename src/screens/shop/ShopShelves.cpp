/*
 * Turns the shop's layout and two lists of packs into the shelves that the list draws.
 * MakeOfflinePacks first joins the configured offers with their loaded assets; FillShelves then
 * looks up the ids of each section, in the store's packs before the offline ones, and
 * DropBareHeadings tidies the result. ListGoods and FindPackCovering read the packs afterwards.
 * Nothing here keeps state: the caller owns the shelves, and a pack that FindPackCovering returns
 * lives inside them.
 */
#include "screens/shop/ShopShelves.h"

#include "core/text/Strings.h"
#include "model/config/RewardItemTypes.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "toolkit/widgets/text/TextSprite.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {

namespace {

using Items = std::vector<Orvane::BackendRewardPack>;
using Ids = std::vector<std::string>;

constexpr const char* HardCurrencyId = "hard-currency";

// Compares with the asset's SuffixId, so each pack must have its IapPack. The result is a copy,
// and the first match wins where an id occurs twice.
std::optional<ShopPack> FindPack(std::span<const ShopPack> packs, const std::string& id) {
    const auto found = std::ranges::find_if(packs, [&](const ShopPack& pack) { return pack.IapPack->SuffixId == id; });
    return found == packs.end() ? std::nullopt : std::optional(*found);
}

/// Null for a pack without items.
const Orvane::BackendRewardPack* FindFirstItem(const ShopPack& pack) {
    const auto& items = pack.BackendIapPack.Items;
    return items && !items->empty() ? &items->front() : nullptr;
}

/// Of a box there is always one.
int GetCount(const Orvane::BackendRewardPack& item) {
    return item.Type == RewardItemTypes::StickerPack ? 1 : item.Amount;
}

Orvane::StoreIapPack MakeListing(const OfflineIap& offer) {
    if (!offer.PriceCurrency)
        return {.Id = offer.ViewId};
    return {.Id = offer.ViewId,
            .FormattedPrice =
                fmt::format("{}{}", TextSprite::GetText(TextSprite::Icon::HardCurrency), offer.PriceAmount),
            .Price = offer.PriceAmount};
}

/// A pack without a price is only there to be named by a notice.
bool CanStandIn(const ShopSection& section, const ShopPack& pack) {
    return section.Type == ShopShelf::Notice || pack.BackendIapPack.Items;
}

// Goes from the last shelf to the first, as a heading stays only if the shelf right after it is no
// heading. Of heading A, heading B, a row and heading C, C goes since nothing follows it, and A
// goes since B follows it.
void DropBareHeadings(std::vector<ShopShelf>& shelves) {
    bool isNeeded = false;
    for (auto shelf = shelves.end(); shelf != shelves.begin();) {
        --shelf;
        const bool isHeading = shelf->Section.Type == ShopShelf::Heading;
        // Erasing gives the shelf after the erased one, and the next round steps back from there
        // to the one before it.
        if (isHeading && !isNeeded)
            shelf = shelves.erase(shelf);
        isNeeded = !isHeading;
    }
}

} // namespace

const ShopPack& GetPack(const IapWrapper& wrapper) {
    return wrapper.OnlineIap ? *wrapper.OnlineIap : wrapper.OfflineIap.value();
}

std::string ListGoods(const ShopPack& pack, const CurrencyCatalog& currencies) {
    std::vector<std::string> goods;
    for (const Orvane::BackendRewardPack& item : pack.BackendIapPack.Items.value_or(Items())) {
        if (item.Type == RewardItemTypes::Unlock)
            goods.push_back(TextSprite::GetText(TextSprite::Icon::Outfit));
        else
            goods.push_back(currencies.GetByBackendId(*item.Value)->TextSpriteCode + std::to_string(GetCount(item)));
    }
    return Join(goods, "  ");
}

std::vector<ShopPack> MakeOfflinePacks(const OfflineIapConfiguration& configuration,
                                       std::span<const std::shared_ptr<VtIapPack>> assets) {
    std::vector<ShopPack> packs;
    for (const OfflineIap& offer : configuration.OfflineIaps) {
        const auto asset =
            std::ranges::find_if(assets, [&](const auto& pack) { return pack->SuffixId == offer.ViewId; });
        if (asset == assets.end() || offer.PriceCurrency.value_or(HardCurrencyId) != HardCurrencyId)
            continue;
        // A priced offer without rewards gets an empty list, one without a price gets none at all;
        // CanStandIn tells them apart by that.
        const auto items = offer.PriceCurrency ? std::optional(offer.OfflineRewards.value_or(Items())) : std::nullopt;
        packs.push_back({*asset, {.Items = items}, MakeListing(offer)});
    }
    return packs;
}

std::vector<ShopShelf> FillShelves(const ShopLayoutConfiguration& layout, std::span<const ShopPack> storePacks,
                                   std::span<const ShopPack> offlinePacks) {
    std::vector<ShopShelf> shelves;
    for (const ShopSection& section : layout.Sections) {
        ShopShelf shelf{.Section = section};
        const bool isHeading = section.Type == ShopShelf::Heading;
        const bool showsPacks =
            section.Type == ShopShelf::Row || section.Type == ShopShelf::Single || section.Type == ShopShelf::Notice;
        for (const std::string& id : showsPacks ? section.Items.value_or(Ids()) : Ids()) {
            if (const auto online = FindPack(storePacks, id))
                shelf.Packs.push_back({.OnlineIap = online});
            else if (const auto offline = FindPack(offlinePacks, id); offline && CanStandIn(section, *offline))
                shelf.Packs.push_back({.OfflineIap = offline});
        }
        // A heading goes in before it is known what follows it. A section of an unknown type got
        // no ids above, so it is left out here.
        if (isHeading || !shelf.Packs.empty())
            shelves.push_back(std::move(shelf));
    }
    DropBareHeadings(shelves);
    return shelves;
}

const ShopPack* FindPackCovering(std::span<const ShopShelf> shelves, float missing,
                                 const decltype(ShopActions::IsOwned)& isOwned) {
    const ShopPack* smallest = nullptr;
    for (const ShopShelf& shelf : shelves) {
        for (const IapWrapper& wrapper : shelf.Packs) {
            const Orvane::BackendRewardPack* item = wrapper.OnlineIap ? FindFirstItem(*wrapper.OnlineIap) : nullptr;
            // Only the first item of a store pack counts. With 120 missing and packs of 100, 500
            // and 200, the first is passed over, 500 is taken and then gives way to 200; an equal
            // amount later on does not replace it.
            if (!item || item->Value != HardCurrencyId || static_cast<float>(item->Amount) < missing)
                continue;
            if (!isOwned(*wrapper.OnlineIap) && (!smallest || item->Amount < FindFirstItem(*smallest)->Amount))
                smallest = &*wrapper.OnlineIap;
        }
    }
    return smallest;
}

} // namespace Quenlo::Vantrel
