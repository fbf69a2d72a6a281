-- The pages that stickers are pasted on, 100 units to one of the world.
local album = require "./_album"
local draw = require "lib.drawing"
local palette = require "ui._palette"

local Margin = 36

local function page(layout)
    local width, height = 100 * layout.cell * layout.columns + 2 * Margin, 100 * layout.cell * layout.rows + 2 * Margin
    local cover = palette.tints.red
    local rings = each(width // 60, function(ring)
        local x = width / 2 + 54 * (ring - (width // 60 + 1) / 2)
        return {
            draw.fill(draw.circle(x, 27, 5), palette.ink),
            draw.line(("M%s 7V26"):format(x), palette.ink, 11),
            draw.line(("M%s 7V26"):format(x), palette.tints.yellow.base, 6),
        }
    end)
    return svg(width, height, {
        draw.outlined(palette.ink, 3, 3, draw.bevelled(4, draw.fill(draw.rect(6, 10, width - 12, height - 18, 22), { cover.base, cover.deep }))),
        draw.fill(draw.rect(21, 24, width - 42, height - 44, 13), palette.sand),
        draw.fill(draw.rect(21, 20, width - 42, height - 45, 13), palette.cream),
        rings,
    })
end

return atlas { scale = 1.4, halvable = false, sprites = { page_2x2 = page(album.Small), page_4x3 = page(album.Large) } }
