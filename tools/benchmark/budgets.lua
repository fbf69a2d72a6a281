-- Each budget beside its figure. The game is played by steps.lua, in a process of its own for each measurement.
local here = arg[0]:match "^(.*)/" or "."
local programs = arg[-1]:match "^(.*)/"

local Eras = { "EraPrehistoric", "EraAncient", "EraPirates" }
local Tiers = { { name = "Low", triangles = 40000, samples = 0, ratio = 1 }, { name = "High", triangles = 120000, samples = 4, ratio = 1.2 } }
local Million = 1e6

local function quoted(text) return "'" .. tostring(text):gsub("'", [['\'']]) .. "'" end

--- Starts a command, and returns a function that waits for what it has printed.
local function start(...)
    local words = {}
    for index, word in ipairs { ... } do
        words[index] = quoted(word)
    end
    local command = table.concat(words, " ")
    local process = io.popen(command)
    return function()
        local output = process:read "a"
        assert(process:close(), command .. " has failed:\n" .. output)
        return output
    end
end

local function figuresOf(wait)
    return function() return json.decode(wait():match "([^\n]*)\n$") end
end

--- Takes playtest's options, "--", the step and its arguments. The function that it returns waits for the figures.
local function play(...) return figuresOf(start(arg[-1], here .. "/steps.lua", "--out", data_dir(), ...)) end

local function playInWindow(...)
    return figuresOf(start("xvfb-run", "--auto-servernum", "--server-args", "-screen 0 1280x1024x24", arg[-1],
        here .. "/steps.lua", "--window", ...))
end

local function report(what, figure, format, budget, note, isLeast)
    local isMissed = budget and (isLeast and figure < budget or not isLeast and figure > budget)
    print(("%-44s %13s %13s %-5s %s"):format(what, format:format(figure), budget and format:format(budget) or "",
        isMissed and "MISS" or "", note or ""))
end

local function mostBy(field, results)
    table.sort(results, function(first, second) return first[field] > second[field] end)
    return results[1]
end

local parts = {}

function parts.frames()
    local run = play("--no-draw", "--", "undrawn")()
    local figures = { { "median", "median", 0.5 }, { "p99", "99th percentile", 2 }, { "max", "worst, with era switches", 8 } }
    for _, figure in ipairs(figures) do
        local field, name, budget = table.unpack(figure)
        report("undrawn frame, " .. name, run.update_ms[field], "%.2f ms", budget,
            ("%.2f ms of processor time"):format(run.update_cpu_ms[field]))
    end
end

function parts.triangles()
    for _, tier in ipairs(Tiers) do
        local results = {}
        for index, era in ipairs(Eras) do
            -- Neither count depends on the size of the picture, and a small one is drawn sooner.
            results[index] = play("--no-draw", "--size", "90x160", "--", "counts", tier.name, era)
        end
        for index, wait in ipairs(results) do
            results[index] = wait()
        end
        local heaviest, busiest = mostBy("triangles", results), mostBy("draws", results)
        report("most triangles in a run, " .. tier.name, heaviest.triangles, "%d", tier.triangles, heaviest.triangles_at)
        report("triangles in the hub, " .. tier.name, heaviest.hub, "%d")
        report("most draws in a run, " .. tier.name, busiest.draws, "%d", 200, busiest.draws_at)
    end
end

function parts.drawing()
    for _, tier in ipairs(Tiers) do
        local results = {}
        for index, era in ipairs(Eras) do
            local run = play("--", "drawn", tier.name, era)()
            local frame = run.update_ms.median + run.draw_ms.median
            local bare = tonumber(start(programs .. "/bare-loop", run.triangles, run.draws, tier.samples)())
            results[index] = { era = era, frame = frame, bare = bare, ratio = frame / bare }
        end
        local worst = mostBy("ratio", results)
        report("drawn frame against the bare loop, " .. tier.name, worst.ratio, "%.2f x", tier.ratio,
            ("%.1f against %.1f ms in %s"):format(worst.frame, worst.bare, worst.era))
        local slowest = mostBy("frame", results)
        report("frames a second, " .. tier.name, 1000 / slowest.frame, "%.0f", tier.name == "Low" and 60 or nil, slowest.era, true)
    end
end

function parts.smoothness()
    local drawn = play("--", "minute", "Low")()
    report("longest frame on entering a run, Low", drawn.entering.frame_cpu_ms.max, "%.1f ms", 17, "of processor time")
    report("longest frame of a minute's run, Low", drawn.running.frame_cpu_ms.max, "%.1f ms", 8, "of processor time")
    local shown = playInWindow("--", "minute", "Low")()
    report("99 of 100 frames follow in a window within", shown.running.gap_ms.p99, "%.1f ms", 18,
        ("%.1f ms at most"):format(shown.running.gap_ms.max))
end

function parts.launch()
    local saved, launches = data_dir() .. "/launch", {}
    play("--data-dir", saved, "--no-draw", "--", "save")()
    for index = 1, 5 do
        local before = real_time()
        local times = play("--data-dir", saved, "--", "launch")()
        launches[index] = { arrival = times.arrival - before, lastFrame = times.lastFrame - before }
    end
    table.sort(launches, function(first, second) return first.arrival < second.arrival end)
    local median = launches[3]
    report("launch to the hub", median.arrival, "%.2f s", 1.1, ("%.2f s when no frame is skipped"):format(median.lastFrame))
end

function parts.memory()
    local hour, tour = play("--no-draw", "--", "hour"), play("--no-draw", "--", "tour")
    hour, tour = hour(), tour()
    report("resident memory, at its peak", math.max(tour.peak, hour.peak), "%.0f MB", 225,
        ("%.0f MB after all screens and eras; a run peaks at %.0f"):format(tour.last, hour.peak))
    report("memory in minute 60 against minute 10", 100 * (hour.late / hour.early - 1), "%+.1f %%", 5,
        ("%.0f against %.0f MB"):format(hour.late, hour.early))
end

function parts.content()
    local bytes = start("du", "--summarize", "--bytes", programs .. "/../assets")():match "%d+"
    report("cooked content", bytes / Million, "%.1f MB", 60)
end

function parts.sound()
    local results = {}
    for index, era in ipairs(Eras) do
        results[index] = play("--no-draw", "--", "music", era)
    end
    for index, era in ipairs(Eras) do
        local heard = results[index]()
        results[index] = {
            era = era, clashing = 100 * heard.clashing / heard.notes, pop = heard.pause / heard.music, repeats = heard.repeats,
        }
    end
    local function worst(what, field, format, budget)
        local result = mostBy(field, results)
        report(what, result[field], format, budget, result.era)
    end
    worst("gold notes a semitone from the tune", "clashing", "%.1f %%", 10)
    worst("sharpest step at a pause, against the music's", "pop", "%.2f x", 1)
    worst("the same twelve bars in ten minutes", "repeats", "%d x", 4)
end

function parts.builds()
    local times = json.decode(start(here .. "/time-builds")())
    report("a clean build", times.clean / 60, "%.1f min", 10, "with no compiler cache and no cook cache")
    report("a build after one .cpp edit", times.code, "%.1f s", 15)
    report("a build after one content edit", times.content, "%.1f s", 3)
end

function parts.check()
    report("./check on a new machine", json.decode(start(here .. "/time-builds", "check")()).check / 60, "%.1f min", 30)
end

print(("%-44s %13s %13s"):format("", "measured", "budget"))
local Quick = { "frames", "triangles", "drawing", "smoothness", "launch", "memory", "content", "sound" }
for _, name in ipairs(#arg > 0 and arg or Quick) do
    assert(parts[name], "there is no part " .. name)()
end
