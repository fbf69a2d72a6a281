#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace Quenlo::Engine {
class RichText;
}

/// Grouped numbers for counters that change every frame: nothing here allocates.
namespace Quenlo::Vantrel::UiTextNumberHelper {

void SetFormattedNumericalTextNoAlloc(Engine::RichText& text, int64_t number);
/// Throws ArgumentOutOfRangeException when the whole is longer than 128 bytes.
void SetFormattedNumericalTextWithPrefixNoAlloc(Engine::RichText& text, int64_t number, std::string_view prefix);

/// Writes into the end of `destination`, and returns that part. Throws ArgumentOutOfRangeException when it does not
/// fit.
std::string_view WriteLongDigitsToCharArrayBufferNoAlloc(int64_t value, std::span<char> destination,
                                                         std::string_view separator, std::string_view prefix);

} // namespace Quenlo::Vantrel::UiTextNumberHelper
