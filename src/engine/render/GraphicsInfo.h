#pragma once

#include <string>

namespace Quenlo::Engine {

/// What the graphics driver says about itself.
struct GraphicsInfo {
    // These follow from how the engine draws, whatever the driver.
    static constexpr const char* Api = "OpenGL ES 3.0";
    /// Ten times the version of the shading language.
    static constexpr int ShaderLevel = 30;
    static constexpr bool SupportsInstancing = true;
    static constexpr bool HasOwnThread = false;
    /// The API has no way to ask.
    static constexpr int MemoryMegabytes = 0;

    /// Never starts a driver: while there is none, the texts are empty and the size is the least that any driver has.
    static GraphicsInfo Query();

    std::string DeviceName;
    std::string Version;
    int MaxTextureSize = 2048;
};

} // namespace Quenlo::Engine
