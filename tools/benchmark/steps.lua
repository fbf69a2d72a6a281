-- The measurements behind budgets.lua. The first argument names one, which prints its figures as a line of JSON.
package.path = (arg[0]:match "^(.*)/" or ".") .. "/../../tests/play/?.lua;" .. package.path
local machine = require "lib.time_machine"
local rewards = require "lib.rewards"
local runs = require "lib.runs"
local special_paths = require "lib.special_paths"

local TopSpeed, BlockLength, Minute = TrackMeasures.Speeds[#TrackMeasures.Speeds], TrackMeasures.BlockLength, 60
--- Game seconds between two drawn frames, where drawing them all would take too long.
local Glance, CountingGlance = 1, 0.25

--- How long a bar of each era's tune takes.
local Bar = { EraPrehistoric = 4 * 60 / 140, EraAncient = 4 * 60 / 146, EraPirates = 2 * 60 / 132 }

--- As a player for whom all eras are open, and whom nothing hurts.
local function launchAtHub(tier)
    set_pref("com.quenlo.kestrelquest.game", "DeviceQualityTierEvaluator::UserSelectedQuality", tier or "High")
    machine.launch { uEL = { 1, 2, 3 } }
    no_crash(true)
end

--- Plays until the condition holds, and hands the counts of every glance to `note`.
local function watchUntil(isDone, note)
    local deadline = elapsed() + 5 * Minute
    repeat
        assert(elapsed() < deadline, "the game does not get on")
        seconds(note and CountingGlance or Glance)
        local counts = draw()
        if note then note(counts) end
    until isDone()
end

local function watchFor(duration, note)
    local finish = elapsed() + duration
    watchUntil(function() return elapsed() >= finish end, note)
end

local function watchSpecialPath(era, note)
    autopilot { special_paths = true }
    special_paths.start { era = era, speed = TopSpeed }
    watchUntil(function() return not run().block_type:find "^Special" end, note)
end

local function peakMemory()
    local status <close> = io.open "/proc/self/status"
    return status:read "a":match "VmHWM:%s*(%d+) kB" / 1024
end

local steps = {}

function steps.undrawn()
    launchAtHub()
    autopilot { portals = true, special_paths = true }
    runs.start { speed = TopSpeed }
    stats()
    for _ = 1, 8 do
        local era = run().era
        wait_until(function() return run().era ~= era end, 15 * Minute, "an era switch")
    end
    seconds(5)
    return stats()
end

--- An ordinary run, the special path, and every layout once.
function steps.counts(tier, era)
    local most = { triangles = 0, draws = 0 }
    local function note(counts)
        for _, field in ipairs { "triangles", "draws" } do
            if counts[field] > most[field] then
                most[field], most[field .. "_at"] = counts[field], ("%s, %s at %.0f"):format(era, run().block, run().z)
            end
        end
    end

    launchAtHub(tier)
    most.hub = draw().triangles
    autopilot { side_paths = true }
    runs.start { era = era, speed = TopSpeed }
    watchFor(Minute, note)
    watchSpecialPath(era, note)

    autopilot(false)
    local seen = {}
    for _, block in ipairs(blocks(era)) do
        if block.speed > 0 and block.shape == "Straight" and not block.type:find "^Special" and not seen[block.name] then
            seen[block.name] = true
            runs.start { era = era, block = block.name, speed = 2 * TopSpeed }
            watchFor(BlockLength * (1 + block.successors) / (2 * TopSpeed), note)
        end
    end
    return most
end

function steps.drawn(tier, era)
    launchAtHub(tier)
    autopilot {}
    runs.start { era = era, speed = TopSpeed }
    seconds(2)
    stats()
    seconds(6)
    return stats()
end

--- A minute's run, entered as a player does. In a window the frames also have their gaps.
function steps.minute(tier)
    launchAtHub(tier)
    seconds(2)
    autopilot {}
    stats()
    tap "playButton"
    runs.wait_for_running()
    seconds(1)
    local entering = stats()
    seconds(Minute)
    return { entering = entering, running = stats() }
end

--- In a window the hub plays in by the real clock, however long its frames take; here every one of them is drawn.
function steps.launch()
    launch()
    wait_until(function() return screen() == "MainState" end)
    local shown, shownAt = real_time(), elapsed()
    wait_screen "MainState"
    return { arrival = shown + elapsed() - shownAt, lastFrame = real_time() }
end

function steps.save()
    launchAtHub()
    return true
end

function steps.tour()
    local function visit(open, ...)
        go_to_hub()
        wait_screen "MainState"
        watchFor(1)
        open(...)
        watchFor(3)
    end

    launchAtHub()
    for _, era in ipairs(eras()) do
        for _, button in ipairs { "shopButton", "settingsButton", "timeMachineButton", "character0", "lootBoxesButton" } do
            visit(tap, button)
        end
        visit(push, "RouletteState")
        visit(rewards.open, { StickerIds = rewards.stickers(1, 2, 5), Skins = { "dorbo_gladiator" } })
        for _ = 1, 8 do
            rewards.tap()
            watchFor(2)
        end

        watchSpecialPath(era)
        autopilot { portals = true }
        watchUntil(function() return run().era ~= era end)
        watchFor(5)
        runs.quit()
        watchFor(5)
    end
    return { peak = peakMemory(), last = stats().rss_mb }
end

function steps.hour()
    launchAtHub()
    autopilot { portals = true, special_paths = true, side_paths = true }
    runs.start()
    local most = {}
    for minute = 1, 60 do
        most[minute] = 0
        for _ = 1, Minute / 2 do
            seconds(2)
            draw()
            most[minute] = math.max(most[minute], stats().rss_mb)
        end
    end
    return { peak = peakMemory(), early = most[10], late = most[60] }
end

--- Ten minutes of an era's road with a pause in each, and only the music to be heard.
function steps.music(era)
    launchAtHub()
    tap "settingsButton"
    wait_screen "SettingsState"
    tap "sfx"
    autopilot {}
    runs.start { era = era }
    measure_music()
    local atPauses, elsewhere = 0, 0
    for _ = 1, 10 do
        sound_requests(math.random(300, 2100))
        seconds(Minute - 2)
        elsewhere = math.max(elsewhere, sharpest_step())
        tap "pauseButton"
        wait_until(function() return not music() end)
        seconds(0.1)
        atPauses = math.max(atPauses, sharpest_step())
        wait_screen "PauseState"
        seconds(1)
        tap "continueButton"
        wait_until(music)
        seconds(0.1)
        atPauses = math.max(atPauses, sharpest_step())
    end
    local gold = clashes()
    return { notes = gold.notes, clashing = gold.clash, repeats = repeats(12 * Bar[era]), pause = atPauses, music = elsewhere }
end

print(json.encode(steps[arg[1]](table.unpack(arg, 2))))
