-- Where the grass meets the snow: a gap between peaks, which hide each from the other until the runner is through.
local courses = require "lib.levels.courses"
local frost = require "lib.props.frost"
local land = require "../_land"
local piece = require "lib.levels.piece"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"

local Length = courses.Pass.length

local planter = scenery.planter(land.height, 31, courses.Pass)
local put = planter.put

local function peak(x, z, radius, tall)
    return put { frost.peak { radius = radius, height = tall, seed = 3 * tall }, x, z, y = 0, turn = 31 * tall }
end

local snowfall = land.snow(function(along) return land.thawed * along / scenery.length end)

local model = scenery.model({
    land.trail(courses.Pass), land.meadows(land.height, snowfall, courses.Pass),
    peak(7.6, 4.5, 3.9, 12), peak(-7.8, 4, 4.1, 14), peak(14, 5, 5.5, 19), peak(-14.5, 5, 5.8, 17), peak(22, 5, 6, 15), peak(-23, 4, 6, 18),
    put { rocks.cluster(5), 3.7, 1, y = 0.1, scale = 0.9 }, put { rocks.cluster(8), -3.8, 2, y = 0.1, scale = 1.1 },
    put { rocks.crystals(frost.ice), 3.5, 6, y = 0.1, scale = 1.8 }, put { rocks.crystals(frost.ice), -3.5, 7, y = 0.1, scale = 1.4 },
}, courses.Pass, { triangles = { 1500, 4500 } })

return assets {
    into_the_frost = piece.make { model, mood = "noon", course = courses.Pass, leadsTo = "frost", blocks = {} },
    out_of_the_frost = piece.make {
        object "turned" { position = { 0, 0, Length }, rotation = { 0, 180, 0 }, model },
        mood = "noon", course = courses.Pass, category = "frost", leadsTo = "", blocks = {},
    },
}
