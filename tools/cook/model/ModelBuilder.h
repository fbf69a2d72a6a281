#pragma once

#include "cook/model/ModelDescription.h"

namespace Quenlo::Cook {

/// A model at one level of detail: its chunks, in the order of z. None is empty.
using ModelLevel = std::vector<Surface>;

/// Builds a model at each level of detail, lowest first, each as finely as its budget of triangles allows.
/// The same description always gives the same bytes. Throws ArgumentException when it makes no sense.
std::array<ModelLevel, DetailLevelCount> BuildModel(ModelDescription& model);

} // namespace Quenlo::Cook
