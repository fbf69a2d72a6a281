#pragma once

namespace Quenlo::Orvane {

/// Registers the services library's assets.
void RegisterOrvaneTypes();

} // namespace Quenlo::Orvane
