/*
 * Enters Name into the field table under the key "name".
 */
#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

void Asset::Describe(FieldTable<Asset>& table) {
    table.Field("name", &Asset::Name);
}

} // namespace Quenlo::Engine
