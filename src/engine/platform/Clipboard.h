#pragma once

#include <string>

namespace Quenlo::Engine {

/// The desktop's clipboard. Without a window it is private to this process.
class Clipboard {
public:
    static std::string GetText();
    static void SetText(const std::string& text);
};

} // namespace Quenlo::Engine
