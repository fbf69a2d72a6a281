-- Obstacles. Their kind says what the player must do, and fixes their size; an era only gives them a look.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local track = require "lib.track"

local obstacle = {}

obstacle.layer = GameLayers.Obstacles

--- Every box starts at the ground, an arch's too: it is `canSlideUnder` that lets a slider through.
obstacle.kinds = strict {
    hurdle = { height = 0.7, depth = 0.7 },
    arch = { height = 2.2, depth = 0.5, opening = 0.95 },
    pillar = { height = 2.3, depth = 1.1 },
    deck = { height = 1.2, depth = 4 },
    ramp = { height = 1.2, depth = 4 },
}

local Margin = 0.15
local records = {}

local function isFloor(kind) return kind == "deck" or kind == "ramp" end

--- The soft shade under something that covers so much ground.
function obstacle.contactShadow(width, depth)
    return object "shadow" {
        scale = { width + 0.8, 1, 1.25 * depth + 0.9 },
        MeshRenderer { mesh = "materials/contact_shadow/square", materials = { "materials/contact_shadow/material" } },
    }
end

--- The arrow that says "slide", at its height on the face of an arch.
function obstacle.slideArrow()
    return s.extrusion {
        { -0.3, 1.7 }, { 0, 1.5 }, { 0.3, 1.7 }, { 0.3, 1.47 }, { 0, 1.24 }, { -0.3, 1.47 }, depth = 0.1, color = palette.white, glow = 0.7,
    }
end

--- A tilted box whose top runs from the ground to the deck behind it.
function obstacle.slope(width, height, depth)
    local angle, length = math.atan(height, depth), math.sqrt(height ^ 2 + depth ^ 2)
    return object "slope" {
        layer = obstacle.layer, position = { 0, height, depth / 2 }, rotation = { -math.deg(angle), 0, 0 },
        BoxCollider { center = { 0, -height / 2, -(length + Margin) / 2 }, size = { width, height, length + Margin } },
    }
end

--- What the runner meets, to list in an object on `obstacle.layer`. For hazards that bring their own model.
function obstacle.body(kind, lanes, traits)
    local size = obstacle.kinds[kind]
    local width = (lanes or 1) * track.laneWidth - (isFloor(kind) and 0 or Margin)
    return {
        PlaceableObstacleBehaviour(with({ canSlideUnder = kind == "arch", canRunOnTop = isFloor(kind) }, traits)),
        kind == "ramp" and obstacle.slope(width, size.height, size.depth)
            or BoxCollider { center = { 0, size.height / 2, 0 }, size = { width, size.height, size.depth } },
        obstacle.contactShadow(width, size.depth),
    }
end

--- obstacle.hurdle { shapes, lanes = 1 or 3, triangles, traits }, and so on for each kind. It is met from -z.
for kind in pairs(obstacle.kinds) do
    obstacle[kind] = function(spec)
        local lanes = spec.lanes or 1
        local model = s.prop { triangles = spec.triangles or { 160 + 80 * lanes, 400 + 150 * lanes }, table.move(spec, 1, #spec, 1, {}) }
        local surface = isFloor(kind) and { materials = { "materials/world/road" } } or nil
        local template = object { layer = obstacle.layer, obstacle.body(kind, lanes, spec.traits), object "model" { from = model, [":MeshRenderer"] = surface } }
        records[template] = { kind = kind, lanes = lanes }
        return template
    end
end

--- The { kind, lanes } of a template that was made here.
function obstacle.recordOf(template)
    return records[template]
end

return obstacle
