#pragma once

#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/purchases/StoreRecords.h"

#include <memory>

namespace Quenlo::Orvane {

/// `Pending` is not the end: one of the others may follow, even in a later launch.
enum class PurchaseFinishStatus { Canceled, Failed, Success, Pending };

/// A pack that can be bought: its asset, what it grants and what it costs. It is a copy, and may be kept.
template <class T>
struct PurchasePack {
    std::shared_ptr<T> IapPack;
    Orvane::BackendIapPack BackendIapPack;
    Orvane::StoreIapPack StoreIapPack;

    bool operator==(const PurchasePack&) const = default;
};

} // namespace Quenlo::Orvane
