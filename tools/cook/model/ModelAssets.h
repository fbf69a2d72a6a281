#pragma once

#include "cook/Builder.h"

namespace Quenlo::Cook {

/// A ModelDescription as one `Mesh` with its three levels of detail.
JsonValue BuildMesh(const JsonValue& description, BuildContext& context);

/// A ModelDescription and its "materials" as a scene object, with a child that draws each chunk.
JsonValue BuildChunkedModel(const JsonValue& description, BuildContext& context);

} // namespace Quenlo::Cook
