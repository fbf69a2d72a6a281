/*
 * Names the status effects by which the remaining debug times are keyed.
 */
#pragma once

namespace Quenlo::Vantrel::Runner {

enum class StatusEffectType { None, Dizzy, Magnet, Shield, Jetpack, SpeedBoost };

} // namespace Quenlo::Vantrel::Runner
