/*
 * Turns a gradient's index into a coordinate on the gradient map and hands it to the UiUv1Setter
 * on the same object. GradientMapConfig supplies the number of bands, which sets both the limit
 * for the index and the width of a band.
 */
#include "toolkit/widgets/graphics/GradientMapComponent.h"

#include "engine/render/assets/Texture.h"
#include "toolkit/widgets/graphics/MeshEffects.h"

namespace Quenlo::Vantrel {

void GradientData::Describe(FieldTable<GradientData>& table) {
    table.Field("gradient", &GradientData::Gradient);
    table.Field("description", &GradientData::Description);
}

void GradientMapConfig::Describe(FieldTable<GradientMapConfig>& table) {
    table.Field("gradientMapTexture", &GradientMapConfig::GradientMapTexture).Required();
    table.Field("gradientData", &GradientMapConfig::gradientData).Required();
}

const std::string& GradientMapConfig::GetGradientDescription(int index) const {
    // Rejects a bad index, whereas SetGradientIndex clamps it.
    if (index < 0 || index >= GetGradientCount())
        throw ArgumentOutOfRangeException("index");
    return gradientData[index].Description;
}

void GradientMapComponent::Describe(FieldTable<GradientMapComponent>& table) {
    table.Field("gradientMapConfig", &GradientMapComponent::gradientMapConfig);
    table.Field("gradientIndex", &GradientMapComponent::gradientIndex);
    table.Method("SetGradientIndex", &GradientMapComponent::SetGradientIndex);
}

int GradientMapComponent::GetMaxRange() const {
    // Never below 0, even with no config or an empty one. That keeps the clamp's bounds in order
    // and the divisor in IndexToTextureOffset at 1 or more.
    return gradientMapConfig ? std::max(gradientMapConfig->GetGradientCount() - 1, 0) : 0;
}

float GradientMapComponent::IndexToTextureOffset() const {
    // The half step aims at the band's middle, away from its neighbours: index 2 of 4 gradients
    // gives 2.5 / 4 = 0.625.
    return (static_cast<float>(gradientIndex) + 0.5f) / static_cast<float>(GetMaxRange() + 1);
}

void GradientMapComponent::SetGradientIndex(int index) {
    // Stored before the offset is computed, because IndexToTextureOffset reads the field. With 4
    // gradients, 9 becomes 3.
    gradientIndex = std::clamp(index, 0, GetMaxRange());
    GetOwner().GetComponent<UiUv1Setter>()->SetUv({IndexToTextureOffset(), 0});
}

} // namespace Quenlo::Vantrel
