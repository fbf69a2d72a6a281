#pragma once

#include "model/config/remote/StoreSections.h"
#include "screens/shop/ShopCells.h"

#include <span>

namespace Quenlo::Vantrel {

class CurrencyCatalog;

/// A section of the layout with those of its packs that can be had. The configuration itself is never changed.
struct ShopShelf {
    static constexpr std::string_view Heading = "separator";
    static constexpr std::string_view Row = "row";
    static constexpr std::string_view Single = "offer";
    /// Words in place of offers. It needs no pack.
    static constexpr std::string_view Notice = "offline";

    ShopSection Section;
    std::vector<IapWrapper> Packs;

    bool operator==(const ShopShelf&) const = default;
};

/// What the list's cells call.
struct ShopActions {
    Callback<const ShopPack&> BuyOnline;
    Callback<const ShopPack&> BuyOffline;
    decltype(ShopOfferCellData::IsOwned) IsOwned;
    Delegate<std::string(const ShopPack&)> ListGoods;
    decltype(ShopSeparatorCellData::OnExplanationClicked) Explain;
};

const ShopPack& GetPack(const IapWrapper& wrapper);

/// The pack's goods as a line of text, each with its icon and, unless it is an outfit, how many there are.
std::string ListGoods(const ShopPack& pack, const CurrencyCatalog& currencies);

/// Leaves out the offers that have no asset, and those priced in anything but hard currency. One without a price sells
/// nothing, and has no list of items.
std::vector<ShopPack> MakeOfflinePacks(const OfflineIapConfiguration& configuration,
                                       std::span<const std::shared_ptr<VtIapPack>> assets);

/// Where both lists have a pack of one id, the store's is taken. What would show nothing is left out, and so is a
/// heading over it.
std::vector<ShopShelf> FillShelves(const ShopLayoutConfiguration& layout, std::span<const ShopPack> storePacks,
                                   std::span<const ShopPack> offlinePacks);

/// The first of the store's smallest packs that are for sale and give at least so much hard currency; null when none
/// does.
const ShopPack* FindPackCovering(std::span<const ShopShelf> shelves, float missing,
                                 const decltype(ShopActions::IsOwned)& isOwned = {});

} // namespace Quenlo::Vantrel
