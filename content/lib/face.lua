-- The features that the characters' heads have in common: eyes, mouths, noses and ears.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local face = {}

local Eye = [[
<linearGradient id="iris" x2="0" y2="1">
  <stop offset="0.15" stop-color="%s"/><stop offset="1" stop-color="%s"/>
</linearGradient>
<linearGradient id="white" x2="0" y2="1">
  <stop offset="0.08" stop-color="#cfc6e6"/><stop offset="0.35" stop-color="%s"/>
</linearGradient>
<rect width="128" height="128" fill="url(#white)"/>
<g transform="translate(64 64) scale(%.4f)">
  <ellipse rx="61" ry="79" fill="url(#iris)" stroke="#1c2238" stroke-width="6"/>
  <ellipse cy="-6" rx="43" ry="56" fill="#1d1226"/>
  <ellipse cx="-19" cy="%d" rx="20" ry="23" fill="#fff"/>
  <circle cx="22" cy="30" r="9" fill="#fff"/>
</g>]]

--- { dark, light, size = 1, white, lidded }: the picture of an eye, from the colours of its iris.
--- Under a heavy lid the glint sits lower, where it still shows.
function face.eye(spec)
    local scale = (spec.size or 1) * 128 / 240
    return picture(svg(128, 128, Eye:format(spec[1], spec[2], spec.white or "#fff", scale, spec.lidded and 2 or -34)))
end

--- A shape drawn in the xy plane, as a decal for the front of a head.
function face.decal(shape)
    return s.with(shape, { at = { 0, 0, 0.7 }, detail = 2.5 })
end

--- { y, width = 1, depth = 1, closed }: decals of a smile whose upper lip is at `y`.
function face.smile(spec)
    local function sized(points)
        return each(points, function(point)
            return { point[1] * (spec.width or 1), spec.y + point[2] * (spec.depth or 1), point[3], point[4] }
        end)
    end
    local lip = face.decal(s.sweep {
        path = sized {
            { 0, 0.003, 0.002, 0.0045 }, { 0.04, -0.01, 0.002, 0.0052 }, { 0.082, 0.001, 0.002, 0.005 },
            { 0.104, 0.021, 0.002, 0.0035 },
        },
        sides = 4, up = { 0, 0, 1 }, color = palette.ink, mirror = true,
    })
    if spec.closed then return lip end
    return {
        face.decal(s.extrusion {
            points = sized {
                { 0, -0.001, 0 }, { 0.04, -0.011 }, { 0.082, 0, 0 }, { 0.056, -0.047 }, { 0, -0.068 }, { -0.056, -0.047 },
                { -0.082, 0, 0 }, { -0.04, -0.011 },
            },
            curved = true, depth = 0.008, color = palette.mouth, joint = "Jaw",
        }),
        face.decal(s.extrusion {
            points = sized { { 0.043, -0.052, 0 }, { 0, -0.033 }, { -0.043, -0.052, 0 }, { 0, -0.064 } },
            curved = true, depth = 0.02, color = palette.tongue, joint = "Jaw",
        }),
        lip,
    }
end

--- A decal of the line from the nose down to the lip.
function face.philtrum(top, bottom)
    return face.decal(s.capsule {
        from = { 0, top, 0.001 }, to = { 0, bottom, 0.001 }, radius = 0.004, sides = 4, color = palette.ink,
    })
end

--- Decals of two front teeth that hang from a lip at `y`.
function face.frontTeeth(y, length)
    return face.decal(s.extrusion {
        { 0.002, y, 0 }, { 0.026, y - 0.008, 0 }, { 0.025, y - length }, { 0.002, y - length },
        round = 0.006, depth = 0.02, color = palette.white, glow = 0.4, shade = 0, mirror = true,
    })
end

--- { at, color = ink, scale }: a shiny button nose.
function face.nose(spec)
    return s.sphere(with({
        radius = { 0.035, 0.025, 0.025 }, deform = s.taper(1.3, 0.026), color = palette.ink, gloss = 1, detail = 2,
        shadeless = true,
    }, spec))
end

--- Paint for both cheeks, from the place of the right one.
function face.blush(at, color)
    return s.sphere { at = at, radius = 0.05, color = color or palette.blush, soft = 0.09, opacity = 0.7, mirror = true }
end

--- Curls an ear or a gill sideways, towards -x.
function face.curl(degrees, length)
    return s.bend(-degrees, length, { 0, 90, 0 })
end

--- The path of a sweep in the shape of a leaf that stands along y.
function face.leaf(width, from, to)
    local length = to - from
    return {
        { 0, from, 0, 0.55 * width }, { 0, from + 0.36 * length, 0, width }, { 0, from + 0.72 * length, 0, 0.6 * width },
        { 0, to, 0, 0.1 * width },
    }
end

--- { width, length, color, inner, tip, at, turn, deform }: an ear that stands along y with its hollow towards +z.
function face.ear(spec)
    local width, length = spec.width, spec.length
    local hollow = { at = { 0, 0.48 * length, 0.62 * width }, radius = { 0.58 * width, 0.33 * length, 0.42 * width } }
    return s.blend {
        color = spec.color, at = spec.at, turn = spec.turn, deform = spec.deform, cells = 56, smooth = 0.015, shade = 0.6,
        s.sweep {
            { 0, 0, 0, 0.55 * width }, { 0, 0.45 * length, 0, width }, { 0, 0.76 * length, 0, 0.76 * width },
            { 0, length - 0.3 * width, 0, 0.3 * width }, thickness = 0.55, up = { 0, 0, 1 },
        },
        s.carve(s.sphere(hollow)),
        paint = {
            spec.tip and s.above(0.8 * length, spec.tip) or false,
            s.stamp {
                at = { 0, 0.48 * length, 0.55 * width }, radius = { 0.58 * width, 0.32 * length }, depth = width,
                color = spec.inner,
            },
        },
    }
end

--- { radius, color, inner, at, turn }: a small round ear with its hollow towards +z.
function face.roundEar(spec)
    local radius = spec.radius
    return s.blend {
        color = spec.color, at = spec.at, turn = spec.turn, cells = 28, smooth = 0.012, shade = 0.6,
        s.sphere { radius = { radius, 1.1 * radius, 0.58 * radius } },
        s.carve(s.sphere { at = { 0, 0.1 * radius, 0.75 * radius }, radius = 0.6 * radius }),
        paint = s.sphere { at = { 0, 0.1 * radius, 0.55 * radius }, radius = 0.62 * radius, color = spec.inner },
    }
end

return face
