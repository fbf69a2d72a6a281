-- Water spurts between the planks, and then the kraken's arm comes through them.
local colors = require "../_colors"
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Skin, Sucker = "#a02fd8", "#ffc0e0"
local Joints, JointLength, Rising = 5, 0.68, 0.35

local function girth(height) return 0.492 - 0.088 * height / JointLength end

local function limb(joint)
    return joint <= Joints and object("joint" .. joint) { position = { 0, joint > 1 and JointLength or 0, 0 }, limb(joint + 1) }
end

local joints = each(Joints, function(joint) return { id = "joint" .. joint, at = { 0, (joint - 1) * JointLength, 0 } } end)

--- A single skin, which each joint hands on to the next, so that it bends without an edge.
local arm = s.mesh {
    triangles = { 800, 1200 }, joints = joints,
    s.group {
        joint = "joint1",
        paint = each(Joints - 1, function(joint)
            return s.beyond { at = { 0, joint * JointLength, 0 }, towards = { 0, 1, 0 }, joint = "joint" .. joint + 1, soft = JointLength }
        end),
        s.sweep {
            { 0, 0, 0, girth(0) }, { 0, Joints * JointLength, 0, girth(Joints * JointLength) },
            sides = 8, steps = 4 * Joints, color = Skin, gloss = 0.6, glow = 0.3,
        },
        each(2 * Joints, function(row)
            local height = (row // 2 + (row % 2 == 0 and -0.3 or 0.2)) * JointLength
            local radius = girth(height)
            return s.sphere { at = { 0.4 * radius, height, -0.85 * radius }, radius = { 0.33 * radius, 0.33 * radius, 0.2 * radius }, color = Sucker, glow = 0.6, mirror = true }
        end),
    },
}

--- A hole that keeps to its lane, as there may be another beside it.
local crater = {
    s.lathe { { 0.61, 0.015 }, { 0.55, 0.04 }, sides = 10, color = colors.jet },
    s.lathe { { 0.55, 0.03 }, { 0.5, 0.12 }, { 0, 0.05 }, sides = 10, color = palette.foam, glow = 0.7 },
    s.group { s.box { at = { 0, 0.15, 0.55 }, size = { 0.2, 0.42, 0.05 }, turn = { 12, 0, 8 }, color = colors.woodDark }, copies = s.around(7) },
}

--- A wave runs up the arm, wider towards the tip.
local sway = each(Joints, function(joint)
    local Steps, Period = 8, 1.2
    return timeline.animate { "joint" .. joint, "rotation", each(Steps + 1, function(step)
        local share = (step - 1) / Steps
        return { share * Period, { -1.2 * joint ^ 2 + 4, 0, 1.6 * joint ^ 2 * math.sin(2 * math.pi * share - 1.1 * joint) }, "Linear" }
    end) }
end)

return object {
    PlaceableKrakenTentacle { krakenTentacle = "tentacle", warningEffect = "omen", warningTimeline = "warn", emergeTimeline = "emerge", idleTimeline = "sway" },
    object "omen" {
        staging.warning {},
        effects.dust "spurts" { world = false, perUnit = 0, perSecond = 22, sprites = { "dot" }, colors = { palette.foam, palette.water }, radius = 0.5, spread = 20, speed = { 2, 4 } },
    },
    object "tentacle" {
        layer = obstacle.layer, staging.box(1.1, 2.3, 1.1),
        object "crater" { staging.look(200, crater) },
        object "arm" {
            limb(1), SkinnedMeshRenderer { mesh = arm, materials = { "materials/world/solid" }, joints = each(joints, function(joint) return joint.id end) },
        },
    },
    staging.debris("boards", { colors.plank, colors.woodDark, palette.foam }, { burst = 24, speed = { 6, 11 } }),
    timeline.director "warn" { duration = 0.1, timeline.show "omen", timeline.sound "Kraken_Bubbles" },
    timeline.director "emerge" {
        timeline.hide "omen", timeline.sound "Kraken_Rise", timeline.particles { "boards", duration = 0.7 },
        timeline.change { "arm", "scale", from = { 0.7, 0.05, 0.7 }, to = 1, duration = Rising, ease = "OutBack" },
    },
    timeline.director "sway" { loop = true, sway },
}
