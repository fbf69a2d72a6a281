#pragma once

#include "core/math/Color.h"

#include <memory>

namespace Quenlo::Engine {

class Material;

/// Lines that code draws into the world to show a developer what it is doing, such as a ray or a path.
namespace DebugLines {

/// Shows the lines through the main camera, with a material that uses vertex colours. Null hides them, as at launch.
void ShowWith(std::shared_ptr<Material> material);

/// Lasts until the next frame begins. Does nothing while the lines are hidden.
void Draw(const Vector3& from, const Vector3& to, const Color& color = Color::White);

} // namespace DebugLines
} // namespace Quenlo::Engine
