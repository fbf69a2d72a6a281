#pragma once

#include "model/config/levels/Placeable.h"

#include <memory>

namespace Quenlo::Engine {
class Material;
class MeshRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {
struct DomeColorSettings;
}

namespace Quenlo::Vantrel::Runner {

/// An era's sky, in two halves. It colours their shared materials, and can do so once it has been spawned.
class SkyDomeView final : public Spawnable {
    QN_TYPE(SkyDomeView, Spawnable);

    void OnSpawn() override;

    void SetSkySettings(const DomeColorSettings& settings);
    void SetGroundSettings(const DomeColorSettings& settings);
    void SetSkyIntensity(float intensity);

    static void Describe(FieldTable<SkyDomeView>& table);

private:
    Ref<Engine::MeshRenderer> skyRenderer;
    Ref<Engine::MeshRenderer> groundRenderer;
    std::shared_ptr<Engine::Material> skyMaterial;
    std::shared_ptr<Engine::Material> groundMaterial;
};

} // namespace Quenlo::Vantrel::Runner
