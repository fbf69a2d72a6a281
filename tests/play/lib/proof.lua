-- Has the autopilot prove that blocks can be passed, by swipes alone and with a player's reaction time.
local proof = {}

local BlockLength, RowLength = TrackMeasures.BlockLength, TrackMeasures.RowLength
--- Repeated by itself, a crossroad's branch leads nowhere, so its run ends a little early.
local JunctionLength = 112
--- Each lap is entered in the next of these lanes, and mirrored at random.
local EntryLanes = { 0, -1, 1 }
local Usual = { reaction = 0.35, laps = #EntryLanes + 1, shots = false }
local Junctions = { {}, { side_paths = true, special_paths = true, portals = true } }

--- Where the hit is in the layout's picture, and what was hit.
function proof.describe(hit)
    local lane = hit.mirrored and -hit.lane or hit.lane
    return ("%s at speed %d: hit %s (%s) near row %d of the %s lane, in state %s%s"):format(
        hit.block, hit.speed, hit.what, hit.side, (hit.z + 1) // RowLength + 1, ({ "left", "middle", "right" })[lane + 2],
        hit.state, hit.mirrored and ", mirrored" or "")
end

local function fly(ways, reaction, entryLane)
    autopilot { reaction = reaction, power_ups = false, entry_lane = entryLane,
        side_paths = ways.side_paths, special_paths = ways.special_paths, portals = ways.portals }
end

--- Runs laps of a block, and gives what went wrong, if anything.
local function attempt(era, block, ways, reaction, laps, lapLength)
    fly(ways, reaction)
    start_run { era = era, block = block.name }
    wait_until(function() return screen() == "RunnerState" and settled() and run_log().distance < RowLength * 4 end)
    for lap = 1, laps do
        fly(ways, reaction, EntryLanes[lap % #EntryLanes + 1])
        local deadline = elapsed() + 5 + 3 * lapLength / block.speed
        repeat
            frames(6)
            local log = run_log()
            if log.hits[1] then return proof.describe(log.hits[1]) end
            if elapsed() > deadline then return ("%s: the run stalls: %s"):format(block.name, json.encode(run())) end
        until log.distance >= lap * lapLength
    end
end

local function faultOf(era, block, options)
    if block.shape == "Straight" then
        return attempt(era, block, {}, options.reaction, options.laps, BlockLength * (1 + block.successors))
    end
    for _, ways in ipairs(Junctions) do
        local fault = attempt(era, block, ways, options.reaction, 1, JunctionLength)
        if fault then return fault end
    end
end

local function matches(block, patterns)
    for _, pattern in ipairs(patterns) do
        if block.name:find(pattern) or block.type == pattern then return true end
    end
    return #patterns == 0
end

--- Proves the blocks of an era's stages: those whose name matches one of the patterns or whose set is one, or all.
--- `options` may give the `laps` of each and the `reaction` time, and ask for `shots` of the failures.
function proof.era(era, patterns, options)
    options = setmetatable(options or {}, { __index = Usual })
    launch()
    wait_until(function() return screen() and screen() ~= "StartupState" and settled() end, nil, "the game to load")
    for _, id in ipairs(eras()) do
        if id:lower() == "era" .. era:lower() then era = id end
    end

    local count, faults = 0, 0
    for _, block in ipairs(blocks(era)) do
        -- The sky track has no speed of its own, and nothing to hit.
        if block.speed > 0 and matches(block, patterns or {}) then
            local fault = faultOf(era, block, options)
            count, faults = count + 1, faults + (fault and 1 or 0)
            if fault then print(fault) end
            if fault and options.shots then shot(block.name) end
        end
    end
    assert(count > 0, "no block matches")
    assert(faults == 0, ("%d of %d blocks were not passed"):format(faults, count))
    print(("%s: all %d blocks were passed"):format(era, count))
end

return proof
