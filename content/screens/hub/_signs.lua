-- Flat, round pictures that stand in the room and face -z.
local s = require "lib.shapes"

local signs = {}

local Sides, PictureSide, SoftScale = 40, 512, 0.25

local unitDisc = s.mesh {
    s.raw {
        points = each(Sides, function(index) return { math.sin(2 * math.pi * index / Sides), math.cos(2 * math.pi * index / Sides), 0 } end),
        faces = { each(Sides, function(index) return index end) },
        textureSize = 2, color = "#ffffff", shade = 0,
    },
}

--- Of a `drawing` in a square of 512. A `seeThrough` one blends by its alpha. A `soft` one has no edges, and
--- takes a sixteenth of the memory.
function signs.material(drawing, seeThrough, soft)
    return Material {
        shader = "shaders/unlit",
        keywords = { "TEXTURED" },
        textures = { _Texture = picture { svg(PictureSide, PictureSide, drawing), scale = soft and SoftScale or nil, halvable = not soft } },
        blend = seeThrough and "Alpha" or nil,
        queue = seeThrough and 2900 or nil,
    }
end

--- { position, radius }, and a `material` or the `drawing` for one.
function signs.disc(name)
    return function(spec)
        return object(name) {
            position = spec.position,
            scale = spec.radius,
            MeshRenderer { mesh = unitDisc, materials = { spec.material or signs.material(spec.drawing, spec.seeThrough, spec.soft) } },
        }
    end
end

return signs
