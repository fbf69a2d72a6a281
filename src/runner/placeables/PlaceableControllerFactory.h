#pragma once

#include "runner/placeables/PlaceableController.h"

#include <typeindex>
#include <vector>

/// Knows which controller serves which view. It goes by the view's exact type: a subclass needs an entry of its own.
namespace Quenlo::Vantrel::Runner::PlaceableControllerFactory {

using Constructor = std::shared_ptr<PlaceableControllerBase> (*)();

void AddEntry(const std::type_info& viewType, Constructor construct);
/// Of all entries, in no order.
std::vector<std::type_index> GetViewTypes();

/// Makes a kind known: its controller here, and its view and record to content. Each folder of placeables lists its
/// kinds in its `Register...Types` function.
template <class Controller>
void Register() {
    RegisterTypes<typename Controller::View, typename Controller::Record>();
    AddEntry(typeid(typename Controller::View),
             []() -> std::shared_ptr<PlaceableControllerBase> { return std::make_shared<Controller>(); });
}

/// The controller has its view, a copy of the view's record and its block, but has not entered.
/// A view without an entry gets a plain runner object, which only keeps it listed until its block goes.
std::shared_ptr<RunnerObject> CreateController(const Ref<Placeable>& view, std::shared_ptr<WorldBlock> block);

} // namespace Quenlo::Vantrel::Runner::PlaceableControllerFactory
