-- What the side paths of all eras are made with. Each kind begins with a gate, whose sign shows from afar what is done there.
local animation = require "lib.animation"
local courses = require "lib.levels.courses"
local obstacle = require "lib.levels.obstacle"
local picture = require "lib.levels.picture"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local sidePath = {}

--- Clear of the road on both sides, and of a camera that follows a jump.
local HalfWidth, BeamHeight, SignHeight, SignSize = 3.3, 9, 7.5, 1.45
local FromStart = 2
--- Where a fork shows the gate of the side path that it leads to: as early as the branch is clear of the main road.
local AtFork = courses.forkAt + 18

local swaying = animation.clip { loop = true, duration = 2.4, tracks = { sign = { rotation = { { 0, { 0, 0, -5 } }, { 1.2, { 0, 0, 5 } } } } } }

--- { post = the shapes of the right one, beam and sign = shapes, rope = a colour }. The sign hangs round its own origin,
--- about two units across.
function sidePath.gate(spec)
    local ropes = s.capsule { from = { 0.55, 0.4, 0 }, to = { 0.75, BeamHeight - SignHeight, 0 }, radius = 0.05, sides = 4, mirror = true, color = spec.rope }
    return object {
        PlaceableObstacleBehaviour { isIndistructible = true },
        Animator { controller = animation.playing(swaying) },
        staging.look(900, { s.group { spec.post, at = { HalfWidth, 0, 0 }, mirror = true }, s.group { spec.beam, at = { 0, BeamHeight, 0 } } }),
        object "sign" { position = { 0, BeamHeight, 0 }, staging.look(800, s.group { ropes, s.group { spec.sign, glow = 0.45, scale = SignSize }, at = { 0, SignHeight - BeamHeight, 0 } }) },
    }
end

--- The layouts of one kind of side path, which all begin with its gate.
function sidePath.kind(template, layouts)
    local gate, gated = { template = template, at = { 0, 0, FromStart } }, {}
    for name, layout in pairs(layouts) do
        gated[name] = with(layout, { gate = template, place = { gate, table.unpack(layout.place or {}) } })
    end
    return gated
end

--- An era's layouts by set, where each fork has the gates of all kinds of side path. A run places that of the kind which
--- follows, so the runner can read its sign before choosing.
function sidePath.announced(sets)
    local gates, forks = {}, {}
    for set, layouts in pairs(sets) do
        local _, first = next(layouts)
        if first and first.gate then gates[set] = first.gate end
    end
    for name, layout in pairs(sets.SideCrossroad) do
        local branch, place = courses[layout.shape].ways[2], { table.unpack(layout.place or {}) }
        for set, gate in pairs(gates) do
            table.insert(place, { template = gate, sidePath = set, at = { branch.centre(AtFork), 0, AtFork }, turn = branch.heading(AtFork) })
        end
        forks[name] = with(layout, { place = place })
    end
    return with(sets, { SideCrossroad = forks })
end

--- For a layout's `place`: a pile of gold on the deck of that lane and row.
function sidePath.pileOnDeck(lane, row)
    return { template = "placeables/GoldPile", at = { lane * track.laneWidth, obstacle.kinds.deck.height, picture.middleOf(row) } }
end

return strict(sidePath)
