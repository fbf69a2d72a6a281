#include "runner/RunnerTypes.h"

#include "runner/game_path/PathCreator.h"
#include "runner/game_path/PathMeshGenerator.h"

namespace Quenlo::Vantrel::Runner {

void RegisterRunnerTypes() {
    RegisterTypes<PathCreator, PathMeshGenerator>();
}

} // namespace Quenlo::Vantrel::Runner
