#pragma once

#include <string>

namespace Quenlo::Host {
enum class OddsTopic;
}

namespace Quenlo::Vantrel {

class UserContext;

/// What boxes and the wheel give and how often, from the pools that they draw from at this moment.
std::string DescribeOdds(const UserContext& player, Host::OddsTopic topic);

} // namespace Quenlo::Vantrel
