#pragma once

namespace Quenlo::Engine {

class Camera;
class DrawList;

/// Starts the list afresh with what the camera has in view. It needs no graphics driver.
void CollectScene(const Camera& camera, DrawList& list);

} // namespace Quenlo::Engine
