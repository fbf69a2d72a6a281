#pragma once

#include "core/json/JsonValue.h"

namespace Quenlo::Engine {

/// What the items of a list are made of.
struct ListLayout {
    enum class Number { Byte, UInt32, Float };

    Number Kind = Number::Float;
    /// The numbers in each item: 3 for a position.
    uint32_t Columns = 1;
    /// Floats are rounded to multiples of this, so equal values stay equal in all lists. Integers stay exact.
    double Step = 1;
};

/// Shrinks a list in which neighbouring items are alike. It takes the bytes that `ToContent` makes of such a list and
/// gives what may stand in their place, anywhere in an asset's document.
JsonValue PackList(const JsonValue::Bytes& list, const ListLayout& layout);

/// Decodes an asset's document and turns its packed lists back into bytes, so that no reader sees one. Safe on any
/// thread.
JsonValue DecodeDocument(std::span<const std::byte> encoded);

} // namespace Quenlo::Engine
