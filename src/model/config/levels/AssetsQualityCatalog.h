#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "model/config/QualityType.h"
#include "model/config/levels/AssetId.h"

#include <unordered_map>

namespace Quenlo::Vantrel {

/// One template of an era, in each quality.
struct AssetsQualityElement {
    AssetId Id;
    /// By `QualityType`.
    std::array<Engine::AssetReference, 3> Assets;

    const Engine::AssetReference& For(QualityType quality) const { return Assets.at(static_cast<size_t>(quality)); }

    static void Describe(FieldTable<AssetsQualityElement>& table);
};

/// Everything that a run in one era may have to show.
class AssetsQualityCatalog final : public Engine::Asset {
    QN_TYPE(AssetsQualityCatalog, Engine::Asset);

    const std::vector<AssetsQualityElement>& GetElements() const { return elements; }

    /// Null when there is none. Of elements with one key, the last is found.
    const AssetsQualityElement* FindById(AssetId id) const;
    /// By the GUID of the element's `High` variant.
    const AssetsQualityElement* FindByGuid(const std::string& guid) const;
    bool DoesIdExist(AssetId id) const { return FindById(id) != nullptr; }

    void WhenLoaded() override;

    static void Describe(FieldTable<AssetsQualityCatalog>& table);

private:
    std::vector<AssetsQualityElement> elements;
    std::unordered_map<std::string, const AssetsQualityElement*> qualityElementsByGuid;
    std::unordered_map<int, const AssetsQualityElement*> qualityElementsById;
};

} // namespace Quenlo::Vantrel
