/*
 * Finds an era's templates by the hash of their name or by GUID. WhenLoaded fills both maps with
 * pointers into the element list, so it must run before a lookup, and the list must not grow or
 * move afterwards.
 */
#include "model/config/levels/AssetsQualityCatalog.h"

namespace Quenlo::Vantrel {

void AssetsQualityElement::Describe(FieldTable<AssetsQualityElement>& table) {
    table.Field("id", &AssetsQualityElement::Id);
    table.Field("assets", &AssetsQualityElement::Assets).Required();
}

const AssetsQualityElement* AssetsQualityCatalog::FindById(AssetId id) const {
    const auto found = qualityElementsById.find(id.Hash);
    return found == qualityElementsById.end() ? nullptr : found->second;
}

const AssetsQualityElement* AssetsQualityCatalog::FindByGuid(const std::string& guid) const {
    const auto found = qualityElementsByGuid.find(guid);
    return found == qualityElementsByGuid.end() ? nullptr : found->second;
}

void AssetsQualityCatalog::WhenLoaded() {
    // The loop needs the reference: with a copy, the stored addresses would dangle after each
    // pass.
    for (const AssetsQualityElement& element : elements) {
        qualityElementsByGuid[element.For(QualityType::High).RuntimeKey()] = &element;
        qualityElementsById[element.Id.Hash] = &element;
    }
}

void AssetsQualityCatalog::Describe(FieldTable<AssetsQualityCatalog>& table) {
    table.Field("elements", &AssetsQualityCatalog::elements);
}

} // namespace Quenlo::Vantrel
