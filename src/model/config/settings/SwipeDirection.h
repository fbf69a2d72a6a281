/*
 * None comes last, so a zero-initialised value means Up, not None.
 */
#pragma once

namespace Quenlo::Vantrel {

enum class SwipeDirection { Up, Down, Left, Right, None };

} // namespace Quenlo::Vantrel
