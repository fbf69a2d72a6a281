#pragma once

#include "core/random/Random.h"

#include <algorithm>
#include <limits>
#include <vector>

namespace Quenlo::Vantrel {

/// Entries to draw from by weight. A roll that lands on a border goes to the earlier entry, so the first has one
/// chance more than its weight and the last one fewer; the weights in the game's lists are tuned to that.
template <class Entry>
class WeightedPool {
public:
    void Add(Entry entry, int weight) {
        entries.push_back(std::move(entry));
        weights.push_back(weight);
        sum += weight;
    }

    const std::vector<Entry>& GetEntries() const { return entries; }
    int64_t GetWeightSum() const { return sum; }

    /// Null when the pool is empty. A single entry costs no random draw; below a sum of 0 all are equally likely.
    const Entry* Draw(Random& random = Random::Shared()) const {
        if (entries.size() <= 1)
            return entries.empty() ? nullptr : &entries.front();
        if (sum < 0)
            return &entries[random.Next(static_cast<int>(entries.size()))];
        return &Pick(random.Next(CountRolls()));
    }

    /// How likely a draw is to give each entry; together 1.
    std::vector<double> GetChances() const {
        if (sum < 0)
            return std::vector(entries.size(), 1.0 / static_cast<double>(entries.size()));
        const int64_t rolls = std::max<int64_t>(CountRolls(), 1);
        std::vector<double> chances;
        int64_t border = 0;
        int64_t taken = 0;
        for (const int weight : weights) {
            border += weight;
            const bool isLast = chances.size() + 1 == entries.size();
            const int64_t end = isLast ? rolls : std::clamp(border + 1, taken, rolls);
            chances.push_back(static_cast<double>(end - taken) / static_cast<double>(rolls));
            taken = end;
        }
        return chances;
    }

    /// The entry that a roll from 0 up to the sum stands for. The pool must not be empty.
    const Entry& Pick(int64_t roll) const {
        size_t index = 0;
        while (index + 1 < entries.size() && roll > weights[index])
            roll -= weights[index++];
        return entries.at(index);
    }

private:
    int CountRolls() const { return static_cast<int>(std::min<int64_t>(sum, std::numeric_limits<int>::max())); }

    std::vector<Entry> entries;
    std::vector<int> weights;
    int64_t sum = 0;
};

} // namespace Quenlo::Vantrel
