-- The ways from the hub into a run, and those that the tutorial keeps shut.
local expect = require "lib.expect"
local playEach = require "lib.cases"
local runs = require "lib.runs"

local function arriveWith(steps, characters, skins)
    set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = steps }, nR = 5, cUD = characters, sUD = skins })
    no_crash(true)
    launch()
    wait_until(settled)
    seconds(1)
    if screen() ~= "MainState" then go_to_hub() end
    wait_screen "MainState"
end

local function expectRun(number, source)
    wait_screen "RunnerState"
    local starts = wait_until(function() return #runs.events("run", "start") >= number and runs.events("run", "start") end)
    expect.equal(#starts, number)
    expect.equal(starts[number].p5, source)
    expect.equal(#stack(), 1)
end

--- Beside the one who stands before it.
local function tapPortal() tap_at(0.35, 0.64) end

local function expectNothingFrom(name)
    if name == "portal" then tapPortal() else tap(name) end
    seconds(0.5)
    assert(screen() == "MainState" and settled(), name .. " led somewhere")
end

local function objectsInTheHub()
    go_to_hub()
    wait_screen "MainState"
    seconds(1)
    return stats().scene_objects
end

local cases = {}

function cases.veteran()
    arriveWith { 0, 1, 2, 3, 4 }
    assert(not visible "leftEraSelection", "one era needs no arrows")
    tap "playButton"
    tap_at(0.5, 0.08)
    back()
    expectRun(1, "Main")

    local objects = objectsInTheHub()
    tapPortal()
    expectRun(2, "Main")

    go_to_hub "DirectlyToRunner"
    wait_until(function() return screen() == "MainState" end)
    assert(not visible "playButton", "a hub that is passed through shows its buttons")
    expectRun(3, "LootboxShop")
    expect.equal(objectsInTheHub(), objects)
end

function cases.newcomer()
    arriveWith {}
    assert(visible "playButton" and not visible "lootBoxesButton" and not visible "settingsButton")
    expectNothingFrom "portal"
    host { consent = "ask" }
    wait_screen "ComplianceState"
end

function cases.box_not_opened()
    arriveWith { 0, 1 }
    set_balance("running-box", 1)
    go_to_hub()
    wait_until(function() return visible "tutorialShade" end)
    assert(visible "lootBoxesButton" and not visible "shopButton")
    expectNothingFrom "playButton"
    expectNothingFrom "portal"
    expectNothingFrom "machineTouch"
end

function cases.box_lost()
    arriveWith { 0, 1 }
    wait_until(function() return visible "tutorialHand" end)
    -- The hand follows its target to another place on the screen.
    resize(450, 1000)
    frames(2)
    tap "tutorialHand"
    expectRun(1, "Main")
end

local function takeOutfitLesson(runner, target)
    local function lessonSteps() return #runs.events("tutorials", "character-selection") end
    arriveWith({ 0, 1, 2, 3 }, { aC = { runner }, sC = runner }, {
        cAS = { brolo = { "brolo_default", "brolo_cyber" } },
        cUS = { brolo = { "brolo_default", "brolo_cyber" } },
        cCS = { brolo = { "brolo_default" } },
        cES = { brolo = "brolo_default" },
    })
    expect.equal(lessonSteps(), 1)
    expectNothingFrom "portal"
    expectNothingFrom "character3"
    expect.equal(lessonSteps(), 1)
    shot("outfit_lesson_" .. runner)
    tap(target)
    expect.equal(lessonSteps(), 2)
end

function cases.outfit_lesson() takeOutfitLesson("brolo", "spawn0/notification/sign") end
function cases.outfit_lesson_at_the_table() takeOutfitLesson("sefine", "tutorialHand") end

playEach(cases)
