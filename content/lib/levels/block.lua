-- Turns a layout into the LevelBlock for one speed. docs/levels.md describes layouts.
local courses = require "lib.levels.courses"
local fairness = require "lib.levels.fairness"
local legend = require "lib.levels.legend"
local picture = require "lib.levels.picture"
local shots = require "lib.levels.shots"
local track = require "lib.track"

local block = {}

local BarsPerArc = 5
local Bend = { down = -0.6, sideways = 0.45, seconds = 3 }

--- What a layout may have besides its pictures.
local Fields = {
    name = true, type = true, speeds = true, weight = true, piece = true, camera = true, bend = true, legend = true, place = true,
    spawns = true, followedBy = true, shape = true, adaptToPath = true, secondsPerBar = true,
}

--- What a placement may have, and an entry of the legend.
local PlacementFields = {
    template = true, at = true, turn = true, scale = true, data = true, children = true, ignoresMirroring = true,
    offset = true, wide = true, meets = true, gold = true, leap = true,
}

--- What the quality catalog calls a template.
function block.nameOf(assetPath)
    return assetPath:match "[^/]+$"
end

--- A number that differs from one text to the next.
local function scramble(text)
    local number = 0
    for _, byte in utf8.codes(text) do number = (number * 31 + byte) % 1009 end
    return number
end

--- A placement is { template, at = { x, y, z }, turn = degrees, scale, data = its records or a function of the speed
--- that gives them, children = placements, ignoresMirroring }.
local function proxyOf(placement, speed, use)
    local data = placement.data
    return {
        id = use(placement.template), position = placement.at, scale = placement.scale,
        rotation = placement.turn and { 0, placement.turn, 0 }, IgnoreMirroring = placement.ignoresMirroring,
        customData = type(data) == "function" and data(speed) or data,
        children = placement.children and each(placement.children, function(child) return proxyOf(child, speed, use) end),
    }
end

--- The { z, y } of each gold bar in a lane.
local function goldIn(lane, speed, spacing)
    local bars, arcs, jumpLength = {}, {}, fairness.jump.duration * speed
    for row, entry in ipairs(lane) do
        if entry.gold == "arc" then table.insert(arcs, picture.middleOf(row)) end
    end
    for _, middle in ipairs(arcs) do
        for bar = 1, BarsPerArc do
            local share = (bar - 0.5) / BarsPerArc
            table.insert(bars, { middle + (share - 0.5) * jumpLength, 4 * fairness.jump.height * share * (1 - share) })
        end
    end

    local function isOnLine(z)
        for _, middle in ipairs(arcs) do
            if math.abs(z - middle) < jumpLength / 2 + spacing / 4 then return false end
        end
        local row = picture.rowAt(z)
        return lane[lane[row].meets == "ramp" and row + 1 or row].gold == "line"
    end
    for z = spacing / 2, track.pieceLength - spacing / 2, spacing do
        if isOnLine(z) then table.insert(bars, { z, picture.floorAt(lane, z) }) end
    end
    return bars
end

local function addPlacements(placements, lanes, road, speed, layout)
    local function place(entry, template, lane, y, z)
        local offset = entry.offset or { 0, 0, 0 }
        local turn = road.heading(z) + (entry.turn or 0)
        local x = road.centre(z) + lane * track.laneWidth * road.spread(z)
        table.insert(placements, with(entry, {
            template = template, at = { x + offset[1], y + offset[2], z + offset[3] }, turn = turn ~= 0 and turn or nil,
        }))
    end
    local function choose(templates, row)
        return type(templates) == "string" and templates or templates[scramble(layout.name .. row) % #templates + 1]
    end

    for row = 1, picture.rows do
        local z, middle = picture.middleOf(row), lanes[0][row]
        local isWide = middle.wide and middle.meets == lanes[-1][row].meets and middle.meets == lanes[1][row].meets
        for lane = -1, 1 do
            local entry = lanes[lane][row]
            if entry.template and (lane == 0 or not isWide) then
                place(entry, choose(isWide and entry.wide or entry.template, row), lane, 0, z)
            end
        end
    end
    for lane = -1, 1 do
        for _, bar in ipairs(goldIn(lanes[lane], speed, (layout.secondsPerBar or picture.secondsPerBar) * speed)) do
            place({}, legend.goldBar, lane, bar[2], bar[1])
        end
    end
end

local function checkPicture(lanes, speed)
    for lane = -1, 1 do
        for row, entry in ipairs(lanes[lane]) do
            assert(entry.meets ~= "ramp" or picture.kindAt(lanes[lane], picture.middleOf(row + 1)) == "deck", "a ramp leads to a deck")
        end
    end
    local fault = fairness.faultOf(lanes, speed)
    assert(not fault, fault)
end

local function placementsOf(layout, speed, characters)
    for field in pairs(layout) do
        assert(type(field) == "number" or Fields[field], ("a layout has no field '%s'"):format(field))
    end
    local ways = courses[layout.shape or "Straight"].ways
    local placements = shots.along(ways, speed, layout.camera)
    table.move(layout.place or {}, 1, #(layout.place or {}), #placements + 1, placements)
    for first = 1, #layout, 3 do
        local lanes = picture.read({ table.unpack(layout, first, first + 2) }, characters)
        checkPicture(lanes, speed)
        addPlacements(placements, lanes, assert(ways[first // 3 + 1], "there are more pictures than ways"), speed, layout)
    end
    for _, placement in ipairs(placements) do
        for field in pairs(placement) do assert(PlacementFields[field], ("what it places has no field '%s'"):format(field)) end
    end
    table.sort(placements, function(a, b) return a.at[3] < b.at[3] end)
    return placements
end

local function chainOf(blockPaths)
    return {
        successorNodesData = each(blockPaths, function(blockPath, index) return { guid = tostring(index), levelBlock = blockPath } end),
        nodeLinks = each(#blockPaths - 1, function(index) return { baseNodeGuild = tostring(index), targetNodeGuid = tostring(index + 1) } end),
    }
end

--- `era` has the `legend`, the path of its catalog `entry`, `pathOf(name, speed)` for its blocks, and `use(template)`,
--- which lists a template in its quality catalog and gives its id. A faulty layout gives nil and the reason.
function block.make(layout, speed, era)
    local isSound, placements = pcall(placementsOf, layout, speed, with(era.legend, layout.legend))
    if not isSound then return nil, ("%s: %s"):format(layout.name, placements:gsub("^[^ ]*:%d+: ", "")) end

    each(layout.spawns or {}, era.use)
    local sideways = layout.shape and 0 or Bend.sideways * (scramble(layout.name) % 5 - 2) / 2
    return LevelBlock {
        era = era.entry, blockSpeed = speed, blockType = layout.type, roadShape = layout.shape, cameraType = layout.camera,
        forcePiece = layout.piece ~= nil, pieceId = layout.piece, adaptToPath = layout.adaptToPath,
        curvature = layout.bend or { sideways, Bend.down }, curvatureSpeed = Bend.seconds,
        placeables = each(placements, function(placement) return proxyOf(placement, speed, era.use) end),
        successorSequenceData = layout.followedBy and chainOf(each(layout.followedBy, function(name) return era.pathOf(name, speed) end)),
    }
end

return block
