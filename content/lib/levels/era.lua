-- Makes an era's level database from what is in its folder; docs/levels.md has the whole story.
local block = require "lib.levels.block"
local eraMusic = require "lib.levels.era_music"
local legend = require "lib.levels.legend"
local lessons = require "lib.levels.lessons"
local piece = require "lib.levels.piece"
local unlockLayouts = require "lib.levels.unlock_layouts"

local era = {}

local Speeds, SpecialSpeeds = TrackMeasures.Speeds, TrackMeasures.SpecialPathSpeeds
local FlightSpeed, SecondsPerSkyBar = 24, 0.12
local UsualWeight = 10
local PowerUps = { "placeables/Powerup_Magnet", "placeables/Powerup_Shield", "placeables/Powerup_JetPack" }
--- Fixed orders of blocks.
local Sequences = {
    era_unlock = { "race_start_12", "welcome_12" }, path_unlock = { "gate_unlock_14" },
    tutorial = { "lesson_start_12", "lesson_moves_12", "lesson_in_the_air_12", "lesson_alone_12" },
}

--- What a straight piece dresses unless another claims it.
local StraightTypes = {
    "RaceStart", "Basic", "Side", "Side1", "Side2", "Side3", "Side4", "Side5", "SideTransition",
    "SpecialIntro", "Special", "SpecialIntro2", "Special2", "SpecialOutro",
}

local function stageName(speed) return "stage_" .. speed end
local function entryPathOf(folder) return "catalogs/eras/" .. block.nameOf(folder) end

local function portalPathOf(folder)
    return ("%s/portals/ptl_%s_Portal"):format(folder, block.nameOf(folder):gsub("^.", string.upper))
end

--- What the files of a folder make, by asset path. Modules are left out.
local function assetsIn(folder)
    local found = {}
    for _, file in ipairs(files(folder)) do
        local assetPath = not file:find "/_" and file:match "^(.*)%.lua$"
        local made = assetPath and require(assetPath)
        for name, inner in pairs(made and made["$assets"] or {}) do found[assetPath .. "/" .. name] = inner end
        if made and not made["$assets"] then found[assetPath] = made end
    end
    return found
end

--- The layouts by set and name, and the file of each by name. Several may add to one set.
local function layoutsIn(folder)
    local sets, homes = {}, {}
    local function add(file, set, layouts)
        sets[set] = with(sets[set], layouts)
        for name in pairs(layouts) do homes[name] = file end
    end

    for _, file in ipairs(files(folder)) do
        for set, layouts in pairs(require(file)) do add(file, set, layouts) end
    end
    for set, layouts in pairs(require "lib.levels.common_layouts") do
        if not sets[set] then add("lib/levels/common_layouts.lua", set, layouts) end
    end
    add("lib/levels/unlock_layouts.lua", "Scripted", unlockLayouts(sets.SpecialCrossroad.gate_open))
    add("lib/levels/lessons.lua", "Scripted", lessons)
    return sets, homes
end

local function speedsOf(layout, set)
    if set == "Jetpack" then return { FlightSpeed } end
    local range = layout.speeds or { Speeds[1], Speeds[#Speeds] }
    return each(set:find "^Special" and SpecialSpeeds or Speeds, function(speed)
        return speed >= range[1] and speed <= range[2] and speed or nil
    end)
end

--- Collects the templates that a run may ask for, each under the last word of its path.
local function newQualityCatalog()
    local paths, catalog = {}, {}

    function catalog.use(assetPath)
        local name = block.nameOf(assetPath)
        assert((paths[name] or assetPath) == assetPath, ("%s and %s have the same name"):format(paths[name], assetPath))
        paths[name] = assetPath
        return name
    end

    function catalog.finish()
        local elements = {}
        for name, assetPath in pairs(paths) do
            table.insert(elements, { id = name, assets = { assetPath, assetPath, assetPath } })
        end
        return AssetsQualityCatalog { elements = elements }
    end

    return catalog
end

local function environmentOf(folder, cameras, use)
    local records, ids, claimed = {}, {}, {}
    for assetPath, template in pairs(assetsIn(folder .. "/pieces")) do
        local record = piece.recordOf(template)
        if record then
            ids[template] = use(assetPath)
            table.insert(records, with({ place = template }, record, { id = ids[template] }))
            for _, blockType in ipairs(record.blocks or {}) do claimed[blockType] = true end
        end
    end
    local unclaimed = each(StraightTypes, function(blockType) return not claimed[blockType] and blockType or nil end)

    return EnvironmentPiecesCatalog {
        pieces = each(records, function(record)
            return {
                id = record.id, place = ids[record.place], shape = record.shape, blockFlags = record.blocks or unclaimed, cameraTypeFlags = cameras,
                category = record.category, isTransition = record.leadsTo ~= nil, transitionCategory = record.leadsTo,
                probability = UsualWeight, ambientType = record.mood,
            }
        end),
    }
end

local function stageOf(speed, entriesByType)
    local sets = {}
    for blockType, entries in pairs(entriesByType) do
        table.insert(sets, { name = blockType, type = blockType, blockEntries = entries })
    end
    return LevelStage { stageSpeed = speed, blockSets = sets }
end

--- The assets of an era's "levels.lua", from its "obstacles", "pieces/", "blocks/", "moods", "sky" and "portals".
---   legend:    its own characters, for all its layouts
---   spawned:   the templates that code asks for by name, such as its projectiles
function era.levels(spec)
    local folder, quality = path "./", newQualityCatalog()
    local obstacles = {}
    for name, template in pairs(require(folder .. "/obstacles")["$assets"]) do obstacles[folder .. "/obstacles/" .. name] = template end
    local context = { entry = entryPathOf(folder), legend = with(legend.standard(obstacles), spec.legend), use = quality.use }
    function context.pathOf(name, speed) return ("%s/levels/%s_%d"):format(folder, name, speed) end

    local made, stages, cameras, faults = {}, {}, { "Behind" }, {}
    local layoutsBySet, homes = layoutsIn(folder .. "/blocks")
    local function add(layout, speed, stage)
        local assetPath = context.pathOf(layout.name, speed)
        assert(not made[block.nameOf(assetPath)], ("two layouts are called %s"):format(layout.name))
        local fault
        made[block.nameOf(assetPath)], fault = block.make(layout, speed, context)
        if fault then fault = ("%s: %s"):format(homes[layout.name], fault) end
        if fault ~= faults[#faults] then table.insert(faults, fault) end
        if stage then
            stages[stage] = stages[stage] or {}
            stages[stage][layout.type] = stages[stage][layout.type] or {}
            table.insert(stages[stage][layout.type], { levelBlock = assetPath, weight = layout.weight or UsualWeight })
        end
    end

    for set, layouts in pairs(layoutsBySet) do
        for name, given in pairs(layouts) do
            local isSky, isScripted = set == "Jetpack", set == "Scripted"
            local usual = { name = name, type = (isSky or isScripted) and "Basic" or set, secondsPerBar = isSky and SecondsPerSkyBar or nil }
            for _, speed in ipairs(speedsOf(given, set)) do
                add(with(usual, given), speed, isSky and "Jetpack" or not isScripted and stageName(speed))
            end
            table.insert(cameras, given.camera)
        end
    end
    if #faults > 0 then
        local report = "these layouts are faulty:\n" .. table.concat(faults, "\n")
        error(setmetatable({}, { __tostring = function() return report end }))
    end

    for _, speed in ipairs(Speeds) do made[stageName(speed)] = stageOf(speed, stages[stageName(speed)]) end
    made.Jetpack = stageOf(0, stages.Jetpack)
    for name, blocks in pairs(Sequences) do
        made[name] = LevelBlockSequence { sequence = each(blocks, function(blockName) return folder .. "/levels/" .. blockName end) }
    end

    made.environment = environmentOf(folder, cameras, quality.use)
    quality.use(folder .. "/sky")
    quality.use(portalPathOf(folder))
    each(PowerUps, quality.use)
    each(spec.spawned or {}, quality.use)
    made.quality = quality.finish()
    return assets(made)
end

--- The catalog entry of the era in a folder. `phases` are the lengths of the special path's two phases, in blocks, at
--- each of its three speeds, and `music` is the name of its bank; the other fields are the entry's own.
function era.entry(folder, fields)
    local levels = folder .. "/levels/"
    local stages = each(Speeds, function(speed) return levels .. stageName(speed) end)
    table.insert(stages, levels .. "Jetpack")

    local entry = with({
        levelStages = stages, environmentPiecesCatalog = levels .. "environment", qualityCatalog = levels .. "quality",
        eraSequence = levels .. "era_unlock", specialPathSequence = levels .. "path_unlock", tutorialSequence = levels .. "tutorial",
        unlockPortal = folder .. "/portals/unlock_portal",
        skyDome = "sky", jetPackPowerUpHeight = 10,
        specialPathsPhasesPerSpeeds = each(SpecialSpeeds, function(speed, index)
            return { speed = speed, phase1 = fields.phases[index][1], phase2 = fields.phases[index][2] }
        end),
    }, fields.music and eraMusic.fields(fields.music), fields)
    entry.phases, entry.music = nil, nil
    return EraCatalogEntry(entry)
end

return era
