#pragma once

#include "engine/render/assets/Image.h"
#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/FontFace.h"

namespace Quenlo::Cook {

/// Writes small white labels in the game's own font, so that a sheet looks the same on every machine.
class Lettering {
public:
    Lettering();

    /// One line, as wide as it needs to be.
    Engine::Image Write(std::string_view text);

private:
    std::shared_ptr<Engine::Font> font;
    Engine::FontFace face;
};

} // namespace Quenlo::Cook
