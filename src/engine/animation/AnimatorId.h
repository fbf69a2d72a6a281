#pragma once

#include "core/text/StringHash.h"

#include <string>

namespace Quenlo::Engine {

/// The hashed name of an animator's parameter or state: `constexpr AnimatorId Jump = "Jump";`
struct AnimatorId {
    int32_t Hash = 0;

    constexpr AnimatorId() = default;
    constexpr explicit AnimatorId(int32_t hash) : Hash(hash) {}
    constexpr AnimatorId(std::string_view name) : Hash(StringHash(name)) {}
    constexpr AnimatorId(const char* name) : Hash(StringHash(name)) {}
    AnimatorId(const std::string& name) : Hash(StringHash(name)) {}

    bool operator==(const AnimatorId&) const = default;
};

} // namespace Quenlo::Engine
