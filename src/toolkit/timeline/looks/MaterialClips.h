#pragma once

#include "engine/timeline/SceneReference.h"
#include "engine/timeline/tracks/ActionTrack.h"

namespace Quenlo::Engine {
class Material;
}

namespace Quenlo::Timeline {

/// Draws a renderer once more, with an outline or a flash, while playback is inside the clip.
class MaterialAppendAsset final : public Engine::ActionClip {
    QN_TYPE(MaterialAppendAsset, Engine::ActionClip);

    Engine::SceneReference Target{"renderer"};
    /// A key among the director's assets.
    std::string MaterialToAppend = "material";

    void WhenEntered(Engine::Director& director) override;
    void WhenLeft(float progress) override;

    static void Describe(FieldTable<MaterialAppendAsset>& table);

protected:
    void WhenCopiedFor(const Engine::Director& director) override;

private:
    std::shared_ptr<Engine::Material> material;
};

/// Swaps a renderer's first material while playback is inside the clip.
class ChangeMaterialAsset final : public Engine::ActionClip {
    QN_TYPE(ChangeMaterialAsset, Engine::ActionClip);

    Engine::SceneReference Target{"target"};
    /// A key among the director's assets.
    std::string NewMaterial = "newMaterial";

    void WhenEntered(Engine::Director& director) override;
    void WhenLeft(float progress) override;

    static void Describe(FieldTable<ChangeMaterialAsset>& table);

protected:
    void WhenCopiedFor(const Engine::Director& director) override;

private:
    std::shared_ptr<Engine::Material> material;
    std::shared_ptr<Engine::Material> originalMaterial;
};

} // namespace Quenlo::Timeline
