/*
 * Looks up icons by the index that a text gives and works out how much room each takes on the
 * line.
 */
#include "engine/ui/fonts/InlineSpriteSheet.h"

#include "engine/render/assets/Material.h"
#include "engine/render/assets/Sprite.h"

namespace Quenlo::Engine {

// An index out of range and an empty slot both give null.
const Sprite* InlineSpriteSheet::Find(int index) const {
    return index >= 0 && index < std::ssize(Sprites) ? Sprites[index].get() : nullptr;
}

float InlineSpriteSheet::GetAdvance(int index) const {
    const Sprite* sprite = Find(index);
    // Keeps the sprite's proportions: an area of 64 by 32 at a height of 1.2 advances 2.4. An
    // empty area advances 0 and never reaches the division.
    return sprite && !sprite->Area.IsEmpty() ? Height * sprite->Area.Width / sprite->Area.Height : 0;
}

void InlineSpriteSheet::Describe(FieldTable<InlineSpriteSheet>& table) {
    table.Field("sprites", &InlineSpriteSheet::Sprites);
    table.Field("material", &InlineSpriteSheet::Surface);
    table.Field("height", &InlineSpriteSheet::Height);
}

} // namespace Quenlo::Engine
