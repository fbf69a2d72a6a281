-- Steps for the scripts about special paths. A path is { era =, speed = 14, 18 or 24 }, and a moment on it is
-- { block type or name, z along that block, after = further seconds }, for what happens while the character stands still.
local expect = require "lib.expect"
local players = require "lib.players"
local runs = require "lib.runs"

local special_paths = {}

local Patience, HitReward = 120, 10

local function isOnPath(now) return now.block_type:find "^Special" end

--- Launches as a player who can pay for any number of continues.
function special_paths.launch()
    players.launchAtHub()
    set_balance("hard-currency", 100000)
end

--- Starts a run before the path's open gate. Nothing hurts until `no_crash(false)`.
function special_paths.start(path)
    no_crash(true)
    start_run { era = path.era, speed = path.speed, special_path = true }
    wait_screen "RunnerState"
    wait_until(run)
    restart_block()
end

function special_paths.reach(moment)
    wait_until(function()
        local now = run()
        return (now.block_type == moment[1] or now.block == moment[1]) and now.z >= (moment[2] or 0)
    end, Patience, json.encode { moment[1], moment[2] })
    if moment.after then seconds(moment.after) end
end

--- Runs until the condition holds, and counts the frames that pay for a hit. A gold pile would count too.
function special_paths.count_hits_until(isDone)
    local hits, gold = 0, run().gold
    wait_until(function()
        local now = run()
        hits, gold = hits + (now.gold - gold) // HitReward, now.gold
        return isDone(now)
    end, Patience)
    return hits
end

--- Waits until the character has boarded its vehicle, which must not be elsewhere for a moment as the run takes over.
function special_paths.board()
    local CutScene, MostFlash = 1.9, 0.1
    wait_until(function() return run().state == "Idle" end, Patience, "the boarding")
    seconds(CutScene)
    record()
    wait_until(function() return run().body == "vehicle" end, 2, "the ride")
    frames(12)
    local flash = changes().flash
    stop_recording()
    assert(flash.amount < MostFlash, "the vehicle has leapt about: " .. json.encode(flash))
    expect.equal(run().aside, 0)
end

--- Is still changing lanes when the outro begins, which leads the character back to the middle.
function special_paths.swerve_into_outro()
    local LastMoment = 119
    repeat
        special_paths.reach { "Special2", LastMoment }
        swipe "right"
        wait_until(function() return run().z < LastMoment end)
    until run().block_type == "SpecialOutro"
    seconds(0.2)
    expect.equal(run().state, "NoInput")
    expect.equal(run().aside, 0)
end

--- Pauses for a second, in which the character must stay where it is.
function special_paths.pause()
    tap "pauseButton"
    wait_screen "PauseState"
    local z = run().z
    seconds(1)
    expect.equal(run().z, z)
    tap "continueButton"
    wait_screen "RunnerState"
end

--- Crashes and pays to go on. Gives false where the character cannot die, as in a cut scene.
function special_paths.crash_and_continue()
    no_crash(false)
    crash()
    no_crash(true)
    if run().state ~= "Dead" then return false end
    runs.wait_for_offer()
    tap "payButton"
    wait_screen "RunnerState"
    wait_until(function() return run().state ~= "Dead" end, 5, "the revival")
    return true
end

function special_paths.quit()
    runs.quit()
    wait_screen "GameOverState"
end

--- Runs on to the first ordinary block, where the character must be on foot, filmed as usual and taking swipes.
function special_paths.finish()
    wait_until(function() return not isOnPath(run()) end, Patience, "the end of the path")
    autopilot(false)
    wait_until(function() return run().state == "Run" end, 3, "the controls to come back")
    expect.equal(run().body, "foot")
    assert(run().camera == "Behind" or run().camera == "BehindFar", "filmed from " .. run().camera)
    swipe "up"
    wait_until(function() return run().state == "Jump" end, 0.5, "a jump")
end

--- Takes the road to the left of the gate, and runs on until the crossroad has been taken down.
function special_paths.pass_by(path)
    special_paths.start(path)
    swipe "left"
    wait_until(function() return run().block_type ~= "SpecialCrossroad" end, Patience, "the end of the crossroad")
    expect.equal(run().block_type, "Basic")
    special_paths.finish()
    seconds(20)
    expect.equal(run().body, "foot")
end

--- At each of the moments, which are in order: one run that pauses there and one that crashes and continues there, both
--- to the path's end, and a run that is given up there.
function special_paths.interrupt(path, moments)
    for _, interruption in ipairs { special_paths.pause, special_paths.crash_and_continue } do
        special_paths.start(path)
        for _, moment in ipairs(moments) do
            special_paths.reach(moment)
            interruption()
        end
        special_paths.finish()
    end
    for _, moment in ipairs(moments) do
        special_paths.start(path)
        special_paths.reach(moment)
        special_paths.quit()
    end
end

return special_paths
