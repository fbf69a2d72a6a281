/*
 * Describes the offer to fill up one resource, and pays it out for hard currency or for a video.
 * `GetOfferInfo` makes a snapshot that the caller passes back to `TryBuyOffer` or `AddOffer`.
 * These use its resource, amount and cost as they stand, because asking again could pick another
 * resource. Balances change through the player, and the time machine adds its level event after
 * that.
 */
#include "model/logic/screen_models/TimeMachineStateModel.h"

#include "analytics/GcEvents.h"
#include "core/random/Random.h"
#include "model/logic/CurrencyExchange.h"
#include "model/logic/UserContext.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/pendra/AppPlugin.h"

namespace Quenlo::Vantrel {
namespace {

/// There must be an offer for one at least.
CurrencyType PickFullestOffered(const ResourceList& offers, const ResourceList& fillRates) {
    std::vector<CurrencyType> candidates;
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        if (offers[resource] > 0)
            candidates.push_back(resource);
    const auto getRate = [&](CurrencyType resource) { return fillRates[resource]; };
    // Only resources with an offer compete, so a fuller one without an offer is passed over. With
    // rates of 40, 70 and 70 the highest is 70, the first is erased, and chance picks one of the
    // other two.
    const int64_t highest = getRate(std::ranges::max(candidates, {}, getRate));
    std::erase_if(candidates, [&](CurrencyType resource) { return getRate(resource) < highest; });
    return candidates[Random::Shared().Next(static_cast<int>(candidates.size()))];
}

} // namespace

TimeMachineStateModel::TimeMachineStateModel(const Ref<UserContext>& player)
    : player(player), machine(player->GetTimeMachine()) {}

int64_t TimeMachineStateModel::GetUserHardCurrencyAmount() const {
    return player->GetCurrencyBalance(CurrencyType::HardCurrency);
}

TimeMachineStateModel::OfferInfo TimeMachineStateModel::GetOfferInfo() const {
    // `PickFullestOffered` needs at least one candidate, so this check must come first. The
    // default result is marked as not available, and both ways of paying out turn it down.
    if (!machine->HasOfferAvailable())
        return {};
    const ResourceList offers = machine->GetResourcesOfferAmount();
    const CurrencyType resource = PickFullestOffered(offers, machine->GetResourcesFillRatePercentage());
    // A video that is ready still does not count while the network is away.
    const bool hasVideo = GetOfferVideoAdAvailabilityStatus() == Orvane::VideoAdAvailabilityStatus::Available;
    return {.Available = true,
            .Currency = resource,
            .ResourceIndex = ResourceList::GetIndex(resource),
            .Amount = offers[resource],
            .HardCurrencyCost =
                player->GetCurrencyExchange().ExchangeCurrency(resource, CurrencyType::HardCurrency, offers[resource]),
            .HasVideoAd = hasVideo && Pendra::AppPlugin::IsNetworkAvailable()};
}

bool TimeMachineStateModel::TryBuyOffer(const OfferInfo& offer) {
    // A balance equal to the cost is enough.
    if (!offer.Available || GetUserHardCurrencyAmount() < offer.HardCurrencyCost)
        return false;
    // Worked out before any balance changes, since `GetFillDataAfter` adds the amount itself: 30
    // held and 20 offered should be reported as 50, not 70. Both events below carry this same
    // state.
    const ResourceFillData fill = GetFillDataAfter(offer);
    player->TakeCurrency(CurrencyType::HardCurrency, offer.HardCurrencyCost, GcConversionSpendHcIntoResources{fill});
    player->GotCurrency(offer.Currency, offer.Amount, GcConversionEarnResourcesFromHc{fill});
    machine->AddCurrentLevelEvent();
    return true;
}

bool TimeMachineStateModel::AddOffer(const OfferInfo& offer) {
    if (!offer.Available)
        return false;
    // The fill data is an argument, so it is computed before the credit takes place, as in
    // `TryBuyOffer`.
    player->GotCurrency(offer.Currency, offer.Amount, GcResourcesOffer{GetFillDataAfter(offer)});
    machine->AddCurrentLevelEvent();
    return true;
}

ResourceFillData TimeMachineStateModel::GetFillDataAfter(const OfferInfo& offer) const {
    // A local copy, so the sum serves the analytics alone and credits nothing.
    ResourceList balances = machine->GetCurrentResources();
    balances[offer.Currency] += offer.Amount;
    return {machine->GetCurrentLevelNumber(), machine->GetAnalyticsProgress(balances)};
}

} // namespace Quenlo::Vantrel
