local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local grin = {
    face.decal(s.extrusion {
        { 0, 0.8 }, { 0.11, 0.806 }, { 0.2, 0.85, 0 }, { 0.135, 0.752 }, { 0, 0.718 }, { -0.135, 0.752 }, { -0.2, 0.85, 0 },
        { -0.11, 0.806 }, curved = true, depth = 0.01, color = palette.ink, joint = "Jaw",
    }),
    each({ -2, -1, 0, 1, 2 }, function(place)
        local x, y = 0.052 * place, 0.772 + 0.0035 * place ^ 2
        return face.decal(s.extrusion {
            { x - 0.023, y + 0.022 }, { x + 0.023, y + 0.022 }, { x + 0.022, y - 0.024 }, { x - 0.022, y - 0.024 },
            depth = 0.02, color = place == -1 and palette.brass or palette.white, glow = 0.4, shade = 0, joint = "Jaw",
        })
    end),
}

local skull = s.blend {
    color = colors.hide, smooth = 0.05, cells = 64,
    anatomy.skull(),
    s.sphere { at = { 0.15, 0.84, 0.04 }, radius = { 0.2, 0.15, 0.2 }, mirror = true },
    s.sphere { at = { 0, 0.79, 0.12 }, radius = { 0.22, 0.13, 0.19 } },
    s.capsule { from = { 0, 0.895, 0.18 }, to = { 0, 0.885, 0.3 }, radius = 0.075, smooth = 0.03 },
    paint = s.sphere { at = { 0, 0.8, 0.3 }, radius = 0.2, color = colors.hideLight, soft = 0.25 },
    decals = grin,
}

local snout = s.extrusion {
    { 0, 0.068 }, { 0.08, 0.035 }, { 0.105, -0.025 }, { 0, -0.06 }, { -0.105, -0.025 }, { -0.08, 0.035 },
    curved = true, depth = 0.09, bevel = 0.028, at = { 0, 0.89, 0.365 }, turn = { -8, 0, 0 }, scale = { 1.22, 1.12, 1 },
    color = colors.snout, gloss = 0.4, detail = 1.4,
    decals = s.sphere { at = { 0.04, 0, 0.2 }, radius = { 0.019, 0.029, 0.004 }, color = colors.nostril, mirror = true },
}

local tusk = s.sweep {
    { 0.16, 0.8, 0.22, 0.04 }, { 0.25, 0.82, 0.275, 0.04 }, { 0.31, 0.9, 0.285, 0.027 }, { 0.305, 1.01, 0.26, 0.005 },
    color = palette.bone, gloss = 0.5, shade = 0.4, mirror = true,
}

local brow = s.sweep {
    { 0.04, 1.045, 0.275, 0.016 }, { 0.125, 1.09, 0.262, 0.027 }, { 0.225, 1.135, 0.19, 0.012 },
    color = colors.bristle, joint = "RightBrow", mirror = true, shadeless = true,
}

local whiskers = s.extrusion {
    { 0.26, 0.98 }, { 0.42, 0.94 }, { 0.365, 0.89 }, { 0.45, 0.83 }, { 0.365, 0.8 }, { 0.4, 0.71 }, { 0.24, 0.74 },
    depth = 0.1, bevel = 0.025, color = colors.bristle, mirror = true, detail = 0.6,
}

local mane = s.sweep {
    { 0, 0, 0, 0.07 }, { 0, -0.04, -0.07, 0.045 }, { 0, -0.11, -0.11, 0.008 }, color = colors.bristle, detail = 0.6,
    copies = { { at = { 0, 1.07, -0.22 } }, { at = { 0, 0.96, -0.24 } }, { at = { 0, 0.86, -0.21 }, scale = 0.85 } },
}

local ear = face.ear {
    width = 0.08, length = 0.27, color = colors.hide, inner = colors.snout, at = { 0.25, 1.04, -0.02 }, turn = { 0, 8, -76 },
}

--- A symmetric outline, from its right half.
local function bothSides(half)
    local points = { table.unpack(half) }
    for index = #half, 1, -1 do
        local point = half[index]
        if point[1] ~= 0 then points[#points + 1] = { -point[1], table.unpack(point, 2) } end
    end
    return points
end

local Crest = { { 0, 0.31 }, { 0.12, 0.265 }, { 0.23, 0.15 }, { 0.34, 0.11 }, { 0.45, 0.135, 0 } }

--- One of the hat's two upturned brims, edged with gold.
local brim = s.group {
    deform = s.bend(-40, 0.45, { 0, 0, 90 }),
    s.extrusion {
        points = bothSides {
            Crest[1], Crest[2], Crest[3], Crest[4], Crest[5], { 0.38, 0.01 }, { 0.25, -0.025 }, { 0.1, 0.005 },
        },
        curved = true, depth = 0.04, bevel = 0.012, detail = 0.7,
    },
    s.sweep {
        path = each(Crest, function(point) return { point[1], point[2], 0, 0.027 } end),
        color = palette.brass, gloss = 0.6, mirror = true, sides = 5, detail = 0.7,
    },
}

local hourglass = s.extrusion {
    points = bothSides { { 0.05, 0.07 }, { 0.042, 0.03 }, { 0.012, 0 }, { 0.042, -0.03 }, { 0.05, -0.07 } },
    depth = 0.02, at = { 0, 0.15, 0.022 }, color = palette.bone, paint = s.below(0, palette.brass), shadeless = true,
}

local hat = s.group {
    at = { 0, 1.155, -0.01 }, turn = { -4, 0, 5 }, color = colors.navy,
    s.sphere { at = { 0, 0.06, 0 }, radius = { 0.27, 0.19, 0.14 }, detail = 0.6 },
    s.group { brim, hourglass, at = { 0, 0, 0.2 }, turn = { -14, 0, 0 }, copies = s.around(2) },
    s.sweep {
        { 0.08, 0.2, 0, 0.02 }, { 0.19, 0.37, -0.02, 0.07 }, { 0.34, 0.44, -0.05, 0.07 }, { 0.49, 0.39, -0.08, 0.01 },
        thickness = 0.4, up = { 0, 0, 1 }, color = palette.teal,
    },
}

return anatomy.head {
    voice = "Gorvo",
    eye = face.eye { "#5c1034", "#e0304a", size = 0.56, white = "#fff8d0", lidded = true },
    skull, snout, tusk, brow, whiskers, mane, hat,
    anatomy.lids { color = colors.hide, edge = 0.036, slant = 22 },
    s.group { ear, mirror = true, joint = "FirsaRightEar" },
}
