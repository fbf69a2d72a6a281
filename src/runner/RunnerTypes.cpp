/*
 * Registers the runner's types in one call, naming those for paths, the level editor, the cameras
 * and the surrounding world directly, and leaving character views, placeables and screens to
 * functions of their own.
 */
#include "runner/RunnerTypes.h"

#include "runner/characters/views/CharacterViewTypes.h"
#include "runner/game_path/PathCreator.h"
#include "runner/game_path/PathMeshGenerator.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/world/RunnerScreenTypes.h"
#include "runner/world/ambient/SkyDomeView.h"
#include "runner/world/camera/CameraAspectRatioAdjusterComponent.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "runner/world/editor/AudioSwitchEditor.h"
#include "runner/world/editor/LevelEditorGridController.h"
#include "runner/world/generator/EnvironmentPiece.h"

namespace Quenlo::Vantrel::Runner {

void RegisterRunnerTypes() {
    RegisterTypes<PathCreator, PathMeshGenerator, EnvironmentPiece>();
    // This group keeps its own list, as do the placeables and the screens below; a new type of
    // theirs belongs there.
    RegisterCharacterViewTypes();
    RegisterTypes<LevelEditorGridController, GridPlaceableController, PlaceableGridCellSize, AudioSwitchEditor>();
    RegisterTypes<CameraAspectRatioAdjusterComponent, SkyDomeView, WorldCurvatureBehaviour>();
    RegisterTypes<RunnerCameraSelector>();
    RegisterPlaceableTypes();
    RegisterRunnerScreenTypes();
}

} // namespace Quenlo::Vantrel::Runner
