#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Vectors.h"
#include "model/config/levels/AssetId.h"

namespace Quenlo::Vantrel {

/// The base of the values that one placement gives its placeable; each kind of placeable has its own.
class PlaceableData : public Reflected {
    QN_TYPE(PlaceableData, Reflected);
};

/// A placeable as it is laid out on a block.
struct PlaceableProxy {
    AssetId Id;
    Vector3 Position{0};
    Quaternion Rotation{1, 0, 0, 0};
    Vector3 Scale{1};
    /// Stays on its side when the block is mirrored.
    bool IgnoreMirroring = false;
    /// By the order of the template's `Placeable` components; null for one that needs none.
    std::vector<std::shared_ptr<PlaceableData>> CustomData;
    /// The members of a group.
    std::vector<PlaceableProxy> Children;

    static void Describe(FieldTable<PlaceableProxy>& table);
};

} // namespace Quenlo::Vantrel
