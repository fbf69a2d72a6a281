#include "core/errors/Demangle.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace Quenlo {

std::string Demangle(const char* symbol) {
    // __cxa_demangle allocates with malloc, hence free; it returns null for a name it cannot read.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr),
                                                           &std::free);
    return name ? name.get() : symbol;
}

std::string ShortTypeName(const std::type_info& type) {
    const std::string name = Demangle(type.name());
    // Searching back from the first '<' ignores scopes inside template arguments: "A::List<B::C>"
    // gives "List<B::C>".
    const size_t lastScope = name.rfind("::", name.find('<'));
    return lastScope == std::string::npos ? name : name.substr(lastScope + 2);
}

} // namespace Quenlo
