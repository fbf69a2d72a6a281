#pragma once

namespace Quenlo::Vantrel {

void RegisterShopTypes();

} // namespace Quenlo::Vantrel
