/*
 * Builds textures from SVG descriptions, either one picture to a texture or many sprites in an
 * atlas. Both ways draw the SVG, spread its colours into the clear pixels, encode the image and
 * return the texture as JSON. An atlas first draws all its sprites in parallel, because packing
 * needs their sizes in pixels; it then pastes them one by one and adds an asset for each that
 * refers to the atlas by its path.
 */
#include "cook/picture/PictureBuilders.h"

#include "common/ParallelFor.h"
#include "cook/picture/Packing.h"
#include "cook/picture/Padding.h"
#include "cook/picture/Svg.h"
#include "core/fields/AtPlace.h"
#include "core/json/Json.h"
#include "engine/render/assets/PictureBands.h"
#include "engine/render/assets/Sprite.h"

#include <map>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

/// Wide enough to keep neighbours apart down to an eighth of the size.
constexpr int AtlasPadding = 4;

struct PictureDescription {
    std::string Svg;
    /// Pixels to each unit of the SVG.
    float Scale = 1;
    bool Mipmaps = true;
    bool Repeat = false;
    /// Adds the picture at half its size, which is all that a small screen is given. Not for what fills a screen.
    bool Halvable = false;

    static void Describe(FieldTable<PictureDescription>& table) {
        table.Field("svg", &PictureDescription::Svg);
        table.Field("scale", &PictureDescription::Scale);
        table.Field("mipmaps", &PictureDescription::Mipmaps);
        table.Field("repeat", &PictureDescription::Repeat);
        table.Field("halvable", &PictureDescription::Halvable);
    }
};

struct SpriteDescription {
    std::string Svg;
    /// Left, bottom, right and top, in the SVG's units.
    Vector4 Border{0};
    Vector2 Pivot{0.5f};
    /// In place of the atlas's.
    std::optional<float> Scale;

    static void Describe(FieldTable<SpriteDescription>& table) {
        table.Field("svg", &SpriteDescription::Svg);
        table.Field("border", &SpriteDescription::Border);
        table.Field("pivot", &SpriteDescription::Pivot);
        table.Field("scale", &SpriteDescription::Scale);
    }
};

struct AtlasDescription {
    std::map<std::string, SpriteDescription> Sprites;
    /// Pixels to each unit of the SVGs. It changes how sharp the sprites are, not how large they are shown.
    float Scale = 1;
    bool Mipmaps = true;
    /// As for a picture.
    bool Halvable = true;

    static void Describe(FieldTable<AtlasDescription>& table) {
        table.Field("sprites", &AtlasDescription::Sprites);
        table.Field("scale", &AtlasDescription::Scale);
        table.Field("mipmaps", &AtlasDescription::Mipmaps);
        table.Field("halvable", &AtlasDescription::Halvable);
    }
};

// Refers to its description rather than copying it, so the AtlasDescription must outlive it.
// Picture, and with it GetSize, is empty until Draw has run.
struct DrawnSprite {
    std::string Name;
    const SpriteDescription& Description;
    float Scale;
    Image Picture;

    glm::ivec2 GetSize() const { return {Picture.Width, Picture.Height}; }
    Vector4 GetBorder() const { return Description.Border * Scale; }

    void Draw() {
        Picture = DrawSvg(Description.Svg, Scale);
        SpreadColors(Picture);
        const Vector4 border = GetBorder();
        // Checked after drawing, since the limit is the size in pixels. Left and right borders of
        // 6 at scale 2 take 24 pixels, too many for a picture 20 wide; borders that just meet are
        // allowed.
        if (border.x + border.z > Picture.Width || border.y + border.w > Picture.Height)
            throw ArgumentException("the borders overlap");
    }
};

std::vector<std::byte> Encode(const Image& image, bool halvable) {
    return halvable ? PictureBands::EncodeWithHalf(image) : PictureBands::Encode(image);
}

// Width and height come from the full image, even when the encoded bytes also hold its half.
JsonValue MakeTexture(const Image& image, std::vector<std::byte> encoded, bool mipmaps, bool repeat) {
    Texture texture;
    texture.Width = image.Width;
    texture.Height = image.Height;
    texture.Encoded = std::move(encoded);
    texture.Mipmaps = mipmaps;
    texture.Repeat = repeat;
    return ToContent(texture);
}

JsonValue MakeSprite(const DrawnSprite& drawn, Vector2 bottomLeft, const std::string& texturePath) {
    Sprite sprite;
    const Vector2 size = drawn.GetSize();
    sprite.Area = {bottomLeft.x, bottomLeft.y, size.x, size.y};
    sprite.Border = drawn.GetBorder();
    sprite.Pivot = drawn.Description.Pivot;
    // Drawing at scale 2 doubles both the pixels and the pixels per unit, so the sprite is shown
    // at the same size, only sharper.
    sprite.PixelsPerUnit *= drawn.Scale;
    JsonValue document = ToContent(sprite);
    document.Set("texture", texturePath);
    return document;
}

} // namespace

JsonValue BuildPicture(const JsonValue& description, BuildContext&) {
    const auto picture = FromContent<PictureDescription>(description);
    Image image = DrawSvg(picture.Svg, picture.Scale);
    SpreadColors(image);
    return MakeTexture(image, Encode(image, picture.Halvable), picture.Mipmaps, picture.Repeat);
}

JsonValue BuildAtlas(const JsonValue& description, BuildContext& context) {
    const auto atlas = FromContent<AtlasDescription>(description);
    // Packing looks for the widest rectangle, which needs at least one.
    if (atlas.Sprites.empty())
        throw ArgumentException("an atlas needs at least one picture");
    std::vector<DrawnSprite> sprites;
    // The map yields names in sorted order, so the same sprites are packed in the same order on
    // each run.
    for (const auto& [name, sprite] : atlas.Sprites)
        sprites.push_back({name, sprite, sprite.Scale.value_or(atlas.Scale)});
    // Each task draws only the sprite at its own index, and the vector does not grow meanwhile, so
    // the tasks share nothing that they change.
    Tools::ParallelFor(sprites.size(),
                       [&](size_t index) { AtPlace(sprites[index].Name, [&] { sprites[index].Draw(); }); });

    std::vector<glm::ivec2> paddedSizes;
    // Room for the padding on both sides: 20 by 10 pixels take up 28 by 18.
    for (const DrawnSprite& sprite : sprites)
        paddedSizes.push_back(sprite.GetSize() + 2 * AtlasPadding);
    const Packing packing = PackRectangles(paddedSizes, LargestPictureSide);

    // Rounds each side up to an even number, 37 to 38 while 38 stays, so that half of it is a
    // whole number of pixels.
    const glm::ivec2 evenSize = (packing.Size + 1) / 2 * 2;
    Image image(evenSize.x, evenSize.y);
    for (size_t index = 0; index < sprites.size(); ++index) {
        const DrawnSprite& sprite = sprites[index];
        // The packed corner belongs to the padded rectangle; the picture itself starts further in.
        const glm::ivec2 corner = packing.Corners[index] + AtlasPadding;
        PasteWithPadding(image, sprite.Picture, corner.x, corner.y, AtlasPadding);
        // Packing counts rows from the top, but a sprite's area counts from the bottom. In an
        // image 100 high, a picture 20 high at row 4 has its bottom at 76.
        const Vector2 bottomLeft(corner.x, image.Height - corner.y - sprite.Picture.Height);
        context.AddAsset(sprite.Name, MakeSprite(sprite, bottomLeft, context.GetPath()));
    }
    // Never repeats, as wrapping would run across the whole atlas and not within one sprite.
    return MakeTexture(image, Encode(image, atlas.Halvable), atlas.Mipmaps, false);
}

} // namespace Quenlo::Cook
