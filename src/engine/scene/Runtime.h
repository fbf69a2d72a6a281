#pragma once

#include "core/events/Event.h"

namespace Quenlo::Engine {

/// The steps of a frame, in order. Those marked "game only" are skipped while the application is paused; the others
/// still run, for the overlay scene alone, which an `ActiveList` sees to.
enum class FramePhase {
    Begin,       ///< input is latched
    Messages,    ///< game only: native messages, then main-thread posts
    Triggers,    ///< game only
    Input,       ///< UI events
    Update,      ///< components
    Tasks,       ///< game only: waiting tasks; loads and requests complete
    Animators,   ///< state machines and poses
    Directors,   ///< evaluation, markers, stopped events
    LateUpdate,  ///< components
    Cameras,     ///< the camera rig
    Effects,     ///< particles, trails, sound and video
    Layout,      ///< UI rectangles and meshes
    Drawing,     ///< absent handlers mean nothing is drawn
    Destruction, ///< objects are destroyed, and all memory kept for the frame is released
    Commit,      ///< storage; also comes after each pause, resume and focus notice
};

/// Where an engine system takes its turn, ahead of the loop's own work in that phase. A system is a `ProcessWide`
/// object that subscribes in its constructor, so it costs nothing until something uses it.
Event<>& OnPhase(FramePhase phase);

/// The engine's life, from the first object to an orderly end. One exists at a time: the window's main loop, a
/// playtest script or a test owns it and calls `Step`.
class Runtime {
public:
    Runtime();
    Runtime(const Runtime&) = delete;
    Runtime& operator=(const Runtime&) = delete;
    /// Closes the application, stops the workers, destroys the scenes, then everything process-wide.
    ~Runtime();

    /// Delivers the waiting application notices, then runs one frame.
    void Step(float realSeconds);

    /// Announces the end and pauses the application, which saves everything. No frame may follow. It needs no window.
    void Close();

private:
    bool isClosed = false;
};

} // namespace Quenlo::Engine
