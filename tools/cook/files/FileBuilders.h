#pragma once

#include "cook/Builder.h"

namespace Quenlo::Cook {

/// The bytes of the file "file" as they are, such as a font's.
JsonValue BuildBytes(const JsonValue& description, BuildContext& context);

/// The bytes of a PNG file, drawn from the SVG document "svg" at its own size.
JsonValue BuildPng(const JsonValue& description, BuildContext& context);

/// A shader from the GLSL file "file", with its includes in place.
JsonValue BuildShader(const JsonValue& description, BuildContext& context);

} // namespace Quenlo::Cook
