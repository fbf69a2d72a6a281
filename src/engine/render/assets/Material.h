#pragma once

#include "engine/render/assets/Shader.h"
#include "engine/render/assets/Texture.h"

#include <map>

namespace Quenlo::Engine {

/// A shader with values for its properties. Whatever the material leaves unsaid comes from the shader.
/// The keywords SKINNED and TEXTURED need never be enabled: they follow from what is drawn.
class Material : public Asset, public ShaderValues {
    QN_TYPE(Material, Asset);

    static void Describe(FieldTable<Material>& table);

    /// "_Color" and "_Texture".
    static const PropertyId MainColor;
    static const PropertyId MainTexture;

    Material() = default;
    explicit Material(std::shared_ptr<Shader> shader);

    /// An independent material with the same look.
    std::shared_ptr<Material> Copy(std::string name) const;

    /// Throws if the material has none.
    const Shader& GetShader() const;
    /// Whether the shader declares it.
    bool HasProperty(PropertyId id) const;

    /// The scale and offset of a texture "_X" are the xy and zw of the vector "_XTiling".
    Vector2 GetTextureScale(PropertyId texture = MainTexture) const;
    Vector2 GetTextureOffset(PropertyId texture = MainTexture) const;
    void SetTextureScale(Vector2 scale, PropertyId texture = MainTexture);
    void SetTextureOffset(Vector2 offset, PropertyId texture = MainTexture);

    int GetRenderQueue() const;
    void SetRenderQueue(int value) { Queue = value; }
    RenderState GetRenderState() const;
    ShaderVariant GetVariant(bool skinned, bool givenTexture) const;

    std::optional<int> Queue;
    std::optional<BlendMode> Blend;
    std::optional<CullMode> Cull;
    std::optional<bool> DepthWrite;
    std::optional<bool> DepthTest;

    void WhenLoaded() override;

protected:
    Vector4 GetDefault(PropertyId id) const override;

private:
    void CheckNames() const;
    Vector4 GetTiling(PropertyId texture) const;

    std::shared_ptr<Shader> shader;

    /// As content gives them, by name. They become values when the material is loaded.
    std::map<std::string, float> authoredFloats;
    std::map<std::string, Vector4> authoredVectors;
    std::map<std::string, Color> authoredColors;
    std::map<std::string, std::shared_ptr<Texture>> authoredTextures;
};

} // namespace Quenlo::Engine
