-- Prints the pace of an era's track, or how long a player lasts on it, what a run pays and where the player is hit.
--   playtest tests/play/slow/pace.lua --no-draw -- ERA [PLAYER] [RUNS]
-- CTest holds every era to its pace.
local machine = require "lib.time_machine"

--- They answer late, and some of their swipes go wrong. They last about 55, 125 and 200 s.
local Players = {
    weak = { reaction = 0.5, lateness = 0.15, slips = 0.15 },
    middling = { reaction = 0.4, lateness = 0.05, slips = 0.07 },
    good = { reaction = 0.35, lateness = 0.035, slips = 0.045 },
}

local Speeds, SpecialSpeeds = TrackMeasures.Speeds, TrackMeasures.SpecialPathSpeeds
--- In seconds.
local Aims = { obstacle = { 2.5, 2.2, 1.9, 1.6, 1.4, 1.2, 1.1 }, swipe = { 6, 4.5, 3, 2.4, 1.8, 1.4, 1.4 } }
--- Only half of the speeds together see enough of the track to be held to the aims. The slow half has fewer moves.
local Halves = { { first = 1, last = 4, leeway = 0.2 }, { first = 5, last = 7, leeway = 0.15 } }
local LongestBareStretch, LatestDanger = 5, 10
--- Of the one who measures the track, and never errs.
local Reaction = 0.35
--- A run before a special path starts that far from its gate.
local StartToGate = 26
local TwoMinutes, SlowHalf, CarefulRun, LongestRun = 120, 130, 240, 600

local function line(...) print((string.format(...))) end

local function middleOf(values)
    table.sort(values)
    return values[#values // 2 + 1]
end

--- Plays a run for so many seconds, or to its end.
local function play(player, start, longest)
    start_run(start)
    wait_until(function() return screen() == "RunnerState" and settled() and run() and run_log().distance < 10 end)
    autopilot(player)
    local from = elapsed()
    repeat frames(15) until run().state == "Dead" or elapsed() - from > longest
    return { seconds = elapsed() - from, gold = run().gold, hits = run_log().hits, diary = diary() }
end

local function firstOf(run, what)
    for _, entry in ipairs(run.diary) do
        if entry.what == what then return entry.at end
    end
    return math.huge
end

--- What happened at each speed, and the seconds that it lasted.
local function countAtSpeeds(runs)
    local counts = {}
    for _, speed in ipairs(Speeds) do counts[speed] = { seconds = 0, obstacle = 0, swipe = 0, power_up = 0, flight = 0, block = 0 } end
    for _, played in ipairs(runs) do
        local last = 0
        for _, entry in ipairs(played.diary) do
            local at = counts[entry.speed]
            at.seconds, at[entry.what], last = at.seconds + entry.at - last, at[entry.what] + 1, entry.at
        end
    end
    return counts
end

--- How much there was of something, against what its aims make of the time.
local function shareOfAim(counts, what, half)
    local found, due = 0, 0
    for index = half.first, half.last do
        local at = counts[Speeds[index]]
        found, due = found + at[what], due + at.seconds / Aims[what][index]
    end
    return found / due
end

--- For each type of block, the longest time without an obstacle that it had a part in, and where.
local function findBareStretches(runs)
    local longest = {}
    for _, played in ipairs(runs) do
        local last, blocks = 0, {}
        for _, entry in ipairs(played.diary) do
            if entry.what == "block" then
                table.insert(blocks, entry.name)
            elseif entry.what == "flight" then
                last = math.huge
            elseif entry.what == "obstacle" then
                local names = {}
                for index, block in ipairs(blocks) do names[index] = block.name end
                for _, block in ipairs(blocks) do
                    if entry.at - last > (longest[block.type] or { seconds = 0 }).seconds then
                        longest[block.type] = { seconds = entry.at - last, where = table.concat(names, ", ") }
                    end
                end
                last, blocks = entry.at, { blocks[#blocks] }
            end
        end
    end
    return longest
end

--- From the gate of the special path to the first danger behind it, cut scenes aside.
local function timeToDanger(era, speed)
    for _, entry in ipairs(play({ reaction = Reaction, special_paths = true }, { era = era, speed = speed, special_path = true }, 60).diary) do
        if entry.what == "obstacle" then return entry.at - StartToGate / speed end
    end
    return math.huge
end

local function measureTrack(era, count)
    local runs, faults = {}, {}
    local function check(isFine, ...)
        line(...)
        if not isFine then table.insert(faults, (string.format(...))) end
    end
    for index = 1, count do
        runs[index] = play({ reaction = Reaction, lazy = true, side_paths = index % 2 == 0 }, { era = era }, CarefulRun)
    end

    line("%s\nspeed  an obstacle every  a move that cannot be helped every  power-ups a minute", era)
    local counts = countAtSpeeds(runs)
    for index, speed in ipairs(Speeds) do
        local at = counts[speed]
        line("%5d  %.2f s (aim: %.1f)      %.1f s (aim: %.1f)  %21.1f", speed, at.seconds / at.obstacle, Aims.obstacle[index],
            at.seconds / at.swipe, Aims.swipe[index], 60 * at.power_up / at.seconds)
    end
    for _, half in ipairs(Halves) do
        local obstacles, swipes = shareOfAim(counts, "obstacle", half), shareOfAim(counts, "swipe", half)
        check(math.min(obstacles, swipes) > 1 - half.leeway, "speeds %d to %d: %.0f%% of the obstacles and %.0f%% of the moves that are aimed at",
            Speeds[half.first], Speeds[half.last], 100 * obstacles, 100 * swipes)
    end
    for type, stretch in pairs(findBareStretches(runs)) do
        check(stretch.seconds <= LongestBareStretch, "at most %.1f s without an obstacle near a %s (%s)", stretch.seconds, type, stretch.where)
    end
    for _, speed in ipairs(SpecialSpeeds) do
        local seconds = timeToDanger(era, speed)
        check(seconds <= LatestDanger, "%.1f s from the gate to the first danger of the special path, at speed %d", seconds, speed)
    end
    return faults
end

--- Has the player run on through what it hits, and prints the layouts that it hits unusually often or seldom.
local function printHits(era, name, count)
    local player = json.decode(json.encode(Players[name]))
    player.unhurt = true
    local stages, layouts = {}, {}
    local function note(name, speed, what)
        local layout = name:gsub("_%d+$", "")
        stages[speed] = stages[speed] or { passes = 0, hits = 0 }
        layouts[layout] = layouts[layout] or { passes = {}, hits = 0 }
        if what == "hits" then
            layouts[layout].hits = layouts[layout].hits + 1
        else
            layouts[layout].passes[speed] = (layouts[layout].passes[speed] or 0) + 1
        end
        stages[speed][what] = stages[speed][what] + 1
    end
    for _ = 1, count do
        local played = play(player, { era = era }, SlowHalf)
        for _, entry in ipairs(played.diary) do
            if entry.what == "block" then note(entry.name.name, entry.speed, "passes") end
        end
        local last
        for _, hit in ipairs(played.hits) do
            if hit.side == "Front" and hit.block ~= last then note(hit.block, hit.speed, "hits") end
            last = hit.block
        end
    end

    local found = {}
    for name, layout in pairs(layouts) do
        local expected = 0
        for speed, passes in pairs(layout.passes) do expected = expected + passes * stages[speed].hits / stages[speed].passes end
        table.insert(found, { ratio = layout.hits / expected, text = ("%5.1f  %s (%d hits)"):format(layout.hits / expected, name, layout.hits) })
    end
    table.sort(found, function(a, b) return a.ratio > b.ratio end)
    print "how often each layout is hit, against its stage's average:"
    for _, layout in ipairs(found) do print(layout.text) end
end

local function watchPlayer(era, name, count)
    local lengths, offers, flights, longRuns, seconds, gold, powerUps = {}, {}, 0, 0, 0, 0, 0
    for index = 1, count do
        local played = play(Players[name], { era = era }, LongestRun)
        lengths[index], offers[index] = played.seconds, firstOf(played, "power_up")
        seconds, gold = seconds + played.seconds, gold + played.gold
        for _, entry in ipairs(played.diary) do powerUps = powerUps + (entry.what == "power_up" and 1 or 0) end
        if played.seconds > TwoMinutes then
            longRuns, flights = longRuns + 1, flights + (firstOf(played, "flight") < TwoMinutes and 1 or 0)
        end
    end
    line("%s, %s: lasts %.0f s (the median of %d), gets %.1f gold a second", era, name, middleOf(lengths), count, gold / seconds)
    line("first power-up after %.0f s, %.1f a minute; a flight within two minutes in %d of the %d runs that last so long",
        middleOf(offers), 60 * powerUps / seconds, flights, longRuns)
end

local name, count = Players[arg[2]] and arg[2], tonumber(arg[#arg])
-- The players would stray into portals, and so into other eras.
machine.launch { uEL = name and { 1 } or { 1, 2, 3 }, tML = 12 }
for _, era in ipairs(eras()) do
    local isWanted = not arg[1] or era:lower() == "era" .. arg[1]
    if isWanted and name then
        watchPlayer(era, name, count or 40)
        printHits(era, name, count or 40)
    elseif isWanted then
        local faults = measureTrack(era, count or 6)
        assert(#faults == 0, "the pace is off:\n" .. table.concat(faults, "\n"))
    end
end
