#pragma once

#include "core/math/Curve.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Texture;
}

namespace Quenlo::Vantrel {

struct GradientData {
    Quenlo::Gradient Gradient;
    std::string Description;

    static void Describe(FieldTable<GradientData>& table);
};

/// Some gradients, and a texture that has one band for each, from the bottom up.
class GradientMapConfig final : public Engine::Asset {
    QN_TYPE(GradientMapConfig, Asset);

    std::shared_ptr<Engine::Texture> GradientMapTexture;

    int GetGradientCount() const { return static_cast<int>(gradientData.size()); }
    const std::string& GetGradientDescription(int index) const;

    static void Describe(FieldTable<GradientMapConfig>& table);

private:
    std::vector<GradientData> gradientData;
};

/// Chooses the band by which the graphic on its object is recoloured. The object needs a `UiUv1Setter`, and the graphic
/// a material with the map.
class GradientMapComponent final : public Engine::Component {
    QN_TYPE(GradientMapComponent, Component);

    /// Clamped to the gradients that there are.
    void SetGradientIndex(int index);
    int GetMaxRange() const;
    /// The middle of the chosen band.
    float IndexToTextureOffset() const;

    static void Describe(FieldTable<GradientMapComponent>& table);

protected:
    void WhenCreated() override { SetGradientIndex(gradientIndex); }

private:
    std::shared_ptr<GradientMapConfig> gradientMapConfig;
    int gradientIndex = 0;
};

} // namespace Quenlo::Vantrel
