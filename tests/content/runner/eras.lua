-- Two bare eras for trying out the generator: roads without scenery, and a few things to put on them.
local track = require "lib.track"

local templates = {}

local function piece(paths)
    return object { active = false, EnvironmentPiece {}, paths }
end

local fork = { z = 30, name = "fork", lanes = "||." }

templates.road = piece(track.straight())
templates.cave = piece(track.straight())
templates.beach = piece(track.straight())
templates.beachAtNight = piece(track.straight())
templates.hill = piece(track.straight())
templates.caveMouth = object { active = false, EnvironmentPiece { length = 40 }, track.paths { { { z = 0 }, { z = 40 } } } }
templates.gate = object {
    active = false,
    EnvironmentPiece { portal = "mount", ambientType = "eras/prehistoric/moods/ember_dusk", jetpackColliders = { "roof" } },
    track.straight(),
    object "mount" {},
    object "roof" { active = false },
    object "scenery" { object "Dynamic" { object "statue" { Placeable {} } } },
}
templates.fork = piece(track.paths {
    { { z = 0 }, fork, { z = 70, lanes = "|||" }, { z = 120 } },
    { { from = "fork", lane = 1, lanes = ".|." }, { x = 20, z = 70, lanes = "|||" }, { x = 20, z = 120 } },
})
templates.rock = object { active = false, PlaceableObstacleBehaviour {} }
templates.pillar = object { active = false, PlaceableObstacleBehaviour { isIndistructible = true } }
templates.heap = object { active = false, PlaceableGroupBehaviour {} }

local elements = { { id = "sky", assets = { "eras/prehistoric/sky", "eras/prehistoric/sky", "eras/prehistoric/sky" } } }
for name in pairs(templates) do
    local template = asset("./eras/" .. name)
    table.insert(elements, { id = name, assets = { template, template, template } })
end
for _, name in ipairs { "Powerup_Magnet", "Powerup_Shield", "Powerup_JetPack", "sp_Ancient_Splash" } do
    local template = "placeables/" .. name
    table.insert(elements, { id = name, assets = { template, template, template } })
end

local function dressing(id, fields)
    fields.id, fields.category, fields.cameraTypeFlags = id, fields.category or "open", { "Behind" }
    return fields
end

local pieces = EnvironmentPiecesCatalog {
    pieces = {
        dressing("road", { probability = 10, blockFlags = { "RaceStart", "Basic", "Special" } }),
        dressing("fork", { probability = 10, shape = "CrossroadSideRight", blockFlags = { "SideCrossroad" } }),
        dressing("gate", {}),
        dressing("cave", { category = "underground" }),
        dressing("beach", { place = "beach", probability = 10, blockFlags = { "Side" } }),
        dressing("beachAtNight", { place = "beach", probability = 10, blockFlags = { "Side" } }),
        dressing("hill", { place = "hill", probability = 10, blockFlags = { "Side" } }),
        dressing("caveMouth", { isTransition = true, transitionCategory = "underground" }),
    },
}

local function era(id, level)
    return EraCatalogEntry {
        id = id, eraLevel = level, skyDome = "sky",
        environmentPiecesCatalog = pieces,
        qualityCatalog = AssetsQualityCatalog { elements = elements },
    }
end

templates.meadow = era("EraPrehistoric", 1)
templates.temple = era("EraAncient", 2)
return assets(templates)
