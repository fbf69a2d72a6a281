/*
 * Keeps the owed rewards in one vector and mirrors it as JSON in the preferences. The constructor
 * reads the stored text back with nothing counted as taken; adding and settling change the vector
 * and store it whole, while taking only moves the border between taken and waiting, which is not
 * stored. The first `takenCount` elements are the taken ones, so whatever inserts or erases among
 * them must move the count too.
 */
#include "model/logic/rewards/RewardQueue.h"

#include "core/containers/IsListed.h"
#include "core/json/Json.h"
#include "core/log/Log.h"
#include "services/orvane/preferences/IPreferences.h"

#include <algorithm>
#include <limits>
#include <span>

namespace Quenlo::Vantrel {

RewardQueue::RewardQueue(Ref<Orvane::IPreferences> preferences) : preferences(preferences) {
    const std::string stored = preferences->GetString(StoreKey, "[]");
    try {
        owed = FromJson<std::vector<Reward>>(stored);
        // The other methods dereference the elements unchecked, so no null may stay in the list.
        std::erase(owed, nullptr);
    } catch (const JsonException& error) {
        Log::Warning("The stored rewards cannot be read, and are set aside: {}", error.what());
        // The next `Store` overwrites `StoreKey`, so the text is copied to a key of its own first.
        preferences->Set(UnreadableKey, stored);
    }
    // No reward is made with more, and adding more to a balance could overflow.
    using Limits = std::numeric_limits<int>;
    for (const Reward& reward : owed)
        for (auto& [currency, amount] : reward->Currencies)
            amount = std::clamp<int64_t>(amount, Limits::min(), Limits::max());
}

void RewardQueue::Add(Reward reward) {
    if (!reward)
        throw ArgumentNullException("reward");
    owed.push_back(std::move(reward));
    Store();
}

void RewardQueue::AddAsTaken(Reward reward) {
    if (!reward)
        throw ArgumentNullException("reward");
    // Inserts at the border and moves it: with two of five taken, the reward lands at index 2 and
    // the count becomes 3, so `Peek` still gives the same reward as before.
    owed.insert(owed.begin() + static_cast<std::ptrdiff_t>(takenCount++), std::move(reward));
    Store();
}

bool RewardQueue::HoldsSkin(const std::string& skinId) const {
    return std::ranges::any_of(owed, [&](const Reward& reward) { return IsListed(reward->Skins, skinId); });
}

int64_t RewardQueue::CountWaiting(CurrencyType currency) const {
    int64_t amount = 0;
    for (const Reward& reward : std::span(owed).subspan(takenCount))
        if (const int64_t* part = reward->Currencies.Find(currency))
            amount += *part;
    return amount;
}

RewardQueue::Reward RewardQueue::Peek() const {
    return takenCount < owed.size() ? owed[takenCount] : nullptr;
}

RewardQueue::Reward RewardQueue::Take() {
    if (!Peek())
        throw InvalidOperationException("No reward is waiting");
    return owed[takenCount++];
}

void RewardQueue::Settle(const RewardContent& reward) {
    // Matches by address, not by content, so two equal rewards stay apart.
    const auto found = std::ranges::find(owed, &reward, &Reward::get);
    if (found == owed.end())
        return;
    // Erasing in front of the border shifts the waiting rewards down by one. If the count did not
    // follow, `Peek` would skip one of them.
    if (std::cmp_less(found - owed.begin(), takenCount))
        --takenCount;
    owed.erase(found);
    Store();
}

void RewardQueue::Store() const {
    preferences->Set(StoreKey, ToJson(owed));
    preferences->Save();
}

} // namespace Quenlo::Vantrel
