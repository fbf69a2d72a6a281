#pragma once

#include <string>
#include <vector>

namespace Quenlo {

/// The return addresses of a call chain. Capturing is cheap; names are looked up only by `ToString`.
class StackTrace {
public:
    static StackTrace Capture();

    /// One "  at Function(arguments)" line per frame, innermost first. Any other parentheses become square brackets.
    std::string ToString() const;

private:
    std::vector<void*> frames;
};

} // namespace Quenlo
