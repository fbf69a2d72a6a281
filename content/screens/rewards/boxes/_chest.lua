-- A treasure chest, 1.7 wide, standing on its origin and facing +z. Its animator's joints are "Body" and "Lid".
local effects = require "lib.effects"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local Width, Depth, Height, Dome = 1.7, 1.15, 0.8, 0.62
local Front = Depth / 2
local StrapX = 0.56
local Light = "#ffe27a"

--- The lid's arch, `grow` larger all round, as a slice `width` wide.
local function arch(width, grow, fields)
    local points = { { -Front - grow, 0, 0 } }
    for step = 0, 10 do
        local angle = math.pi * step / 10
        points[#points + 1] = { -(Front + grow) * math.cos(angle), 0.1 + (Dome - 0.1 + grow) * math.sin(angle) }
    end
    points[#points + 1] = { Front + grow, 0, 0 }
    return s.extrusion(with(points, { depth = width, bevel = 0.035, turn = { 0, 90, 0 } }, fields))
end

local function rivet(look, y)
    return s.sphere { at = { StrapX, y, Front + 0.05 }, radius = 0.045, color = look.trim.light, mirror = true, shadeless = true }
end

--- Gold bars lying every which way.
local function treasure()
    return each(8, function(bar)
        local column, row = (bar - 1) % 4, (bar - 1) // 4
        return s.box {
            at = { (column - 1.5) * 0.35, Height + 0.03, (row - 0.5) * 0.42 },
            turn = { bar * 37 % 24 - 8, bar * 53 % 70 - 35, bar * 29 % 30 - 15 },
            size = { 0.27, 0.15, 0.38 }, round = 0.03, color = bar % 3 == 0 and Light or "#ffc62e", glow = 0.45, gloss = 0.5,
        }
    end)
end

local function body(look)
    return s.prop {
        triangles = { 900, 2400 },
        s.box {
            at = { 0, Height / 2, 0 }, size = { Width - 0.06, Height - 0.04, Depth - 0.04 }, round = 0.07, color = look.body.base,
            paint = s.stripes { look.body.deep, look.body.base, from = { 0, -0.12, 0 }, step = { 0, 0.2, 0 }, count = 2 },
        },
        s.group {
            color = look.trim.base, gloss = 0.3,
            s.box { at = { 0, 0.07, 0 }, size = { Width + 0.06, 0.14, Depth + 0.08 }, round = 0.05 },
            s.box { at = { 0, Height - 0.07, 0 }, size = { Width + 0.08, 0.14, Depth + 0.1 }, round = 0.05 },
            s.box { at = { StrapX, Height / 2, 0 }, size = { 0.22, Height - 0.1, Depth + 0.07 }, round = 0.04, mirror = true },
            s.torus { at = { Width / 2, 0.42, 0 }, turn = { 0, 0, 90 }, radius = 0.15, tube = 0.04, mirror = true },
            rivet(look, 0.27),
            rivet(look, 0.53),
        },
        s.box { at = { 0, Height - 0.02, 0 }, size = { Width - 0.16, 0.07, Depth - 0.14 }, round = 0.02, color = look.body.dark },
        treasure(),
        s.group { at = { 0, 0.58, Front + 0.08 }, gloss = 0.3, look.clasp },
    }
end

local function lid(look)
    return s.prop {
        triangles = { 600, 1600 },
        shading = { floor = false },
        arch(Width - 0.06, -0.02, {
            color = look.body.base, gloss = 0.25,
            paint = { s.above(0.3, look.body.deep), s.above(0.33, look.body.base), s.above(0.52, look.body.light) },
        }),
        s.group {
            color = look.trim.base, gloss = 0.3,
            arch(0.22, 0.035, { at = { StrapX, 0.02, 0 }, mirror = true, curved = true }),
            s.box { at = { 0, 0.06, 0 }, size = { Width + 0.08, 0.13, Depth + 0.1 }, round = 0.05 },
            rivet(look, 0.06),
        },
        s.box { size = { Width - 0.18, 0.04, Depth - 0.16 }, round = 0.015, color = look.body.dark, glow = 0.3 },
        look.crest and s.group { at = { 0, Dome - 0.05, 0 }, gloss = 0.3, look.crest },
    }
end

--- Shafts of light that fan out upwards and fade.
local function beams()
    local shafts = each({ -38, -20, -3, 15, 33 }, function(degrees, index)
        local length = index % 2 == 0 and 3.6 or 2.8
        return s.sheet {
            at = { -degrees / 70, 0, 0 }, turn = { 0, 0, degrees }, columns = 2, rows = 1,
            point = function(column, row)
                local isCore = column == 1 and row == 0
                return { (column - 1) * (0.3 + 0.45 * row), length * row, 0 }, Light .. (isCore and "c0" or "00")
            end,
        }
    end)
    return MeshRenderer {
        mesh = s.mesh { shafts, triangles = { 40, 40 }, keepsOrder = true, shading = { strength = 0 } },
        materials = { Material { shader = "shaders/particles", blend = "Additive" } },
        sortingOrder = -2,
    }
end

local Corners = { { 0, 0 }, { 0, 1 }, { 1, 1 }, { 1, 0 } }

local shadow = object "shadow" {
    position = { 0, 0.02, 0 },
    scale = { 2.7, 1, 2.1 },
    MeshRenderer {
        mesh = Mesh {
            positions = each(Corners, function(corner) return { corner[1] - 0.5, 0, corner[2] - 0.5 } end),
            uvs = Corners,
            indices = { 0, 1, 2, 0, 2, 3 },
        },
        materials = { Material { shader = "shaders/contact_shadow", colors = { _Color = "#584878" } } },
    },
}

local function burst(look)
    return object "burst" {
        position = { 0, Height + 0.2, 0.3 },
        effects.sparkle "flash" { autoplay = false, scale = 2, position = { 0, 0.7, 0 } },
        effects.stars "stars" { autoplay = false, burst = 12, scale = 1.3, colors = { Light, "#ffc53d", "#ffffff" } },
        look.confetti and effects.confetti "confetti" { autoplay = false, scale = 1.3 },
        timeline.director {
            timeline.particles { "flash", duration = 2.4 },
            timeline.particles { "stars", duration = 2.4 },
            look.confetti and timeline.particles { "confetti", duration = 2.4 } or false,
        },
    }
end

--- { body, trim }: tints of the UI's palette; `clasp` and `crest`: shapes for its front and top; `confetti`, `scale`.
return function(look)
    return object {
        LootBoxObject {
            rigAnimator = "rig",
            boxRaysAnimator = "rays",
            boxHolePosition = "keyhole",
            lootBoxResourceSpawnLocator = "spawn",
            trailObject = "trail",
            burstFXPlayableDirector = "burst",
        },
        object "rig" {
            scale = look.scale,
            Animator {},
            object "Body" {
                from = body(look),
                object "Lid" {
                    position = { 0, Height, -Front },
                    object "dome" { from = lid(look), position = { 0, 0, Front } },
                },
                object "keyhole" { position = { 0, 0.58, Front + 0.2 } },
                effects.trail "trail" { active = false, position = { 0, 1, 0 }, width = 1.5, lifetime = 0.25 },
            },
        },
        object "rays" {
            active = false,
            position = { 0, Height, 0.1 },
            Animator {},
            -- Behind the gold, which would cut them off.
            object "Beams" { position = { 0, 0, -0.52 }, beams() },
            effects.twinkle "glints" { position = { 0, 0.5, 0 }, scale = 1.1, order = -1 },
        },
        shadow,
        object "spawn" { position = { 0, Height + 0.25, 0.3 } },
        burst(look),
    }
end
