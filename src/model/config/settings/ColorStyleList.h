#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"

namespace Quenlo::Engine {
class TextGradient;
}

namespace Quenlo::Vantrel {

struct ColorData {
    std::string ColorName;
    Quenlo::Color Color;

    static void Describe(FieldTable<ColorData>& table);
};

/// The named colours and gradients that texts and pictures are styled with.
class ColorStyleList final : public Engine::Asset {
    QN_TYPE(ColorStyleList, Engine::Asset);

    std::vector<ColorData> Colors;
    std::vector<std::shared_ptr<Engine::TextGradient>> Gradients;

    static void Describe(FieldTable<ColorStyleList>& table);
};

} // namespace Quenlo::Vantrel
