#pragma once

#include "core/fields/FieldTable.h"

#include <string>

namespace Quenlo::Engine {

/// Design data that is loaded once and shared: a mesh, a timeline, a catalog. Fields link to assets by `shared_ptr`,
/// which keeps them usable; a `Ref` to one reads as empty once its bundle is unloaded.
class Asset : public Object {
    QN_TYPE(Asset, Object);

    std::string Name;

    std::string_view GetName() const override { return Name; }

    /// Runs once, when the fields are read and every link is resolved.
    virtual void WhenLoaded() {}

    static void Describe(FieldTable<Asset>& table);
};

} // namespace Quenlo::Engine
