/*
 * Asks the driver for its name, version and largest texture size, but only with a current context,
 * as OpenGL cannot answer without one.
 */
#include "engine/render/GraphicsInfo.h"

#include "engine/platform/GraphicsContext.h"

#include <GLES3/gl3.h>

namespace Quenlo::Engine {

GraphicsInfo GraphicsInfo::Query() {
    GraphicsInfo info;
    if (GraphicsContext::GetCurrentId() != 0) {
        info.DeviceName = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        info.Version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
        glGetIntegerv(GL_MAX_TEXTURE_SIZE, &info.MaxTextureSize);
    }
    return info;
}

} // namespace Quenlo::Engine
