#pragma once

#include "core/events/Delegate.h"
#include "services/orvane/purchases/PurchasePack.h"
#include "toolkit/widgets/ScrollerCellData.h"

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

class VtIapPack;

using ShopPack = Orvane::PurchasePack<VtIapPack>;

/// The values of `ScrollerType` in the shop.
enum class ShopCellScrollerTypes { Offer, Row, Separator, NoInternet, RestorePurchases };

enum class ShopCellRowTypes { TripleCurrencyOffer, DoubleOffer, SpecialOffer, NoInternet, SingleOffer };

struct ShopOfferCellData : ScrollerCellData {
    Callback<const ShopPack&> OfferClicked;
    ShopPack IapPack;
    bool IsForGems = false;
    /// Whether it has something that can be had only once, and the player has it.
    Delegate<bool(const ShopPack&)> IsOwned;
    /// All that it holds, with icons.
    std::string Goods;
};

struct ShopOfferRowCellData : ScrollerCellData {
    ShopCellRowTypes ShopCellRowType = ShopCellRowTypes::TripleCurrencyOffer;
    std::vector<ShopOfferCellData> ShopOfferData;
    /// The view of each offer, which the shop owns.
    std::vector<Ref<Engine::SceneObject>> SubViews;
    /// What a row without offers says.
    std::string LocalizationKey;
};

/// The heading of a section, with a pop-up that explains it.
struct ShopSeparatorCellData : ScrollerCellData {
    std::string LocalizationKey;
    std::string PopupTitleKey;
    std::string PopupContentKey;
    /// Takes the two keys and the arguments.
    Callback<const std::string&, const std::string&, const std::vector<std::string>&> OnExplanationClicked;
    bool FlipView = false;
    std::vector<std::string> Arguments;
};

/// A pack on display: the store's or the game's own, never both.
struct IapWrapper {
    std::optional<ShopPack> OnlineIap;
    std::optional<ShopPack> OfflineIap;
    /// The template of its cell, once loaded.
    Ref<Engine::SceneObject> View;

    bool operator==(const IapWrapper&) const = default;
};

} // namespace Quenlo::Vantrel
