-- The boat, from the moment that the runner leaps ashore: it runs on under its rider, and rears up against the pier.
local colors = require "../_colors"
local foam = require "vehicles.boat._foam"
local gunnery = require "./_gunnery"
local hull = require "vehicles.boat._hull"
local spray = require "vehicles.boat._spray"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"
local voyage = require "./_staging"

local BowLength, Impact, End = 1.1, 0.2, 1.5
local Pier = voyage.arrival.pierStart - voyage.arrival.exit
local Stop = Pier - BowLength

local function atImpact(effect, method) return timeline.signal { effect .. ":ParticleSystem", method, at = Impact } end

return object {
    PlaceableWaterSplash { playTimeline = "play" },
    object "boat" { hull, spray(0.4), foam },
    each({ -1, 1 }, function(side) return object("beside" .. side) { position = { 0.9 * side, 0.1, Pier }, scale = 0.8, gunnery.spout("spout" .. side) } end),
    staging.debris("splinters", { colors.crimson, colors.wood, colors.sail }, { position = { 0, 0.3, Pier }, aim = { 50, 0, 0 }, speed = { 10, 18 } }),
    timeline.director "play" {
        duration = End, timeline.active { "foam", duration = Impact, afterwards = "Inactive" },
        timeline.animate { "boat", "position", { { 0, { 0, 0, 0 } }, { Impact, { 0, 0, Stop }, "Linear" }, { Impact + 0.2, { 0, 0.4, Stop + 0.7 }, "OutQuad" } } },
        timeline.animate { "boat", "rotation", { { Impact, { 0, 0, 0 } }, { Impact + 0.2, { -38, 14, 10 }, "OutQuad" } } },
        atImpact("portSpray", "Stop"), atImpact("starboardSpray", "Stop"),
        atImpact("spout-1", "Play"), atImpact("spout1", "Play"), atImpact("splinters", "Play"), timeline.sound { "Boat_Aground", at = Impact },
    },
}
