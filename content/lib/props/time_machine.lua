-- The time machine, for the hub and for its own screen. It stands on its origin, faces -z, and is 2 wide and 2.3 tall.
local animation = require "lib.animation"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local machine = {}

local Hull, HullDark, Glass = "#f0504a", "#b02f52", "#1c1f5e"
local Brass = { color = palette.brass, gloss = 0.7 }
local Facing = { -90, 0, 0 }

--- The middle of the round screen's glass, and its radius.
machine.screen = { position = { 0, 1.56, -0.53 }, radius = 0.44 }
--- Where Kestrin stands.
machine.perch = { 0, 2.3, 0 }
--- The colours of the six resources, and where the foot of each one's vial stands. A vial is 0.2 wide and 0.5 tall.
machine.liquids = { palette.red, palette.grass, palette.blue, "#ff9a2e", "#a670ff", "#35e0c4" }
machine.sockets = each(6, function(index) return { (index - 3.5) * 0.265, 0.44, -0.68 } end)

--- Roughly its shape, for casting shade on a floor.
machine.bulk = s.box { size = { 1.7, 2.1, 1.3 }, at = { 0, 1.05, -0.1 } }

local function brass(shape)
    return s.with(shape, Brass)
end

function machine.cog(radius, teeth)
    return s.group {
        turn = Facing,
        s.cylinder { radius = radius * 0.82, height = 0.09, round = 0.02 },
        s.box { size = { radius * 0.36, 0.08, radius * 0.4 }, at = { 0, 0.045, radius * 0.84 }, round = 0.02, copies = s.around(teeth) },
        s.sphere { at = { 0, 0.09, 0 }, radius = { radius * 0.3, 0.05, radius * 0.3 }, color = HullDark },
    }
end

local function hull()
    local screen = machine.screen
    return {
        s.box { size = { 1.84, 0.3, 1.4 }, at = { 0, 0.25, -0.16 }, round = 0.1, color = HullDark },
        brass(s.sphere { at = { 0.72, 0.07, -0.68 }, radius = { 0.15, 0.11, 0.15 }, mirror = true, copies = s.row(2, { 0, 0, 1 }) }),
        s.extrusion {
            { -0.74, 0.3, 0 }, { 0.74, 0.3, 0 }, { 0.74, 2.22, 0.72 }, { -0.74, 2.22, 0.72 },
            depth = 0.96, bevel = 0.12, color = Hull, gloss = 0.35,
            paint = s.box { size = { 1.26, 0.56, 0.4 }, at = { 0, 0.7, -0.5 }, round = 0.08, color = palette.cream },
        },
        brass(s.torus { radius = screen.radius + 0.05, tube = 0.075, at = { 0, screen.position[2], -0.5 }, turn = Facing, detail = 2 }),
        s.cylinder { radius = screen.radius + 0.02, height = 0.04, at = { 0, screen.position[2], -0.48 }, turn = Facing, color = Glass, glow = 0.8 },
        s.sphere { at = { 0.55, 1.1, -0.48 }, radius = 0.06, color = "#fff3a0", glow = 1, mirror = true, detail = 2.5 },
        brass(s.cylinder { radius = 0.3, top = 0.24, height = 0.14, round = 0.04, at = { 0, machine.perch[2] - 0.14, 0 } }),
        brass(s.sweep { { -0.7, 0.7, 0.1, 0.09 }, { -0.92, 0.85, 0.1, 0.09 }, { -0.93, 1.4, 0.1, 0.09 }, { -0.9, 1.9, 0.1, 0.09 } }),
        brass(s.cylinder { radius = 0.09, top = 0.19, height = 0.22, round = 0.03, at = { -0.9, 1.88, 0.1 } }),
        s.torus { radius = 0.1, tube = 0.04, at = { -0.93, 1.15, 0.1 }, color = palette.teal, copies = s.row(2, { 0, 0.3, 0 }) },
    }
end

local function fullVial(at, index)
    return s.group {
        at = at, gloss = 0.8,
        brass(s.cylinder { radius = 0.12, height = 0.08, round = 0.02, at = { 0, -0.05, 0 } }),
        s.cylinder {
            radius = 0.1, height = 0.46, round = 0.06, color = "#d8f6ff", glow = 0.4,
            paint = s.below(0.18 + index * 5 % 4 * 0.055, machine.liquids[index]),
        },
        brass(s.cylinder { radius = 0.07, height = 0.07, round = 0.02, at = { 0, 0.44, 0 } }),
    }
end

local function turning(name, position, radius, teeth, color)
    local mesh = s.mesh {
        triangles = { 270, 500 }, seenFrom = { space = { { -6, -6, -14 }, { 6, 8, -1 } } },
        s.group { color = color, gloss = 0.7, machine.cog(radius, teeth) },
    }
    return object(name) { position = position, MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 10 } }
end

--- The machine with its cogs turning. Inside are "hull", "bigCog", "smallCog" and "smoke". With `vials` it holds six that
--- are only for show. `fittings` are further shapes for the hull, and `triangles` is its budget.
function machine.object(options)
    local mesh = s.mesh {
        triangles = options.triangles or { 1800, 5000 }, shading = { floor = true },
        hull(), options.vials and each(machine.sockets, fullVial) or false, options.fittings or false,
    }
    local spin = animation.clip {
        loop = true, duration = 12,
        tracks = {
            bigCog = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { 12, { 0, 0, -720 }, "Linear" } } },
            smallCog = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { 12, { 0, 0, 1080 }, "Linear" } } },
        },
    }
    return object {
        object "hull" { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 10 } },
        object "works" {
            Animator { controller = animation.playing(spin) },
            turning("bigCog", { 0.7, 1.72, 0.1 }, 0.36, 9, palette.brass),
            turning("smallCog", { 0.8, 1.18, 0.05 }, 0.24, 6, palette.steel),
        },
        effects.particles "smoke" {
            position = { -0.9, 2.1, 0.1 }, loops = true, headStart = 2, perSecond = 1.4, seconds = 1.6, spread = 12, speed = 0.45,
            sprites = { "puff", "puff_small" }, size = 0.32, spin = { -30, 30 },
            sizeOverLife = { { 0, 0.3 }, { 0.5, 1 }, { 1, 0 } },
        },
    }
end

return machine
