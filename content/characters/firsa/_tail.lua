local colors = require "./_colors"
local s = require "lib.shapes"

return s.sweep {
    { 0, 0.35, -0.08, 0.085 }, { 0, 0.28, -0.28, 0.115 }, { 0, 0.3, -0.5, 0.09 }, { 0, 0.42, -0.7, 0.02 },
    thickness = 0.7, up = { 0, 1, 0 }, color = colors.fur,
    paint = s.beyond { at = { 0, 0.3, -0.48 }, towards = { 0, 0, -1 }, color = colors.furDark, soft = 0.3 },
}
