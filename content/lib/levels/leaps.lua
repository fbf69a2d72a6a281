-- What throws the runner up, and the gold along its way.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local picture = require "lib.levels.picture"
local s = require "lib.shapes"
local shots = require "lib.levels.shots"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"
local track = require "lib.track"

local leaps = { span = 24 }

local Height, UsualBars = 4, 8
--- The share of the way that is lined with gold.
local Lined = 0.73
--- The bars are small, since whoever runs past sees them from below, one behind the other. Their lift makes up for that.
local BarScale, BarLift = 0.55, 0.25

--- A parabola that comes down `drop` lower than it began.
function leaps.curve(drop)
    return { { 0, 0, 4 * Height }, { 0.5, Height, 0 }, { 1, -drop, -4 * (Height + drop) } }
end

--- The legend's entry for a jet that is stepped on. Its gold leads over to the next lane on the `side`, -1 or 1, if any.
function leaps.pad(template, side)
    return { template = template, data = { PushUpData { jumpCurve = leaps.curve(0), jumpDistance = leaps.span } }, leap = { side = side } }
end

--- For the `place` of a layout with a legend of its own: the gold over each entry with a `leap`, which may also say how
--- high (`top`) and how far past the row's middle (`lip`) it begins, and which `shot` films it. Each has `count` bars, 8
--- if absent.
function leaps.gold(layout, count)
    local bars = {}
    count = count or UsualBars
    for lane = -1, 1 do
        for row, character in layout[lane + 2]:gmatch "()(.)" do
            local leap = (layout.legend[character] or {}).leap
            if leap and leap.shot then
                local lip = picture.middleOf(row) + leap.lip
                table.insert(bars, shots.from(lip - 1, leap.shot, lane))
                table.insert(bars, shots.from(lip + leaps.span + 1, "Behind"))
            end
            for bar = 1, leap and count or 0 do
                local share = Lined * bar / count
                local aside = (leap.side or 0) * math.min(math.max(4 * share - 1, 0), 1)
                local y, z = (leap.top or 0) + BarLift + 4 * Height * share * (1 - share), picture.middleOf(row) + (leap.lip or 0) + share * leaps.span
                table.insert(bars, { template = "placeables/GoldBar", at = { (lane + aside) * track.laneWidth, y, z }, scale = BarScale })
            end
        end
    end
    return bars
end

local Bubbling = { 1, 0.16, 1 }

--- Slender and soon gone, so that the runner is seen on top of it.
local spout = s.group {
    glow = 0.8, shadeless = true,
    s.lathe { { 0.36, 0 }, { 0.2, 0.35 }, { 0.14, 1.2 }, { 0.17, 1.9 }, { 0, 2.1 }, sides = 10, color = palette.water, paint = s.above(1.4, palette.foam, 0.6) },
    s.lathe {
        { 0.09, 0 }, { 0.07, 0.6 }, { 0, 1.05 }, sides = 6, color = palette.foam,
        copies = each(5, function(index) return { at = { 0.06 * math.sin(1.257 * index), 0.1, 0.06 * math.cos(1.257 * index) }, turn = { 11 * math.cos(1.257 * index), 0, -11 * math.sin(1.257 * index) } } end),
    },
}
local arrow = s.extrusion {
    { -0.36, 0 }, { 0, 0.36 }, { 0.36, 0 }, { 0.36, -0.24 }, { 0, 0.1 }, { -0.36, -0.24 }, depth = 0.08, color = palette.water, glow = 1, shadeless = true,
    copies = { {}, { at = { 0, 0.42, 0 } } },
}

--- A jet of water that throws the runner up: its `view`, the shapes of its `vent`, and the `seconds` that it spouts.
function leaps.jet(spec)
    return object {
        layer = GameLayers.PlayerTriggers,
        spec.view,
        -- Shallow: whoever steps on from the side, and late, is put back to the middle.
        BoxCollider { center = { 0, 1, 0.25 }, size = { 1, 2, 0.2 }, isTrigger = true },
        object "vent" { staging.look(300, spec.vent) },
        object "spout" { staging.look(260, spout) },
        object "arrow" { staging.look(100, arrow) },
        effects.dust "steam" { world = false, perUnit = 0, perSecond = 7, colors = { palette.foam }, spread = 15, speed = { 2, 3 }, seconds = 0.8 },
        staging.debris("spray", { palette.water, palette.foam }, { burst = 26, sprites = { "dot" }, facing = "Camera", spread = 22, speed = { 6, 10 }, seconds = { 0.35, 0.55 }, size = { 0.08, 0.2 } }),
        timeline.director "idle" {
            loop = true,
            timeline.animate { "spout", "scale", { { 0, Bubbling }, { 0.3, { 0.85, 0.26, 0.85 } }, { 0.6, Bubbling } } },
            timeline.animate { "arrow", "position.y", { { 0, 0.7 }, { 0.3, 0.9 }, { 0.6, 0.7 } } },
            timeline.animate { "arrow", "scale", { { 0, 1 } } },
        },
        timeline.director "push" {
            timeline.sound "Geyser_Burst", timeline.particles { "spray", duration = 0.8 },
            timeline.animate { "spout", "scale", { { 0, Bubbling }, { 0.14, 1, "OutBack" }, { spec.seconds, { 0.8, 0.9, 0.8 } }, { spec.seconds + 0.15, Bubbling, "InQuad" } } },
            timeline.animate { "arrow", "scale", { { 0, 1 }, { 0.1, 0 } } },
        },
    }
end

return strict(leaps)
