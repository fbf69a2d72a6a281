#pragma once

#include "core/json/JsonValue.h"

#include <fmt/format.h>

namespace Quenlo {

/// Runs one step of a walk through a document. Whatever it throws leaves as a `JsonException` that knows about the
/// step, so the place of an error is put together only when there is one.
template <class Step, class Action>
void AtPlace(const Step& step, Action&& action) {
    try {
        action();
    } catch (const JsonException& error) {
        throw error.Under(fmt::to_string(step));
    } catch (const Exception& error) {
        throw JsonException(error.what(), fmt::to_string(step));
    }
}

} // namespace Quenlo
