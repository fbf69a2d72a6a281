#pragma once

#include <string>

namespace Quenlo::Orvane {

/// Names the person across devices, so that the backend can offer a game that was saved on another.
class IPlayerIdProvider {
public:
    virtual ~IPlayerIdProvider() = default;

    /// Blank while nobody is signed in.
    virtual std::string GetUniquePlayerId() const = 0;
};

} // namespace Quenlo::Orvane
