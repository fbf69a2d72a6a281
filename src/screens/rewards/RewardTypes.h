#pragma once

namespace Quenlo::Vantrel {

void RegisterRewardTypes();

} // namespace Quenlo::Vantrel
