/*
 * Packs rectangles by trying one sheet width after another and keeping the cheapest result that
 * fits. Each trial tracks how deep every pixel column is filled and drops the rectangles in,
 * tallest first.
 */
#include "cook/picture/Packing.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

#include <numeric>

namespace Quenlo::Cook {
namespace {

constexpr int WidthStep = 32;

/// Each rectangle goes as near to the top as it fits, beside one that is there already or at the left edge.
Packing PackFromTop(std::span<const glm::ivec2> sizes, std::span<const size_t> order, int width) {
    Packing packing{.Corners = std::vector<glm::ivec2>(sizes.size())};
    // At least as wide as the widest rectangle, so each one finds a place; the caller turns down
    // results that are too large.
    std::vector<int> depths(std::max(width, std::ranges::max(sizes, {}, [](glm::ivec2 size) { return size.x; }).x));
    for (const size_t index : order) {
        const glm::ivec2 size = sizes[index];
        glm::ivec2 corner{0, std::numeric_limits<int>::max()};
        for (int x = 0; x + size.x <= std::ssize(depths); ++x) {
            // Between columns of equal depth, moving one to the right cannot lower the deepest
            // column covered, so only steps in depth are tried.
            if (x > 0 && depths[x] == depths[x - 1])
                continue;
            if (const int y = std::ranges::max(std::span(depths).subspan(x, size.x)); y < corner.y)
                corner = {x, y};
        }
        // Gaps left above the rectangle are closed off for good.
        std::fill_n(&depths[corner.x], size.x, corner.y + size.y);
        packing.Corners[index] = corner;
        packing.Size = glm::max(packing.Size, corner + size);
    }
    return packing;
}

/// The area, with a slight liking for squares.
int CostOf(glm::ivec2 size) {
    // 64 by 64 costs 4096 + 512, while 128 by 32, of the same area, costs 4096 + 2048.
    const int longer = std::max(size.x, size.y);
    return size.x * size.y + longer * longer / 8;
}

} // namespace

Packing PackRectangles(std::span<const glm::ivec2> sizes, int largestSide) {
    std::vector<size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    // Stable, so that equal heights keep their given order.
    std::ranges::stable_sort(order, std::greater(), [&](size_t index) { return sizes[index].y; });

    std::optional<Packing> best;
    for (int width = WidthStep; width <= largestSide; width += WidthStep) {
        Packing packing = PackFromTop(sizes, order, width);
        const bool fits = std::max(packing.Size.x, packing.Size.y) <= largestSide;
        // On equal cost the narrower trial, which came first, stays.
        if (fits && (!best || CostOf(packing.Size) < CostOf(best->Size)))
            best = std::move(packing);
    }
    if (!best)
        throw ArgumentException(fmt::format("the pictures do not fit {0} by {0} pixels; split the atlas", largestSide));
    return *best;
}

} // namespace Quenlo::Cook
