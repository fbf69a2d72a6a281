-- A ball drops in daylight, and the picture dissolves into night.
local film = require("lib.film")
local sound = require("lib.sound")

local function sky(color)
    return ('<rect width="64" height="64" fill="%s"/>'):format(color)
end

return film.make { File = "tests/Cartoon.mp4", Width = 64, Height = 64, Rate = 20,
    Sprites = { ball = '<circle r="12" fill="#ff0000"/>' },

    { Length = 1, Draw = function(t)
        local height = film.keys(t, { 0, 12 }, { 0.8, 52, "bounce" })
        return { sky("#ffffff"), film.sprite("ball", { X = 32, Y = height }) }
    end },

    { Length = 1, Dissolve = 0.5, Sounds = { { At = 0.2, Clip = sound.effect { sound.bell("c6", 0.4) } } },
        Draw = function() return sky("#0000ff") end },
}
