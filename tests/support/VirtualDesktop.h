#pragma once

#include "core/math/Vectors.h"

#include <sys/types.h>

#include <string>

namespace Quenlo {

/// An X server of the test's own (Xvfb), on which windows open from now on. It ends with this object or the process.
class VirtualDesktop {
public:
    /// Throws `IOException` when the server cannot be started.
    explicit VirtualDesktop(bool hasGlx = true);
    VirtualDesktop(const VirtualDesktop&) = delete;
    VirtualDesktop& operator=(const VirtualDesktop&) = delete;
    ~VirtualDesktop();

    /// Moves the desktop's pointer to a pixel of the window, counted from its top left, and clicks.
    void Click(const std::string& windowTitle, glm::ivec2 pixel) const;

private:
    pid_t server = 0;
};

} // namespace Quenlo
