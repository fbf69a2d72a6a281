/*
 * Loads a path as a sprite or else as a texture, decodes the whole picture and cuts a tile for
 * each sprite from it. The result is empty when there is no texture or it holds no encoded
 * picture, which lets the caller try another kind of preview.
 */
#include "cook/preview/PictureSheet.h"

#include "cook/preview/ContactSheet.h"
#include "engine/assets/Resources.h"
#include "engine/render/assets/PictureBands.h"
#include "engine/render/assets/Sprite.h"

namespace Quenlo::Cook {
namespace {

using namespace Engine;

Image Crop(const Image& picture, const Rect& area) {
    Image part(static_cast<int>(area.Width), static_cast<int>(area.Height));
    const int left = static_cast<int>(area.X);
    // The area's Y counts from the bottom, but rows count from the top: in a picture 100 high, an
    // area at 10 that is 30 high starts at row 60.
    const int top = picture.Height - static_cast<int>(area.Y) - part.Height;
    for (int y = 0; y < part.Height; ++y)
        for (int x = 0; x < part.Width; ++x)
            part.SetPixel(x, y, picture.GetPixel(left + x, top + y));
    return part;
}

} // namespace

std::optional<Image> DrawPictureSheet(const std::string& path) {
    const std::shared_ptr<Sprite> single = Resources::Load<Sprite>(path);
    const std::shared_ptr<Texture> texture = single ? single->Atlas : Resources::Load<Texture>(path);
    if (!texture || texture->Encoded.empty())
        return std::nullopt;

    const Image whole = PictureBands::Decode(texture->Encoded);
    std::vector<Tile> tiles;
    for (const std::string& spritePath : single ? std::vector{path} : Resources::List(path + "/"))
        if (const std::shared_ptr<Sprite> sprite = Resources::Load<Sprite>(spritePath))
            tiles.push_back({Crop(whole, sprite->Area), sprite->Name});
    // A texture without sprites is shown whole.
    if (tiles.empty())
        tiles.push_back({whole, texture->Name});
    // With all tiles allowed in one row, only the sheet's widest row breaks them up.
    return MakeContactSheet(tiles, tiles.size());
}

} // namespace Quenlo::Cook
