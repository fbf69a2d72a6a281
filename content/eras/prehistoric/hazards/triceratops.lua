-- Charges down its lane, with its frill too high to jump.
local animation = require "lib.animation"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Skin, SkinDark = "#2f8cf0", "#1f5fc4"

local function horn(from, to, radius)
    return s.capsule { from = from, to = to, radius = { radius, 0.02 }, sides = 5, color = palette.bone, glow = 0.4, mirror = from[1] > 0 }
end

local body = s.blend {
    color = Skin, smooth = 0.2, glow = 0.15, paint = s.above(1.45, SkinDark, 0.2),
    s.sphere { at = { 0, 1.05, 0.2 }, radius = { 0.58, 0.62, 0.9 } },
    s.capsule { from = { 0, 1.1, 0.8 }, to = { 0, 1.3, 1.6 }, radius = { 0.3, 0.08 } },
}

local head = {
    s.group {
        at = { 0, 0.42, 0.15 }, turn = { -72, 0, 0 }, glow = 0.3,
        s.lathe { { 0, -0.12 }, { 0.62, 0 }, { 0.5, 0.06 }, sides = 12, color = palette.yellow },
        s.lathe { { 0.5, 0.06 }, { 0, 0.1 }, sides = 12, color = palette.red },
        s.group {
            s.cylinder { at = { 0, 0, 0.56 }, turn = { 90, 0, 0 }, radius = 0.1, top = 0, height = 0.22, sides = 4, color = palette.bone },
            copies = each({ -70, -35, 0, 35, 70 }, function(angle) return { turn = { 0, angle, 0 } } end),
        },
    },
    s.blend {
        color = Skin, smooth = 0.12, glow = 0.25, paint = s.below(-0.3, palette.cream),
        s.sphere { at = { 0, 0.05, -0.1 }, radius = 0.42 },
        s.sphere { at = { 0, -0.16, -0.45 }, radius = { 0.3, 0.25, 0.3 } },
    },
    staging.eyes({ 0.2, 0.14, -0.42 }, 0.12, SkinDark),
    horn({ 0.24, 0.35, -0.25 }, { 0.4, 0.78, -0.65 }, 0.1), horn({ 0, -0.02, -0.6 }, { 0, 0.22, -0.8 }, 0.09),
}

local function legs(name, z)
    local leg = s.lathe {
        { 0, -0.8 }, { 0.21, -0.8 }, { 0.2, -0.3 }, { 0.08, 0.22 }, at = { 0.33, 0, 0 }, mirror = true, sides = 7, color = SkinDark,
        paint = s.below(-0.7, palette.bone),
    }
    return object(name) { position = { 0, 0.8, z }, staging.look(200, leg) }
end

local function stride(rise, pitch, reach)
    return {
        beast = { ["position.y"] = rise, rotation = { pitch, 0, 0 } }, head = { rotation = { -pitch, 0, 0.6 * pitch } },
        fore = { rotation = { reach, 0, 0 } }, hind = { rotation = { -reach, 0, 0 } },
    }
end

return staging.passenger {
    size = { 1.1, 2.3, 2 }, passing = "Triceratops_Charge", dust = palette.cream,
    moving = animation.clip { loop = true, duration = 0.42, { 0, stride(0, -6, -30) }, { 0.2, stride(0.22, 7, 38) } },
    object "beast" {
        staging.look(260, body), legs("fore", -0.3), legs("hind", 0.65),
        object "head" { position = { 0, 1.2, -0.55 }, staging.look(800, head) },
    },
}
