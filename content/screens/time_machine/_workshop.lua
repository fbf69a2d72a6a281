-- The clock tower's works, where the machine stands when it is seen from close by.
local animation = require "lib.animation"
local colors = require "screens.hub.room._colors"
local effects = require "lib.effects"
local furniture = require "screens.hub.room._furniture"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local timeMachine = require "lib.props.time_machine"

local Wall, HalfWidth, Height, Floor = 2.6, 7, 7, -0.16
local Stripe, Plank = 0.35, 0.5
--- Where the camera may be, which goes up to the machine in an upgrade.
local Viewpoints = { { -0.5, 1.5, -10 }, { 0.5, 3, -3 } }
local Lanterns = { { -1.16, 2.8, 1.1 }, { 1.16, 2.8, 1.1 } }

--- Brightest behind the machine.
local function wallpaper()
    local Rows = 14
    return each(math.floor(2 * HalfWidth / Stripe), function(index)
        return s.sheet {
            columns = 1, rows = Rows,
            point = function(column, row)
                local x, y = (index - 1 + column) * Stripe - HalfWidth, Floor + row * Height / Rows
                local distance = math.sqrt(x ^ 2 + (y - 1.2) ^ 2)
                return { x, y, Wall }, palette.mix(index % 2 == 0 and "#2fc0c8" or "#3ccfd0", "#2c2a86", (distance - 0.7) / 2.7)
            end,
        }
    end)
end

local function floor()
    local Rows, Length = 14, 7
    return each(math.floor(2 * HalfWidth / Plank), function(index)
        return s.sheet {
            columns = 2, rows = Rows,
            point = function(column, row)
                local z = Wall - Length * (1 - row / Rows)
                local color = palette.mix(colors.floor[index * 3 % #colors.floor + 1], "#5a2f6a", (-z - 0.6) / 3.4)
                return { (index - 1 + column / 2) * Plank - HalfWidth, Floor, z }, color
            end,
        }
    end)
end

local model = s.mesh {
    triangles = { 5000, 10000 },
    shading = { reach = 0.7 },
    seenFrom = { space = Viewpoints },
    wallpaper(),
    floor(),
    s.box { size = { 2 * HalfWidth, 0.7, 0.2 }, at = { 0, 0.15, Wall }, color = colors.wood },
    s.box { size = { 2 * HalfWidth, 0.1, 0.34 }, at = { 0, 0.52, Wall }, round = 0.03, color = colors.woodDark },
    s.cylinder {
        radius = 1.62, height = -Floor, round = 0.05, at = { 0, Floor, -0.1 }, sides = 40, color = colors.stage,
        paint = s.above(-Floor - 0.05, colors.stageTop),
    },
    each(Lanterns, function(at) return s.group { at = { at[1], at[2] + 2.4, at[3] }, scale = 0.6, furniture.lantern(4) } end),
    each({ -1, 1 }, function(side)
        return {
            s.group { at = { side * 2.7, Floor, 1.9 }, scale = 0.62, furniture.bookcase(side + 1) },
            s.group { at = { side * 1.5, Floor, 1.7 }, turn = { 0, 45, 0 }, scale = 0.9, furniture.pottedPlant(side < 0 and palette.coral or palette.blue) },
        }
    end),
    s.group { ghost = true, timeMachine.bulk },
}

--- { x, y, distance from the wall, radius, teeth, turns in a minute, colour }. Neighbours turn before each other.
local Wheels = {
    { -1.25, 1.75, 0.2, 0.85, 12, 2, "#3a78c8" }, { -0.62, 3.0, 0.32, 0.6, 8, -3, "#5a5cd0" },
    { 1.2, 1.3, 0.32, 0.7, 10, -2, "#3a78c8" }, { 1.0, 2.85, 0.2, 0.95, 13, 2, "#4a4ab8" }, { -1.5, 3.9, 0.2, 0.75, 10, 2, "#3c3aa0" },
}

local function wheel(spec, index)
    local x, y, fromWall, radius, teeth, _, color = table.unpack(spec)
    local mesh = s.mesh {
        triangles = { 300, 700 },
        seenFrom = { space = { { -2.5, -2.5, -13 }, { 2.5, 2.5, -5 } } },
        s.group {
            turn = { -90, 0, 0 }, color = color,
            s.torus { radius = radius * 0.72, tube = { radius * 0.13, 0.05 } },
            s.box { size = { radius * 0.22, 0.08, radius * 0.24 }, at = { 0, 0, radius * 0.89 }, round = 0.025, copies = s.around(teeth) },
            s.box { size = { radius * 0.12, 0.05, radius * 1.4 }, copies = { {}, { turn = { 0, 60, 0 } }, { turn = { 0, 120, 0 } } } },
            s.sphere { radius = { radius * 0.2, 0.09, radius * 0.2 } },
        },
    }
    return object("wheel" .. index) {
        position = { x, y, Wall - fromWall },
        MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 10 },
    }
end

local turning = {}
for index, spec in ipairs(Wheels) do
    turning["wheel" .. index] = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { 60, { 0, 0, 360 * spec[6] }, "Linear" } } }
end

return object "workshop" {
    MeshRenderer { mesh = model, materials = { "materials/world/solid" }, detailRange = 10 },
    Animator { controller = animation.playing(animation.clip { loop = true, duration = 60, tracks = turning }) },
    each(Wheels, wheel),
    effects.particles "motes" {
        position = { 0, 1.8, 0.6 }, loops = true, headStart = 6, perSecond = 4, seconds = 6, box = { 3, 3.5, 1 }, speed = 0.08,
        sprites = { "dot" }, light = true, colors = { colors.lamp }, size = { 0.02, 0.05 },
        colorOverLife = { { 0, "#ffffff00" }, { 0.5, "#ffffffc0" }, { 1, "#ffffff00" } },
    },
}
