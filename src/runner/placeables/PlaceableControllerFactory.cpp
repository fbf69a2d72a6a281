/*
 * Maps a view's runtime type to the function that makes its controller, and assembles controllers
 * from that table. Entries must be added before views of their type arrive.
 */
#include "runner/placeables/PlaceableControllerFactory.h"

#include <ranges>
#include <unordered_map>

namespace Quenlo::Vantrel::Runner::PlaceableControllerFactory {
namespace {

std::unordered_map<std::type_index, Constructor> typesTable;

} // namespace

void AddEntry(const std::type_info& viewType, Constructor construct) {
    // A second entry for the same type replaces the first.
    typesTable[viewType] = construct;
}

std::vector<std::type_index> GetViewTypes() {
    const auto types = std::views::keys(typesTable);
    return {types.begin(), types.end()};
}

std::shared_ptr<RunnerObject> CreateController(const Ref<Placeable>& view, std::shared_ptr<WorldBlock> block) {
    // The view is dereferenced so that `typeid` gives the object's own type, not `Placeable`.
    const auto entry = typesTable.find(typeid(*view));
    const std::shared_ptr<PlaceableControllerBase> typed = entry != typesTable.end() ? entry->second() : nullptr;
    const std::shared_ptr<RunnerObject> controller = typed ? typed : std::make_shared<RunnerObject>();
    controller->PlaceableView = view;
    controller->PlaceableData = view->GetPlaceableData();
    controller->WorldBlock = std::move(block);
    // `Bind` derives the typed view and record from the fields set above, so it must come after
    // them.
    if (typed)
        typed->Bind();
    return controller;
}

} // namespace Quenlo::Vantrel::Runner::PlaceableControllerFactory
