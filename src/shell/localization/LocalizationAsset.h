#pragma once

#include "engine/assets/Asset.h"

#include <string>
#include <vector>

namespace Quenlo {

/// The table of keys, or one language's texts in the same order. An empty text is untranslated.
class LocalizationAsset : public Engine::Asset {
    QN_TYPE(LocalizationAsset, Asset);

    std::vector<std::string> Values;

    static void Describe(FieldTable<LocalizationAsset>& table) { table.Field("values", &LocalizationAsset::Values); }
};

} // namespace Quenlo
