/*
 * Holds one amount for each time machine resource and does the sums on whole sets of them:
 * comparing, adding and capping. Prices, balances and offers can all take this shape, with unset
 * amounts at zero.
 */
#pragma once

#include "model/config/CurrencyKinds.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace Quenlo::Vantrel {

/// What the time machine runs on, in the order of its vials.
inline constexpr std::array<CurrencyType, TimeMachineResourceCount> ResourcesCurrencyTypes{
    CurrencyType::TimeMachineResource1, CurrencyType::TimeMachineResource2, CurrencyType::TimeMachineResource3,
    CurrencyType::TimeMachineResource4, CurrencyType::TimeMachineResource5, CurrencyType::TimeMachineResource6};

/// One number for each resource, by its position or its currency. Anything else throws `std::out_of_range`.
struct ResourceList {
    static constexpr int Count = TimeMachineResourceCount;

    std::array<int64_t, Count> Values{};

    // The distance from the first resource, so the six enumerators must be consecutive and in the
    // array's order. A currency below the first gives a negative index, which turns into a huge
    // one in `at` and throws.
    static constexpr int GetIndex(CurrencyType resource) {
        return static_cast<int>(resource) - static_cast<int>(ResourcesCurrencyTypes.front());
    }
    static constexpr CurrencyType GetCurrencyType(int index) { return ResourcesCurrencyTypes.at(index); }

    int64_t& operator[](int index) { return Values.at(index); }
    int64_t operator[](int index) const { return Values.at(index); }
    int64_t& operator[](CurrencyType resource) { return Values.at(GetIndex(resource)); }
    int64_t operator[](CurrencyType resource) const { return Values.at(GetIndex(resource)); }
    auto begin() const { return Values.begin(); }
    auto end() const { return Values.end(); }

    // An equal amount is enough, and a surplus of one resource never makes up for a lack of
    // another.
    bool Covers(const ResourceList& required) const {
        for (int index = 0; index < Count; ++index)
            if (Values[index] < required[index])
                return false;
        return true;
    }

    // The argument is taken by value and doubles as the result, so neither operand changes.
    ResourceList operator+(ResourceList other) const {
        for (int index = 0; index < Count; ++index)
            other[index] += Values[index];
        return other;
    }

    /// The lesser of the two, for each resource.
    ResourceList LimitTo(ResourceList other) const {
        // Balances of 30 and 80 against limits of 50 and 50 give 30 and 50.
        for (int index = 0; index < Count; ++index)
            other[index] = std::min(other[index], Values[index]);
        return other;
    }

    bool operator==(const ResourceList&) const = default;
};

} // namespace Quenlo::Vantrel
