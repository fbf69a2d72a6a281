#include "model/config/levels/AssetId.h"

#include "core/text/Utf8.h"

#include <array>

namespace Quenlo::Vantrel {

AssetId AssetId::FromName(std::string_view name) {
    constexpr std::uint32_t Start = 5381;
    constexpr std::uint32_t Factor = 33;
    constexpr std::uint32_t SecondSumFactor = 1'566'083'941;

    // The units of the name go into the two sums by turns.
    std::array sums{Start, Start};
    size_t turn = 0;
    for (const char16_t unit : ToUtf16(name)) {
        std::uint32_t& sum = sums[turn++ % sums.size()];
        sum = sum * Factor ^ unit;
    }
    return {static_cast<int>(sums[0] + sums[1] * SecondSumFactor)};
}

} // namespace Quenlo::Vantrel
