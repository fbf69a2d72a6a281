#pragma once

#include <string>

namespace Quenlo::Engine {

/// What the graphics driver says about itself.
struct GraphicsInfo {
    /// Never starts a driver: while there is none, the texts are empty and the size is the least that any driver has.
    static GraphicsInfo Query();

    std::string DeviceName;
    std::string Version;
    int MaxTextureSize = 2048;
};

} // namespace Quenlo::Engine
