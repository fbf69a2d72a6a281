/*
 * Declares the one function that registers the runner's types.
 */
#pragma once

namespace Quenlo::Vantrel::Runner {

void RegisterRunnerTypes();

} // namespace Quenlo::Vantrel::Runner
