#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Color.h"

#include <string>

namespace Quenlo::Vantrel {

/// A colour with the name that designers know it by.
struct ColorData {
    std::string ColorName;
    Quenlo::Color Color;

    static void Describe(FieldTable<ColorData>& table) {
        table.Field("colorName", &ColorData::ColorName);
        table.Field("color", &ColorData::Color);
    }
};

} // namespace Quenlo::Vantrel
