#pragma once

namespace Quenlo::Engine {

class Runtime;
class Window;

/// Runs and shows frames in real time, no faster than the target frame rate, until the application is asked to quit.
void RunMainLoop(Runtime& runtime, Window& window);

} // namespace Quenlo::Engine
