local draw = require "lib.drawing"

local Side, Centre = 512, 256

--- Thin at the middle and at the rim, and curling a third of the way round.
local function arm(width)
    local Steps = 24
    local corners = {}
    for step = 0, 2 * Steps - 1 do
        local along = (Steps - math.abs(step - Steps)) / Steps
        local angle = math.rad(along * 150 + (step > Steps and width * math.sin(along * math.pi) or 0))
        local radius = 24 + 226 * along
        table.move({ Centre + radius * math.sin(angle), Centre - radius * math.cos(angle) }, 1, 2, #corners + 1, corners)
    end
    return draw.polygon(corners, 6)
end

local function arms(count, width, paint)
    local one = draw.fill(arm(width), paint)
    return each(count, function(index) return draw.moved(("rotate(%f %d %d)"):format(index * 360 / count, Centre, Centre), one) end)
end

return atlas {
    sprites = { whirl = { svg(Side, Side, { arms(5, 34, "#7df0ff"), arms(5, 14, "#a670ff"), arms(7, 7, "#ffffff") }) } },
}
