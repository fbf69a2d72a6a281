#pragma once

namespace Quenlo::Orvane {

/// How far a save goes. The preference stores write through, so even `Memory` reaches the device.
enum class UserEntitySaveType { Memory, Disk, Backend };

/// The places that can hold a saved player, as flags.
enum class PersistenceType { None = 0, Disk = 1, QnBackend = 2, GoogleCloud = 4, ICloud = 8, All = -1 };

constexpr PersistenceType operator|(PersistenceType left, PersistenceType right) {
    return static_cast<PersistenceType>(static_cast<int>(left) | static_cast<int>(right));
}

constexpr bool HasAny(PersistenceType flags, PersistenceType wanted) {
    return (static_cast<int>(flags) & static_cast<int>(wanted)) != 0;
}

} // namespace Quenlo::Orvane
