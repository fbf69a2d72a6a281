-- What the side paths of all eras are made with. Each kind begins with a gate, whose sign shows from afar what is done there.
local animation = require "lib.animation"
local courses = require "lib.levels.courses"
local obstacle = require "lib.levels.obstacle"
local picture = require "lib.levels.picture"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local sidePath = {}

--- Clear of the road on both sides, and of a camera that follows a jump. The sign hangs so low that the counters do not
--- hide it from a runner who comes round the bend of a fork.
local HalfWidth, BeamHeight, SignHeight, SignSize = 3.3, 9, 6.35, 1.45
local FromStart = 2
--- A fork shows the sign over the arrow that points to the branch. The gate itself would be too far off to read in time.
local AtFork = { aside = 3.8, z = courses.forkAt - 3.95, height = 4.45, size = 1.15 }

local specs = {}

local swaying = animation.clip { loop = true, duration = 2.4, tracks = { sign = { rotation = { { 0, { 0, 0, -5 } }, { 1.2, { 0, 0, 5 } } } } } }

--- { post = the shapes of the right one, beam and sign = shapes, rope = a colour }. The sign hangs round its own origin,
--- about two units across.
function sidePath.gate(spec)
    local ropes = s.capsule { from = { 0.55, 0.4, 0 }, to = { 0.75, BeamHeight - SignHeight, 0 }, radius = 0.05, sides = 4, mirror = true, color = spec.rope }
    local template = object {
        PlaceableObstacleBehaviour { isIndistructible = true },
        Animator { controller = animation.playing(swaying) },
        staging.look(900, { s.group { spec.post, at = { HalfWidth, 0, 0 }, mirror = true }, s.group { spec.beam, at = { 0, BeamHeight, 0 } } }),
        object "sign" { position = { 0, BeamHeight, 0 }, staging.look(800, s.group { ropes, s.group { spec.sign, glow = 0.45, scale = SignSize }, at = { 0, SignHeight - BeamHeight, 0 } }) },
    }
    specs[template] = spec
    return template
end

--- The layouts of one kind of side path, which all begin with its gate.
function sidePath.kind(template, layouts)
    local gate, gated = { template = template, at = { 0, 0, FromStart } }, {}
    for name, layout in pairs(layouts) do
        gated[name] = with(layout, { gate = template, place = { gate, table.unpack(layout.place or {}) } })
    end
    return gated
end

local function nameOfSign(set) return "fork_sign_" .. set:lower() end

--- Calls handle(set, gate) for each kind of side path, with the path of its gate.
local function eachKind(sets, handle)
    for set, layouts in pairs(sets) do
        local _, first = next(layouts)
        if first and first.gate then handle(set, first.gate) end
    end
end

--- An era's layouts by set, where each fork has the signs of all kinds of side path, which are assets in `folder`. A run
--- places that of the kind which follows, so the runner can read it before choosing.
function sidePath.announced(sets, folder)
    local forks = {}
    for name, layout in pairs(sets.SideCrossroad) do
        local place, side = { table.unpack(layout.place or {}) }, layout.shape == "CrossroadSideLeft" and -1 or 1
        eachKind(sets, function(set)
            table.insert(place, { template = folder .. "/" .. nameOfSign(set), sidePath = set, at = { side * AtFork.aside, 0, AtFork.z } })
        end)
        forks[name] = with(layout, { place = place })
    end
    return with(sets, { SideCrossroad = forks })
end

--- Those signs, by name.
function sidePath.forkSigns(sets)
    local signs = {}
    eachKind(sets, function(set, gate)
        local file, name = gate:match "^(.*)/(.*)$"
        local spec = specs[require(file)["$assets"][name]]
        local post = s.capsule { from = { 0, -1.5, 0 }, to = { 0, AtFork.height - 0.8, 0 }, radius = 0.12, sides = 5, color = spec.rope }
        signs[nameOfSign(set)] = object {
            PlaceableObstacleBehaviour { isIndistructible = true },
            object "sign" { staging.look(600, { post, s.group { spec.sign, glow = 0.45, scale = AtFork.size, at = { 0, AtFork.height, 0 } } }) },
        }
    end)
    return signs
end

--- For a layout's `place`: a pile of gold on the deck of that lane and row.
function sidePath.pileOnDeck(lane, row)
    return { template = "placeables/GoldPile", at = { lane * track.laneWidth, obstacle.kinds.deck.height, picture.middleOf(row) } }
end

return strict(sidePath)
