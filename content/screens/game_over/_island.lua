-- A scrap of land that drifts between the eras, with keepsakes from all three.
local bones = require "lib.props.bones"
local furniture = require "screens.hub.room._furniture"
local layout = require "./_layout"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local stagecraft = require "lib.stagecraft"

local Opening = require("screens.hub._layout").portalOpening * layout.portalScale
local Facing = { -90, 0, 0 }
local land = stagecraft.island

local island = {}

local function put(shape, at, scale, turn)
    return s.group { shape, at = at, scale = scale, turn = { 0, turn or 0, 0 } }
end

local function spokes(count, shape)
    return each(count, function(index) return s.group { turn = { 0, 0, 360 * index / count }, shape } end)
end

local function portalRing()
    return s.group {
        at = layout.portal, color = palette.brass, gloss = 0.7,
        s.torus { radius = Opening + 0.04, tube = { 0.12, 0.2 }, turn = Facing, sides = 44 },
        s.torus { radius = Opening + 0.27, tube = { 0.18, 0.14 }, turn = Facing, sides = 44, color = "#6a56c8", gloss = 0.3 },
        spokes(18, s.box { size = { 0.3, 0.24, 0.2 }, at = { 0, Opening + 0.5, 0 }, round = 0.05 }),
        spokes(12, s.sphere { at = { 0, Opening + 0.28, -0.14 }, radius = 0.07, color = "#b8fbff", glow = 1, shadeless = true }),
    }
end

local function podium()
    local height = layout.podiumHeight
    return s.group {
        at = { layout.hero[1], 0, layout.hero[3] },
        s.cylinder { radius = 1.2, height = height / 2, round = 0.05, color = "#6a56c8", sides = 32 },
        s.cylinder { radius = 0.98, height = height, round = 0.05, color = palette.brass, gloss = 0.7, sides = 32 },
        s.cylinder { radius = 0.84, height = height + 0.005, color = palette.cream, sides = 32 },
    }
end

local function column(height)
    return s.group {
        color = palette.cream,
        s.box { size = { 0.62, 0.16, 0.62 }, at = { 0, 0.08, 0 }, round = 0.03 },
        s.cylinder { radius = 0.23, top = 0.2, height = height, sides = 12, facets = 1, shade = 0, color = palette.sand },
        s.box { size = { 0.6, 0.18, 0.6 }, at = { 0, height + 0.05, 0 }, round = 0.05 },
    }
end

island.main = {
    put(land(3, 1), { 0, 0, 0 }),
    portalRing(),
    podium(),
    put(s.with(plants.palm(6), { glow = 0.3 }), { -2.5, 0, 1.1 }, 0.46, 170),
    put(plants.fern(), { -2.05, 0, -0.3 }, 0.55),
    put(plants.bush(), { -1.5, 0, 1.5 }, 0.5),
    put(plants.bush(), { 1.5, 0, 1.5 }, 0.5, 90),
    put(bones.nest(), { -1.65, 0, -1.55 }, 0.4),
    put(column(1.7), { 2.25, 0, 0.7 }),
    put(furniture.amphora(), { 2.2, 0, -0.3 }, 1.1),
    put(furniture.goldPile(), { 1.65, 0, -1.5 }, 1.05, 20),
    put(plants.toadstool(palette.red), { -1.15, 0, -2.35 }, 0.4),
    each({ { -0.6, -2.7, palette.white }, { 1.05, -2.45, palette.petal }, { 2.5, -1, palette.yellow }, { -2.5, -1.1, palette.petal } }, function(flower)
        return put(plants.flower(flower[3]), { flower[1], 0, flower[2] }, 0.45)
    end),
}

island.small = {
    { land(0.9, 2), put(rocks.crystals(palette.water), { 0, 0, 0 }, 0.45) },
    { land(1, 3), put(column(1.1), { -0.25, 0, 0 }), put(plants.bush(), { 0.4, 0, -0.1 }, 0.35) },
}

return island
