-- What the larger pickups share.
local animation = require "lib.animation"
local effects = require "lib.effects"
local s = require "lib.shapes"

local pickup = {}

local Height = 1

function pickup.shadow(size)
    return object "shadow" { from = require "characters.shadow", position = { 0, 0.02, 0 }, scale = size }
end

--- It bobs and turns from side to side, but never shows its edge: its outline is what tells the player which it is.
local hover = animation.playing(animation.clip {
    loop = true,
    duration = 1.6,
    tracks = {
        model = {
            rotation = { { 0, { 0, -32, 6 } }, { 0.8, { 0, 32, -6 } } },
            scale = { { 0, 1 }, { 0.4, 1.08 }, { 0.8, 1 }, { 1.2, 1.08 } },
        },
        float = { ["+position.y"] = { { 0, -0.08 }, { 0.8, 0.12 } } },
    },
})

--- The parts that show a pickup: its shapes, about a unit across and facing -z, inside a halo of the colour `halo`.
--- `height` and `scale` are optional.
function pickup.hovering(description)
    local function halo(name, options)
        return effects.particles(name)(with({ loops = true, headStart = 3, position = { 0, 0, 0.45 } }, options))
    end
    local fade = { { 0, "#ffffff00" }, { 0.3, "#ffffff" }, { 0.7, "#ffffff" }, { 1, "#ffffff00" } }
    return {
        Animator { controller = hover },
        object "float" {
            position = { 0, description.height or Height, 0 }, scale = description.scale,
            object "model" {
                MeshRenderer {
                    mesh = s.mesh { triangles = { 350, 1100 }, s.group { glow = 0.4, gloss = 0.45, shade = 0.5, table.unpack(description) } },
                    materials = { "materials/world/character" },
                },
            },
            halo("rays", {
                perSecond = 1, seconds = 2, sprites = { "rays" }, colors = { description.halo }, size = 2.7,
                angle = { 0, 360 }, spin = 35, colorOverLife = fade,
            }),
            halo("ring", {
                perSecond = 1.25, seconds = 1.2, sprites = { "ring" }, colors = { "#ffffff" }, size = 2.3,
                sizeOverLife = { { 0, 0.6 }, { 1, 1 } }, colorOverLife = fade,
            }),
        },
        pickup.shadow(1.3),
    }
end

--- A power-up of the `type`, which looks as `hovering` describes.
function pickup.powerUp(description)
    return object { PlaceablePowerUp { animator = ".", data = { powerUpType = description.type, isMagnetizable = true } }, pickup.hovering(description) }
end

return strict(pickup)
