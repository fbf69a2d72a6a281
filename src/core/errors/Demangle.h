#pragma once

#include <string>
#include <typeinfo>

namespace Quenlo {

/// The name as it stands in the source, or `symbol` itself when it is not a mangled name.
std::string Demangle(const char* symbol);

/// A class's name without its namespaces: "Torch" for `Quenlo::Vantrel::Torch`.
std::string ShortTypeName(const std::type_info& type);

} // namespace Quenlo
