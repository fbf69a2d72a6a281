#pragma once

namespace Quenlo::Vantrel {

void RegisterLootBoxTypes();

} // namespace Quenlo::Vantrel
