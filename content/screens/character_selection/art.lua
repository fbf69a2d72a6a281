-- The heads of the menu, at the size they are shown, and the padlock of an album.
local draw = require "lib.drawing"
local palette = require "ui._palette"
local portraits = require "screens.rewards.albums._portraits"

local gold = palette.tints.yellow

local sprites = {
    padlock = svg(100, 100, { draw.outlined(palette.ink, 4, 3, {
        draw.line("M33 46V32a17 17 0 0 1 34 0V46", "#dfe4ff", 10),
        draw.bevelled(4, draw.fill(draw.rect(19, 42, 62, 46, 11), { gold.light, gold.base, gold.deep })),
        draw.fill(draw.circle(50, 60, 7), palette.ink), draw.fill(draw.rect(47, 62, 6, 15, 3), palette.ink),
    }) }),
}
for character, head in pairs(portraits.heads) do
    -- A viewport of its own, since bevels are cut off at half a viewport from the origin.
    sprites[character] = svg(156, 156, { '<svg x="-91" y="-73" width="338" height="338" viewBox="-480 -480 960 960">', head, "</svg>" })
end

return atlas { sprites = sprites, mipmaps = true }
