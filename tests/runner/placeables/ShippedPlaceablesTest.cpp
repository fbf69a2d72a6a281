/*
 * Checks the shipped content for placeable kinds that nobody uses. It starts from the view types
 * the controller factory knows, strikes out each one found in the high-quality assets of an era,
 * and reports whatever is left, one failure per kind.
 */
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "runner/placeables/PlaceableControllerFactory.h"
#include "support/CookedAssets.h"
#include "support/PlayerModelTest.h"

#include <set>

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;

using ShippedPlaceablesTest = PlayerModelTest;

// An era's quality catalog lists exactly what its layouts place, its pieces, and what code spawns in it.
TEST_F(ShippedPlaceablesTest, EveryKindWithAControllerIsUsedBySomeEra) {
    const auto kinds = PlaceableControllerFactory::GetViewTypes();
    ASSERT_FALSE(kinds.empty());
    std::set<std::type_index> unused(kinds.begin(), kinds.end());

    const auto eras = LoadCooked<EraCatalog>("catalogs/eras/catalog");
    for (const auto& era : eras->GetAllEntries()) {
        for (const AssetsQualityElement& element : era->QualityCatalog->GetElements()) {
            const auto root = LoadCooked<SceneObject>(element.For(QualityType::High).GetPath());
            // Inactive children count as used too. The type is taken from the object itself, so a
            // view held as a plain Placeable strikes out its actual kind.
            for (const Ref<Placeable>& view : root->GetComponentsInChildren<Placeable>(Include::Inactive))
                unused.erase(typeid(*view));
        }
    }
    for (const std::type_index& kind : unused)
        ADD_FAILURE() << "no era uses " << kind.name();
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
