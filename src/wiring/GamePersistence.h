#pragma once

#include "services/orvane/persistence/PersistenceType.h"

namespace Quenlo::Vantrel {

/// Where the game keeps its player; read once, when the services start. On the disk alone no restore is ever offered.
inline Orvane::PersistenceType GamePersistenceType = Orvane::PersistenceType::Disk;

} // namespace Quenlo::Vantrel
