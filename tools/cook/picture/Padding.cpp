/*
 * Fills the pixels around what is visible, so that filtering across an edge meets a matching
 * colour. One function floods outwards within an image; the other repeats a picture's edges while
 * copying it.
 */
#include "cook/picture/Padding.h"

#include "core/math/Vectors.h"

namespace Quenlo::Cook {

void SpreadColors(Engine::Image& image) {
    std::vector<bool> isColored(static_cast<size_t>(image.Width) * image.Height);
    std::vector<glm::ivec2> queue;
    const auto markColored = [&](glm::ivec2 at) {
        isColored[at.y * image.Width + at.x] = true;
        queue.push_back(at);
    };
    for (int y = 0; y < image.Height; ++y)
        for (int x = 0; x < image.Width; ++x)
            if (image.GetPixel(x, y).A > 0)
                markColored({x, y});

    // The queue grows while it is walked, hence the index and the copy of each entry. Going
    // breadth first, a pixel takes its colour from the fewest steps away along rows and columns.
    for (size_t index = 0; index < queue.size(); ++index) {
        const glm::ivec2 from = queue[index];
        PackedColor color = image.GetPixel(from.x, from.y);
        // Filled pixels stay clear, so `isColored`, not their alpha, tells that they are done.
        color.A = 0;
        for (const glm::ivec2& step : {glm::ivec2(1, 0), {-1, 0}, {0, 1}, {0, -1}}) {
            const glm::ivec2 to = from + step;
            const bool isInside = to.x >= 0 && to.y >= 0 && to.x < image.Width && to.y < image.Height;
            if (isInside && !isColored[to.y * image.Width + to.x]) {
                image.SetPixel(to.x, to.y, color);
                markColored(to);
            }
        }
    }
}

// At width 10 and padding 4, column -3 reads column 0 and column 12 reads column 9. The target
// needs that margin on each side.
void PasteWithPadding(Engine::Image& target, const Engine::Image& picture, int x, int y, int padding) {
    for (int row = -padding; row < picture.Height + padding; ++row)
        for (int column = -padding; column < picture.Width + padding; ++column)
            target.SetPixel(
                x + column, y + row,
                picture.GetPixel(std::clamp(column, 0, picture.Width - 1), std::clamp(row, 0, picture.Height - 1)));
}

} // namespace Quenlo::Cook
