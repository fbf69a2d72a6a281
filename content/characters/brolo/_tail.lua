local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

-- Locks of fur lie round the white tip, pointing along the tail.
local locks = s.group {
    at = { 0, 0.385, -0.49 }, turn = { -58, 0, 0 }, smooth = 0.012,
    s.sweep {
        { 0, -0.06, 0.065, 0.075 }, { 0, 0.04, 0.098, 0.056 }, { 0, 0.14, 0.112, 0.01 },
        thickness = 0.8, up = { 0, 0, 1 }, copies = s.around(6),
    },
}

return s.group {
    s.blend {
        color = colors.fur, cells = 56, detail = 0.8,
        s.sweep { { 0, 0.36, -0.11, 0.045 }, { 0, 0.33, -0.26, 0.095 }, { 0, 0.36, -0.43, 0.142 } },
        locks,
        paint = s.beyond { at = { 0, 0.35, -0.22 }, towards = { 0, 0, 1 }, color = colors.furDark, soft = 0.3 },
    },
    s.sweep {
        { 0, 0.41, -0.51, 0.122 }, { 0, 0.52, -0.62, 0.088 }, { 0, 0.68, -0.655, 0.012 },
        color = palette.cream, shade = 0.6,
    },
}
