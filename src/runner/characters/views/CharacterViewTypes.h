/*
 * Declares the single call that registers the character view types.
 */
#pragma once

namespace Quenlo::Vantrel::Runner {

void RegisterCharacterViewTypes();

} // namespace Quenlo::Vantrel::Runner
