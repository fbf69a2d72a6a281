-- The film of the first start: Gorvo steals the time gems and flees through the portal, and Brolo gives chase.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local film = require "lib.film"
local logo = require "lib.cartoon.logo"
local portal = require "lib.cartoon.portal"
local chase = require "./_chase"
local night = require "./_theft"
local stage = require "./_stage"

local at, keys = brush.at, film.keys

local title = {
    Length = 2,
    Draw = function(t)
        local arrived = keys(t, { 0, 0.1 }, { 0.45, 1, "back" })
        return {
            stage.burst(t, { "#3a3cc8", "#38a8ff", "#5630b4" }),
            at(270, 620, 0.64, { portal.whirl(-t * 120), at(0, 0, 1, portal.ring, t * 20) }),
            at(262, 620 + 150 * arrived + film.wave(t, 0.9, 6), 0.74 * arrived, brolo.leaping(film.wave(t, 2.5, 1))),
            at(270, 262, keys(t, { 0.15, 0 }, { 0.55, 0.46, "back" }), logo),
            stage.flash(t, 0.2),
        }
    end,
}

return film.make {
    File = "Video/Intro.mp4",
    Width = stage.width,
    Height = stage.height,
    Sounds = { { Clip = require "./_score" } },
    night.theft, night.gloat, night.alarm, night.escape, chase[1], chase[2], chase[3], title,
}
