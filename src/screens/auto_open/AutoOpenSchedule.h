#pragma once

#include "screen_base/AutoOpenStatesSolver.h"

namespace Quenlo {
class ScreenMachine;
}

namespace Quenlo::Vantrel {

class Context;

/// The rules by which screens open of their own accord, most urgent first.
std::vector<AutoOpen> MakeAutoOpenSchedule(Context& context, ScreenMachine& screenMachine);

} // namespace Quenlo::Vantrel
