#pragma once

#include <cstdint>
#include <string>

namespace Quenlo::Orvane {

/// A kind of money, as the game's catalog defines it.
class ICurrency {
public:
    virtual ~ICurrency() = default;

    /// What saved data and the backend call it, such as "gold-bars".
    virtual std::string GetId() const = 0;
    virtual int64_t GetInitialBalance() const = 0;
};

} // namespace Quenlo::Orvane
