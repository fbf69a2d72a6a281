/*
 * Registers the asset and component types of rendering in a single call. The renderers listed are
 * the concrete ones; their base Renderer has pure virtual methods and is not among them.
 */
#include "engine/render/RenderTypes.h"

#include "engine/render/Camera.h"
#include "engine/render/CrowdedScene.h"
#include "engine/render/Light.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/assets/ShaderVariantCollection.h"

namespace Quenlo::Engine {

void RegisterRenderTypes() {
    RegisterTypes<Mesh, Texture, RenderTexture, Sprite, Shader, Material, ShaderVariantCollection>();
    RegisterTypes<Camera, CrowdedScene, Light, MeshRenderer, SkinnedMeshRenderer, SpriteRenderer>();
}

} // namespace Quenlo::Engine
