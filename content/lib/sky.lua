-- The sky dome, flat pictures for it, and the moods that colour it.
-- Places are a bearing (0 is straight ahead) and a height, both in degrees.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local sky = { horizon = "#c7ebff" }

--- A blend that is cut short starts again from the mood before it, so it must be over within a piece, at any speed.
local BlendSeconds = 2.5

local Distance = 100
--- The sine of the angle over which a sea comes out of the haze on the horizon. The fog's shader has it too.
local SeaHaze = 0.04
local Foot = -9 -- Hills fade away at this height, behind the curve of the land.

local function place(bearing, height)
    local around, up = math.rad(bearing), math.rad(height)
    return { Distance * math.cos(up) * math.sin(around), Distance * math.sin(up), Distance * math.cos(up) * math.cos(around) }
end

--- The colour, letting the sky through by what `cover` lacks of 1, so that it suits every mood.
function sky.veiled(color, cover)
    return ("%s%02x"):format(color, math.floor(255 * math.min(math.max(cover, 0), 1) + 0.5))
end

--- A fan of triangles from the first of its points. colorAt(height) may stand for the colour.
function sky.figure(points, color)
    local function colorOf(index) return type(color) == "function" and color(points[index][2]) or color end
    return s.raw {
        points = each(#points, function(index) return place(table.unpack(points[index])) end),
        colors = each(#points, colorOf),
        faces = { each(#points, function(index) return index end) },
    }
end

--- Everything under a line that runs from left to right, fading into the haze. A mountain's line begins and ends at
--- `Foot`: higher up, its sides would be cut off upright, which shows in a flight.
function sky.silhouette(line, color)
    return s.sheet {
        columns = #line - 1, rows = 1,
        point = function(column, row)
            local bearing, height = table.unpack(line[column + 1])
            if row == 0 then return place(bearing, Foot), sky.veiled(color, 0) end
            return place(bearing, height), sky.veiled(color, 0.55 + height / 14)
        end,
    }
end

--- { height, peaks, color }: hills all the way round.
function sky.ridge(spec)
    local steps = 6 * spec.peaks
    return sky.silhouette(each(steps + 1, function(index)
        local phase = 2 * math.pi * (index - 1) / steps
        local peak = 1 - math.abs(math.sin(spec.peaks * phase / 2 + 0.9))
        return { math.deg(phase), spec.height - 4 + peak * (2.8 + 1.2 * math.sin(7 * phase)) + math.sin(5 * phase) }
    end), spec.color)
end

local function cloudColor(bottom, size)
    return function(height) return sky.veiled(palette.white, 0.72 + 0.28 * (height - bottom) / size) end
end

local function disc(bearing, height, radius, floor, color)
    local Sides = 18
    return sky.figure(each(Sides, function(index)
        local angle = 2 * math.pi * index / Sides
        return { bearing + radius * math.sin(angle), math.max(height + radius * math.cos(angle), floor) }
    end), color)
end

function sky.puff(bearing, height, radius)
    return disc(bearing, height, radius, -90, cloudColor(height - radius, 1.5 * radius))
end

--- A disc in a halo. Paint it first: the halo hides what is under it. It may be cut off at the height `floor`.
function sky.sun(bearing, height, radius, floor)
    local rings = { { 0, 1 }, { 1, 1 }, { 1.04, 0.6 }, { 1.5, 0.34 }, { 2.3, 0.13 }, { 3.6, 0 } }
    local Sides = 28
    local Squash = 0.92 -- Perspective stretches what is near the top of the screen.
    return s.sheet {
        columns = Sides, rows = #rings - 1,
        point = function(column, row)
            local reach, cover = table.unpack(rings[row + 1])
            local angle = 2 * math.pi * column / Sides
            local top = math.max(height + Squash * reach * radius * math.cos(angle), floor or -90)
            return place(bearing + reach * radius * math.sin(angle), top), sky.veiled(cover == 1 and "#fffbd6" or "#fff6cf", cover)
        end,
    }
end

--- A heap of puffs with a flat base, `size` degrees to either side. The picture ends 14 degrees up. In its right half,
--- the counters hide what is higher than 7.
function sky.cloud(bearing, height, size)
    local puffs = { { -0.75, 0.1, 0.25 }, { 0.72, 0.12, 0.28 }, { -0.35, 0.26, 0.36 }, { 0.18, 0.33, 0.47 } }
    return each(#puffs, function(index)
        local across, up, radius = table.unpack(puffs[index])
        return disc(bearing + across * size, height + up * size, radius * size, height, cloudColor(height, 0.6 * size))
    end)
end

local function hemisphere(side)
    return s.sheet {
        columns = 16, rows = 6,
        point = function(column, row) return place(22.5 * (column % 16), side * 15 * row), "#ffffff00" end,
    }
end

--- The gradient, clouds and hills that stand in for the dome on the lowest tier. It is so large only that it is never culled.
function sky.haze()
    local Heights = { -45, 0, 8, 17, 27, 90 }
    local gradient = s.sheet {
        columns = 12, rows = #Heights - 1, point = function(column, row) return place(30 * (column % 12), Heights[row + 1]), "#ffffff00" end,
    }
    local mesh = s.mesh {
        gradient, sky.cloud(-7, 9.5, 3.6), sky.cloud(1.5, 5.4, 2.6), sky.cloud(33, 10, 4.5), sky.cloud(-38, 9, 4.5),
        sky.ridge { height = 2.6, peaks = 23, color = "#000000" },
        triangles = { 700, 700 }, keepsOrder = true, shading = { strength = 0 },
    }
    return object "haze" { scale = 40, position = { 0, -100, 0 }, MeshRenderer { mesh = mesh, materials = { Material { shader = "shaders/haze" } } } }
end

--- Half the dome: `side` is 1 for the upper and -1 for the lower, which is drawn first so that hills cover it.
local function half(name, side, pictures)
    local mesh = s.mesh { hemisphere(side), pictures, triangles = { 2800, 2800 }, keepsOrder = true, shading = { strength = 0 } }
    local material = Material {
        shader = "shaders/sky",
        queue = 2400 + side,
        floats = { _Painted = 1, _Side = side },
        colors = { _HorizonColor = sky.horizon, _SkyColor = side < 0 and sky.horizon or nil },
    }
    return object(name) { MeshRenderer { mesh = mesh, materials = { material } } }
end

--- The sky's object, with a list of pictures on it: the later ones cover the earlier. Keep it near the camera.
function sky.dome(pictures)
    return object {
        SkyDomeView { skyRenderer = "above", groundRenderer = "below" },
        half("above", 1, pictures),
        half("below", -1, {}),
    }
end

--- { zenith, horizon, sea, plain, sun = { color, intensity, rotation, shadow }, ambient = { above, around, below },
--- fogStart, skyHeight, blend }. The fog and the lower half of the dome take the horizon's colour, or under it that of the
--- `sea`, if any, so the land has no visible end. `plain` stands for both sky and fog on the lowest tier, which has no dome.
function sky.mood(spec)
    local function gradient(color, size)
        return { overBright = 1, colorStart = color, colorEnd = spec.horizon, gradientSize = size }
    end
    local overall = palette.mix(spec.ambient.above, spec.ambient.around, 0.5)
    return LightingSettingsAsset {
        blendDuration = spec.blend or BlendSeconds,
        blendToSkyDome = true,
        sky = gradient(spec.zenith, spec.skyHeight or 0.5),
        ground = gradient(spec.sea or spec.horizon, SeaHaze),
        lightRotation = spec.sun.rotation,
        lightColor = spec.sun.color,
        intensity = spec.sun.intensity,
        shadowStrength = spec.sun.shadow or 1,
        enableFog = true,
        fogColor = spec.horizon,
        lowFogColor = spec.plain,
        fogStart = spec.fogStart or 38,
        fogEnd = 120,
        skyColor = spec.ambient.above,
        equatorColor = spec.ambient.around,
        groundColor = spec.ambient.below,
        ambientColor = overall,
        lowSkyColor = overall,
    }
end

return sky
