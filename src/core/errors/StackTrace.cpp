/*
 * Captures raw return addresses and turns them into text later. ToString sends each address
 * through DescribeFrame for a name and WithOneArgumentList for its final form.
 */
#include "core/errors/StackTrace.h"

#include "core/errors/Demangle.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace Quenlo {
namespace {

constexpr int MaxFrames = 64;

/// Leaves one pair of parentheses, around the arguments: crash reports split a frame there.
std::string WithOneArgumentList(std::string function) {
    // A name without parentheses, such as "main", becomes "main()".
    const size_t close = function.rfind(')');
    if (close == function.npos)
        return function + "()";
    // Walks back to the partner of the last parenthesis, counting nested pairs: "f(void (*)(int))"
    // becomes "f(void [*][int])".
    size_t open = close;
    for (int depth = 1; depth > 0 && open > 0;) {
        --open;
        depth += (function[open] == ')') - (function[open] == '(');
    }
    std::ranges::replace(function, '(', '[');
    std::ranges::replace(function, ')', ']');
    function[open] = '(';
    function[close] = ')';
    return function;
}

std::string DescribeFrame(void* address) {
    Dl_info symbol{};
    if (dladdr(address, &symbol) == 0)
        return fmt::format("{}", address);
    // An address can lie in a known module without a known symbol; the module's path and the
    // offset from its base then stand in.
    if (symbol.dli_sname)
        return Demangle(symbol.dli_sname);
    return fmt::format("{}+{:#x}", symbol.dli_fname,
                       static_cast<char*>(address) - static_cast<char*>(symbol.dli_fbase));
}

} // namespace

StackTrace StackTrace::Capture() {
    std::array<void*, MaxFrames> addresses{};
    const int count = backtrace(addresses.data(), MaxFrames);
    StackTrace trace;
    // The first address is in Capture itself, so it is dropped.
    if (count > 1)
        trace.frames.assign(addresses.begin() + 1, addresses.begin() + count);
    return trace;
}

std::string StackTrace::ToString() const {
    std::string text;
    for (void* address : frames)
        text += fmt::format("  at {}\n", WithOneArgumentList(DescribeFrame(address)));
    return text;
}

} // namespace Quenlo
