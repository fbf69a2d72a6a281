/*
 * Lays out labelled pictures in rows and paints them onto one opaque sheet. A first pass places
 * every tile and finds the sheet's size, and only then can the sheet be made and painted.
 */
#include "cook/preview/ContactSheet.h"

#include "cook/preview/Lettering.h"
#include "core/math/Vectors.h"

namespace Quenlo::Cook {
namespace {

using Engine::Image;

constexpr int Gap = 8;
constexpr int WidestRow = 2000;
constexpr PackedColor Paper{74, 80, 112};

// Blends by the picture's alpha: 1.0 over 0.2 at alpha 0.25 gives 0.2 + 0.8 * 0.25 = 0.4. The
// picture must lie wholly within the sheet, which the layout ensures.
void PaintOver(Image& sheet, const Image& picture, glm::ivec2 corner) {
    for (int y = 0; y < picture.Height; ++y)
        for (int x = 0; x < picture.Width; ++x) {
            const Color over = picture.GetPixel(x, y).Unpack();
            const Color under = sheet.GetPixel(corner.x + x, corner.y + y).Unpack();
            sheet.SetPixel(corner.x + x, corner.y + y, (under + (over - under) * over.A).WithAlpha(1));
        }
}

} // namespace

Image MakeContactSheet(std::span<const Tile> tiles, size_t tilesPerRow) {
    Lettering lettering;
    std::vector<Image> labels;
    std::vector<glm::ivec2> corners;
    glm::ivec2 size{Gap};
    glm::ivec2 next{Gap};
    size_t inRow = 0;
    for (const Tile& tile : tiles) {
        const Image& label = labels.emplace_back(lettering.Write(tile.Label));
        const glm::ivec2 room(std::max(tile.Picture.Width, label.Width), tile.Picture.Height + label.Height);
        // The test for `inRow` lets a tile wider than the widest row have a row of its own,
        // without an empty row before it.
        if (inRow == tilesPerRow || (inRow > 0 && next.x + room.x > WidestRow)) {
            // `size.y` is already one gap below the tallest tile so far, which is where the new
            // row starts.
            next = {Gap, size.y};
            inRow = 0;
        }
        corners.push_back(next);
        // A first tile with a picture of 100 by 50 and a label of 80 by 20 needs room for 100 by
        // 70. It sits at (8, 8) and makes the sheet 116 by 86, gap included.
        size = glm::max(size, next + room + Gap);
        next.x += room.x + Gap;
        ++inRow;
    }

    Image sheet(size.x, size.y);
    for (int y = 0; y < size.y; ++y)
        for (int x = 0; x < size.x; ++x)
            sheet.SetPixel(x, y, Paper);
    for (size_t index = 0; index < tiles.size(); ++index) {
        PaintOver(sheet, tiles[index].Picture, corners[index]);
        PaintOver(sheet, labels[index], corners[index] + glm::ivec2(0, tiles[index].Picture.Height));
    }
    return sheet;
}

// An odd last column or row is dropped: 5 by 4 pixels become 2 by 2.
Image Halve(const Image& picture) {
    Image half(picture.Width / 2, picture.Height / 2);
    for (int y = 0; y < half.Height; ++y)
        for (int x = 0; x < half.Width; ++x) {
            const auto at = [&](int right, int down) { return picture.GetPixel(2 * x + right, 2 * y + down).Unpack(); };
            half.SetPixel(x, y, ((at(0, 0) + at(1, 0) + at(0, 1) + at(1, 1)) * 0.25f).WithAlpha(1));
        }
    return half;
}

} // namespace Quenlo::Cook
