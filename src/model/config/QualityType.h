/*
 * Ranks quality in three steps, from `Low` to `High`.
 */
#pragma once

namespace Quenlo::Vantrel {

enum class QualityType { Low, Mid, High };

} // namespace Quenlo::Vantrel
