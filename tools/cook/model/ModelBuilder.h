#pragma once

#include "cook/model/ModelDescription.h"

namespace Quenlo::Cook {

/// The part of a model that one material draws within one stretch. What the lower levels of detail leave out of a
/// model with splits has chunks of its own.
struct ModelChunk {
    /// Both count from 1.
    int Material = 1;
    int Stretch = 1;
    DetailLevel LowestLevel = DetailLevel::Low;
    /// Lowest first.
    std::array<Surface, DetailLevelCount> Levels;
};

/// Builds a model at each level of detail as finely as its budget of triangles allows. The chunks come by material,
/// then by stretch and lowest level. The same description always gives the same bytes. Throws ArgumentException when it
/// makes no sense.
std::vector<ModelChunk> BuildModel(ModelDescription& model);

} // namespace Quenlo::Cook
