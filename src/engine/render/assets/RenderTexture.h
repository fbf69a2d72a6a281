#pragma once

#include "engine/render/assets/Texture.h"
#include "engine/render/gl/RenderTarget.h"

namespace Quenlo::Engine {

/// A texture that a camera draws into. It is clear until then, and keeps the size it was first drawn at.
class RenderTexture : public Texture {
    QN_TYPE(RenderTexture, Texture);

    RenderTarget& GetTarget() { return target; }

private:
    RenderTarget target;
};

} // namespace Quenlo::Engine
