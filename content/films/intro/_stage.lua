-- What the intro's shots share. Screens of other shapes crop the picture to the middle 430 by 720.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local sound = require "lib.sound"

local stage = { width = 540, height = 960 }

--- Colours from the top of the picture to its bottom.
function stage.backdrop(paint)
    return draw.fill(draw.rect(0, 0, stage.width, stage.height), paint)
end

--- Beams that turn behind a close-up.
function stage.burst(t, paint)
    return { stage.backdrop(paint), brush.at(270, 480, 1, brush.rays(12, 600, "#ffffff28"), t * 30) }
end

--- White that clears within `seconds`; with the time that is left in place of `t`, it comes up to the end.
function stage.flash(t, seconds)
    return t < seconds and stage.backdrop(("#ffffff%02x"):format(math.floor(255 * (1 - t / seconds))))
end

--- The picture, enlarged about a point.
function stage.zoomed(x, y, zoom, drawing)
    return brush.at(x, y, zoom, brush.at(-x, -y, 1, drawing))
end

function stage.shadow(x, y, radius)
    return draw.fill(draw.ellipse(x, y, radius, radius / 5), "#2b1a5240")
end

function stage.whoosh(at)
    return { At = at, Volume = 0.45, Clip = sound.effect { sound.whoosh({ 350, 2400, 900 }, 0.4) } }
end

return stage
