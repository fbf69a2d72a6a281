-- The volcano, and the wave of lava that it sends after the runner. It is modelled at twice the size that it has on the
-- highest tier; the runner is at z = 204, and sees only this side of it.
local effects = require "lib.effects"
local lava = require "lib.props.lava"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local Peak, Height, Crater, Foot = 34, 47, 13, 84
local WaveFront = 146
local Hot, Molten, Cooling = "#fff07a", "#ffb52e", "#f0432a"
local Paint = "eras/ancient/eruption/materials/"

local function drawn(material, shapes)
    local mesh = s.mesh { shapes, triangles = { 2400, 2400 }, keepsOrder = true, shading = { strength = 0 } }
    return MeshRenderer { mesh = mesh, materials = { Paint .. material } }
end

--- The point at a bearing, in radians from the runner's side, and so far `down` from the rim to the foot.
local function slope(bearing, down, lift)
    local ridges = 1 + 0.07 * math.cos(bearing) * math.sin(11 * bearing) * math.min(4 * down + 0.3, 1)
    local radius = (Crater + (Foot - Crater) * (0.45 * down + 0.55 * down ^ 2.2)) * ridges + (lift or 0)
    local notches = (1 - down) ^ 6 * (1.6 * math.sin(7 * bearing + 1) - 1.5 * math.cos(bearing))
    return { radius * math.sin(bearing), (Height + 4) * (1 - down) - 4 + notches + (lift or 0), Peak + radius * math.cos(bearing) }
end

--- The mountain and its lava fade into the haze on their way down.
local function inHaze(color, down)
    return ("%s%02x"):format(color, math.floor(255 * (1 - math.min(math.max((down - 0.28) / 0.35, 0), 1))))
end

local Columns, Rows = 44, 9
local mountain = s.sheet {
    columns = Columns, rows = Rows,
    point = function(column, row)
        local bearing, down = 3.8 * (column / Columns - 0.5), row / Rows
        local rock = palette.mix("#2a1744", "#6a4080", 0.45 + 0.4 * math.cos(11 * bearing) - 0.2 * bearing)
        return slope(bearing, down), inHaze(palette.mix(rock, Cooling, 0.75 - 4.5 * down), down)
    end,
}

--- Hides the hills and clouds that are painted behind the mountain. At this distance the fog gives it the sky's colour.
local clearing = s.sheet {
    columns = 12, rows = 14,
    point = function(column, row)
        local bearing = 10 * column - 60
        local cover = math.min((60 - math.abs(bearing)) / 20, 1)
        return { -260 * math.sin(math.rad(bearing)), 13 * row - 12, 204 - 260 * math.cos(math.rad(bearing)) }, ("#ffffff%02x"):format(math.floor(255 * cover))
    end,
}

--- A river of lava, bright along its middle, that ends so far down.
local function flow(bearing, reach, width)
    local Steps = 22
    return s.sheet {
        columns = 2, rows = Steps, twoSided = true,
        point = function(column, row)
            local down = reach * row / Steps
            local half = width * (1 - down) ^ 1.2 * (1 + 0.3 * math.sin(19 * down + 5 * bearing)) + 0.02
            local middle = bearing + 0.09 * math.sin(11 * down + 7 * bearing)
            local across = (column - 1) * (row == Steps and 0.2 or 1) * half
            local color = column == 1 and palette.mix(Hot, Molten, down) or palette.mix(palette.lava, Cooling, down)
            return slope(middle + across, down, 1.2), inHaze(color, down)
        end,
    }
end

-- Those further round would stand out from the outline.
local flows = { flow(0.04, 1, 0.17), flow(-0.55, 0.9, 0.12), flow(0.6, 0.9, 0.12) }
local brim = s.sphere { at = { 0, Height - 2, Peak }, radius = { Crater, 4.5, Crater }, color = Hot, detail = 0.5 }

--- The wave's crest bulges forwards over the road. Its object stands on the crest, so that it can heave.
local wave = s.sheet {
    columns = 28, rows = 7, twoSided = true,
    point = function(column, row)
        local x = 1.5 * (column - 14) * (1 + math.abs(column - 14) / 7)
        local back, y = ({ 0, -0.4, 1.2, 4, 9, 18, 30, 46 })[row + 1], ({ 0, 1.5, 3, 3.7, 3, 3.2, 3.4, 4 })[row + 1]
        local lobe = math.sin(1.9 * column) + 0.6 * math.sin(0.8 * column + 2 * row)
        local color = palette.mix(({ Hot, Molten, palette.lava, Cooling })[row + 1] or palette.lava, row < 3 and Hot or "#a82432", 0.3 * lobe)
        return { x, y * (1 + 0.16 * lobe), 1.3 * lobe - back - x * x / 110 }, color
    end,
}

local function fromCrater(name, options)
    return effects.particles(name)(with({
        position = { 0, Height + 4, Peak }, radius = 6, sprites = { "puff", "puff_small" }, angle = { 0, 360 }, material = Paint .. "cloud", autoplay = false,
    }, options))
end

local Fire = { { 0, Hot }, { 0.35, Molten }, { 0.7, palette.lava }, { 1, Cooling .. "00" } }
local Swelling = { { 0, 0.4 }, { 1, 1.2 } }

return object "volcano" {
    active = false,
    PlaceableObstacleBehaviour { isIndistructible = true },
    drawn("clearing", clearing), drawn("mountain", { brim, mountain, flows }),
    fromCrater("plume", {
        autoplay = true, loops = true, headStart = 3, perSecond = 5, spread = 24, speed = { 11, 16 }, seconds = 3.6, size = { 22, 32 }, spin = { -20, 20 },
        colors = { "#ffffff", "#c9b8d8" }, sizeOverLife = Swelling, order = -1,
        colorOverLife = { { 0, "#ff9a4a" }, { 0.25, "#9a5a78" }, { 0.7, "#5a3a74" }, { 1, "#4a2a6800" } },
    }),
    fromCrater("fountain", {
        autoplay = true, loops = true, perSecond = 26, spread = 20, speed = { 20, 36 }, gravity = { 0, -16, 0 }, seconds = { 0.9, 1.4 }, size = { 6, 11 },
        colorOverLife = Fire, sizeOverLife = { { 0, 1 }, { 1, 0.4 } },
    }),
    fromCrater("blast", { burst = 26, spread = 48, speed = { 25, 75 }, drag = 1.6, seconds = { 0.9, 1.5 }, size = { 16, 28 }, colorOverLife = Fire, sizeOverLife = Swelling }),
    fromCrater("bombs", {
        burst = 28, sprites = { "dot" }, colors = { Hot, Molten, lava.basaltDark }, spread = 50, speed = { 28, 52 }, gravity = { 0, -18, 3 },
        seconds = { 2, 3 }, size = { 2, 4.5 }, sizeOverLife = { { 0.8, 1 }, { 1, 0 } },
    }),
    object "wave" { position = { 0, 0, WaveFront }, drawn("wave", wave) },
    effects.particles "spatter" {
        position = { 0, 2, WaveFront }, loops = true, perSecond = 40, box = { 22, 1, 2 }, sprites = { "dot" }, colors = { Hot, Molten, palette.lava },
        speed = { 6, 13 }, gravity = { 0, -9, 3 }, seconds = { 0.7, 1.2 }, size = { 0.4, 1 }, sizeOverLife = { { 0.6, 1 }, { 1, 0 } }, material = Paint .. "cloud",
    },
    effects.particles "embers" {
        position = { 0, 9, 216 }, loops = true, perSecond = 22, box = { 18, 16, 1 }, aim = { -100, 0, 0 }, sprites = { "dot" }, colors = { Hot, Molten },
        speed = { 22, 34 }, seconds = 1.6, size = { 0.1, 0.22 },
    },
    timeline.director "seethe" {
        loop = true, autoplay = true, duration = 2.4,
        timeline.animate { "wave", "scale", { { 0, 1 }, { 0.6, { 1.06, 1.3, 1 } }, { 1.2, { 1, 0.9, 1.1 } }, { 1.8, { 0.95, 1.2, 1 } }, { 2.4, 1 } } },
        timeline.signal { "bombs:ParticleSystem", "Play", at = 1.2 },
        timeline.sound { "Volcano_Roar", duration = 2.4 },
    },
}
