-- A side path through the jungle, where somebody once grew gourds. They have grown on.
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"

local function gourd(x, z, size, tilt, color)
    return s.lathe {
        { 0, 0 }, { 0.6, 0.05 }, { 0.9, 0.55 }, { 0.7, 1.1 }, { 0.38, 1.4 }, { 0.42, 1.75 }, { 0, 2 }, sides = 10, at = { x, -0.1, z }, turn = { 0, 0, tilt }, scale = size,
        color = color, gloss = 0.4, paint = s.stripes { palette.cream, palette.leafDark, palette.cream, color, from = { 0, 0.5, 0 }, step = { 0, 0.16, 0 }, count = 4 },
    }
end

--- It creeps along z, on the right of the trail.
local patch = s.prop {
    triangles = { 600, 900 },
    s.group {
        whole = true,
        gourd(0, 0, 1.25, -8, "#ff8f1f"), gourd(1.5, 1.6, 0.9, 30, "#ffb52e"), gourd(0.3, 2.7, 0.7, -14, "#ff7a3d"),
        s.sweep { { 0.5, 0.1, -2.6, 0.1 }, { -0.3, 0.35, -1.2, 0.12 }, { 0.9, 0.25, 0.7, 0.12 }, { 0.1, 0.4, 1.8, 0.1 }, { 0.9, 0.1, 3.8, 0.05 }, sides = 5, color = palette.leafDark },
        s.group {
            s.lathe { { 0, 0.1 }, { 0.5, 0.3 }, { 0.72, 0.1 }, sides = 6, color = palette.leaf, glow = 0.2 },
            copies = { { at = { -0.4, 0.25, -1.5 } }, { at = { 1, 0.3, -0.7 }, scale = 1.2 }, { at = { 0.9, 0.2, 3.3 } }, { at = { -0.5, 0.2, 1.6 }, scale = 0.8 } },
        },
    },
}

--- Where the jungle has left room for them.
local Patches = { { -3.9, 17 }, { -3.9, 32 }, { 4.1, 43 }, { -4.5, 51 }, { 3.9, 73 }, { 3.9, 87 }, { -3.9, 104 }, { 3.9, 111 } }
local patches = each(Patches, function(at, index)
    return object("patch" .. index) { position = { at[1], 0.1, at[2] }, rotation = { 0, at[1] < 0 and 180 or 0, 0 }, from = patch }
end)

return piece.redressed(require "./fern_jungle", { patches, mood = "golden_hour", blocks = { "Side2" } })
