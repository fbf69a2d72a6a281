#pragma once

#include "engine/assets/AssetReference.h"
#include "engine/scene/Component.h"

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Engine {
class Font;
class FontMaterial;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// A text style's font for each language. Of those that it loads itself, it keeps only one language's at a time.
class TrackedProperties final : public Engine::Component {
    QN_TYPE(TrackedProperties, Component);

    /// Either both assets are given, or both references.
    struct LocalizedAsset {
        std::string LanguageCode;
        std::shared_ptr<Engine::FontMaterial> Material;
        Engine::AssetReference MaterialReference;
        std::shared_ptr<Engine::Font> Font;
        Engine::AssetReference FontReference;

        static void Describe(FieldTable<LocalizedAsset>& table);
    };

    /// The current language's entry, or else the first, loaded. Throws ArgumentOutOfRangeException when there is none.
    const LocalizedAsset& GetLocalizedAssets();
    const std::vector<LocalizedAsset>& GetAllLocalizedAssets() const { return localizedAssets; }
    void UnloadFontAssets();

    static void Describe(FieldTable<TrackedProperties>& table);

protected:
    void WhenDestroyed() override { UnloadFontAssets(); }

private:
    void Load(LocalizedAsset& entry);

    std::vector<LocalizedAsset> localizedAssets;
    std::shared_ptr<AssetLoader> assetLoader;
    LocalizedAsset* loadedEntry = nullptr;
};

} // namespace Quenlo::Vantrel
