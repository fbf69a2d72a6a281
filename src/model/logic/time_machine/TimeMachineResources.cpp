/*
 * Works out how far the player's balances go towards the current level's price, and what an offer
 * could add. Nearly everything starts from two lists, the required amounts and the held ones, and
 * both are read afresh on each call. Offers build on these, and the checks for video and hard
 * currency build on the offers. Some methods accept other balances, which lets a caller ask about
 * a state that the player is not in yet.
 */
#include "analytics/TimeMachineEvents.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/logic/CurrencyExchange.h"
#include "model/logic/IContext.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/WholeAmount.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "services/orvane/ads/video/VideoAdManager.h"

namespace Quenlo::Vantrel {
namespace {

constexpr float Percent = 100;
constexpr int64_t NotRequired = -1;
/// Nobody would tap more often, and the backend decides how little an offer fills.
constexpr int MostOffersInARow = 1000;

// The required amount must not be zero; both callers check that first.
float GetShare(int64_t balance, int64_t required) {
    return static_cast<float>(balance) / static_cast<float>(required);
}

// For a need of 200, a threshold of 0.5 and a fill of 0.25: a balance of 90 is below 100 and gets
// nothing, 120 gets 50, and 180 gets only the missing 20. A resource that is not required is
// already met and gets nothing.
int64_t GetOffer(int64_t balance, int64_t required, const TimeMachineOfferConfig& config) {
    const float whole = static_cast<float>(required);
    if (balance >= required || balance < ToWholeAmount(std::floor(config.ResourceFillThreshold * whole)))
        return 0;
    // The early return has ensured that something is missing, so the upper bound is above zero and
    // the clamp is valid.
    return std::clamp<int64_t>(ToWholeAmount(std::ceil(config.ResourceFillAmount * whole)), 0, required - balance);
}

int64_t CountOffered(const ResourceList& offers) {
    return ResourceList::Count - std::ranges::count(offers, 0);
}

} // namespace

ResourceList TimeMachine::GetCurrentLevelRequiredResources() const {
    // Past the end of the list the last configured level sets the price, however high the player's
    // level is.
    const int level = std::clamp(GetCurrentLevelIndex(), 0, GetLevelsDefinedCount() - 1);
    ResourceList required;
    // A level may name fewer amounts than there are resources, and the rest stay at zero; it must
    // not name more, as the copy does not check the array's size.
    std::ranges::copy(context.GetTimeMachineConfig().GetLevels()->at(level).GetRequirements(), required.Values.begin());
    // The lesson's upgrade takes what its box has brought, so that no list of levels or pools can keep a beginner in
    // it.
    const TutorialController& tutorial = context.GetUserContext().GetTutorialController();
    const bool isLesson = tutorial.GetNextTutorialStep() == TutorialStep::TimeMachineUpgraded;
    // Holding 30 of a required 50 lowers the price to 30 for the lesson, so the balances always
    // cover it.
    return isLesson ? required.LimitTo(GetCurrentResources()) : required;
}

ResourceList TimeMachine::GetCurrentResources() const {
    ResourceList balances;
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        balances[resource] = context.GetUserContext().GetCurrencyBalance(resource);
    return balances;
}

ResourceList TimeMachine::GetDisplayedResources() const {
    return GetCurrentResources().LimitTo(GetCurrentLevelRequiredResources());
}

ResourceList TimeMachine::GetResourcesFillRatePercentage() const {
    const ResourceList required = GetCurrentLevelRequiredResources();
    const ResourceList balances = GetCurrentResources();
    ResourceList rates;
    // A need of zero is sorted out before the division. Otherwise 30 of 40 gives 75, and 60 of 40
    // gives 150.
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        rates[resource] = required[resource] == 0
                              ? NotRequired
                              : ToWholeAmount(GetShare(balances[resource], required[resource]) * Percent);
    return rates;
}

bool TimeMachine::CanUpgrade() const {
    // At the last level the answer is no, whatever the player holds.
    return GetCurrentLevelIndex() < LastLevelIndex && GetCurrentResources().Covers(GetCurrentLevelRequiredResources());
}

ResourceList TimeMachine::GetResourcesOfferAmount(const std::optional<ResourceList>& balances) const {
    const ResourceList held = balances ? *balances : GetCurrentResources();
    // The price is the current level's even when the balances are passed in.
    const ResourceList required = GetCurrentLevelRequiredResources();
    const TimeMachineOfferConfig config = context.GetTimeMachineConfig().GetOfferConfig();
    ResourceList offers;
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        offers[resource] = GetOffer(held[resource], required[resource], config);
    return offers;
}

bool TimeMachine::HasOfferAvailable() const {
    const int64_t offered = CountOffered(GetResourcesOfferAmount());
    // Too many resources on offer hide it altogether: with two allowed, three offers give false.
    return GetCurrentLevelIndex() < LastLevelIndex && offered > 0 &&
           offered <= context.GetTimeMachineConfig().GetOfferConfig().MissingResourcesAllowed;
}

bool TimeMachine::CouldUpgradeWithVideo(const ResourceList& balances, const ResourceList& required) const {
    const ResourceList offers = GetResourcesOfferAmount(balances);
    return CountOffered(offers) == 1 && std::ranges::any_of(ResourcesCurrencyTypes, [&](CurrencyType resource) {
               // An offer is capped at what is missing, so it completes the resource only if the
               // configured fill is at least that large.
               return offers[resource] > 0 && balances[resource] + offers[resource] >= required[resource];
           });
}

// Plays out the purchases on its own copies of the balances and the hard currency. Say two rounds
// at 10 each are needed: 20 leaves exactly zero and succeeds, while 10 is used up after the first
// round with the price still uncovered, and fails.
bool TimeMachine::CouldUpgradeWithHardCurrency(ResourceList balances, const ResourceList& required,
                                               int64_t hardCurrency) const {
    const CurrencyExchange& exchange = context.GetUserContext().GetCurrencyExchange();
    for (int round = 0; round < MostOffersInARow; ++round) {
        const ResourceList offers = GetResourcesOfferAmount(balances);
        for (const CurrencyType resource : ResourcesCurrencyTypes)
            hardCurrency -= exchange.ExchangeCurrency(resource, CurrencyType::HardCurrency, offers[resource]);
        balances = balances + offers;
        // Checked before the money test below, since spending the last of the hard currency on the
        // final round is fine.
        if (balances.Covers(required))
            return hardCurrency >= 0;
        // Without any offer the balances would stay the same in every further round.
        if (hardCurrency <= 0 || CountOffered(offers) == 0)
            return false;
    }
    return false;
}

bool TimeMachine::CouldUpgradeWithVideoOrHardCurrency() const {
    if (!HasOfferAvailable())
        return false;
    const ResourceList balances = GetCurrentResources();
    const ResourceList required = GetCurrentLevelRequiredResources();
    const int64_t hardCurrency = context.GetUserContext().GetCurrencyBalance(CurrencyType::HardCurrency);
    const bool hasVideo = offerVideoAdAvailabilityStatus == Orvane::VideoAdAvailabilityStatus::Available;
    // The video is considered only if hard currency does not suffice.
    return CouldUpgradeWithHardCurrency(balances, required, hardCurrency) ||
           (hasVideo && CouldUpgradeWithVideo(balances, required));
}

int64_t TimeMachine::GetAnalyticsProgress(const std::optional<ResourceList>& balances) const {
    const ResourceList held = balances ? *balances : GetCurrentResources();
    const ResourceList required = GetCurrentLevelRequiredResources();
    float shares = 0;
    float requiredCount = 0;
    for (const CurrencyType resource : ResourcesCurrencyTypes) {
        if (required[resource] > 0) {
            // The cap keeps a surplus from hiding a shortage. For 150 of 100 and 25 of 50 the
            // shares are 1 and 0.5, which makes 75; uncapped they would come to 100.
            shares += std::clamp(GetShare(held[resource], required[resource]), 0.f, 1.f);
            ++requiredCount;
        }
    }
    // A level that requires nothing reports 0 and avoids dividing by zero.
    return requiredCount > 0 ? ToWholeAmount(shares / requiredCount * Percent) : 0;
}

void TimeMachine::AddCurrentLevelEvent() const {
    PostEvent(TimeMachineResourcesCurrentLevel{GetCurrentLevelNumber(), GetAnalyticsProgress(),
                                               TimeMachineResourcesCurrentLevelData{GetResourceMeters()}});
}

std::vector<ResourceMeterData> TimeMachine::GetResourceMeters() const {
    const ResourceList displayed = GetDisplayedResources();
    std::vector<ResourceMeterData> meters;
    for (int index = 0; index < ResourceList::Count; ++index)
        meters.push_back({static_cast<ResourceIdEnum>(index), displayed[index]});
    return meters;
}

void TimeMachine::WatchOfferVideo() {
    const auto noteStatus = [this](const Orvane::VideoAdTypeDescriptor<VideoAdPlacementId>& video) {
        // Stored before the event is raised, so that listeners who ask for the status get the new
        // one. The event is raised on every report, even if the status is the same.
        offerVideoAdAvailabilityStatus = video.Availability;
        OnOfferStatusChanged.Raise();
    };
    context.GetServices().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(
        VideoAdPlacementId::TimeMachineOffer, {this, noteStatus});
}

} // namespace Quenlo::Vantrel
