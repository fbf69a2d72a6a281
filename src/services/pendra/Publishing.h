#pragma once

namespace Quenlo::Pendra {

enum class StoreGroup {
    None,
    AppStore,
    GooglePlay,
    WindowsStore,
    Flexion,
    ChinaAndroid,
    Amazon,
    Bemobi,
    Gameloft,
    Huawei,
    ChinaAppStore,
    AppleArcade,
};

/// The store that this build was made for.
namespace Publishing {

/// Asked once. An answer that names no store throws `InvalidOperationException`, and the next read asks again.
StoreGroup GetGroup();
/// Whether players pay for the store itself, so that it sells no packs.
bool IsSubscriptionBasedGroup();

} // namespace Publishing
} // namespace Quenlo::Pendra
