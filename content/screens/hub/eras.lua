-- What stands for each era in the hub: its gem on the wheel, its view through the portal, and what the portal whirls up.
local animation = require "lib.animation"
local effects = require "lib.effects"
local furniture = require "./room/_furniture"
local layout = require "./_layout"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local signs = require "./_signs"
local views = require "lib.cartoon.era_views"

local bone = s.group {
    color = palette.bone, glow = 0.2, shade = 0.2,
    s.capsule { from = { 0, -0.26, 0 }, to = { 0, 0.26, 0 }, radius = 0.06 },
    s.sphere { at = { 0.065, 0.3, 0 }, radius = 0.095, mirror = true },
    s.sphere { at = { 0.065, -0.3, 0 }, radius = 0.095, mirror = true },
}

local coin = s.cylinder {
    radius = 0.24, height = 0.08, round = 0.04, color = palette.brass, gloss = 0.8,
    paint = s.cylinder { radius = 0.15, height = 1, at = { 0, -0.5, 0 }, color = palette.ochreDark },
}

local Eras = {
    {
        color = "#76dc2e",
        flying = bone,
        view = views.prehistoric,
    },
    {
        color = "#3dbcff",
        flying = s.group { furniture.amphora(), at = { 0, -0.3, 0 }, scale = 0.85 },
        view = views.ancient,
    },
    {
        color = "#ff74c8",
        flying = coin,
        view = views.pirates,
    },
}

local GemRadius = 0.5

local function gem(era, view)
    local bezel = s.mesh {
        triangles = { 420, 700 }, seenFrom = layout.portalSeenFrom,
        s.torus { radius = GemRadius + 0.04, tube = 0.095, turn = { 90, 0, 0 }, color = era.color, gloss = 0.9, glow = 0.35 },
        s.torus { radius = GemRadius + 0.13, tube = 0.05, turn = { 90, 0, 0 }, at = { 0, 0, 0.05 }, color = palette.brass, gloss = 0.7 },
    }
    return object {
        MeshRenderer { mesh = bezel, materials = { "materials/world/solid" }, detailRange = 10 },
        signs.disc "view" { radius = GemRadius, material = view },
    }
end

local function portalEffect(era, view)
    local open = animation.clip {
        { 0, { iris = { scale = 0, ["+rotation"] = { 0, 0, -140 } } } },
        { 0.55, { iris = { scale = 1, ["+rotation"] = { 0, 0, 0 } } }, "OutCubic" },
    }
    return object {
        Animator { controller = animation.playing(open) },
        object "iris" { scale = 0, signs.disc "view" { radius = layout.portalOpening, material = view } },
        effects.particles "ripples" {
            position = { 0, 0, -0.9 }, loops = true, perSecond = 4, seconds = 0.6, size = 5, sprites = { "ring" }, light = true,
            colors = { era.color }, sizeOverLife = { { 0, 0.2 }, { 1, 1 } }, colorOverLife = { { 0.3, "#ffffff" }, { 1, "#ffffff00" } },
        },
    }
end

local made, portals = {}, {}
for level, era in ipairs(Eras) do
    local view = cookedPath .. "/view" .. level
    made["view" .. level] = signs.material(era.view)
    made["gem" .. level] = gem(era, view)
    made["effect" .. level] = portalEffect(era, view)
    made["flying" .. level] = s.mesh { triangles = { 80, 200 }, era.flying }
    portals[level] = { eraColor = era.color, eraGem = cookedPath .. "/gem" .. level, portalFX = cookedPath .. "/effect" .. level }
end
made.portals = PortalConfig { portalConfigs = portals }

return assets(made)
