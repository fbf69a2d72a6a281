-- The settings act at once and last over a relaunch; the legal pages lead to the choice of a country.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"
local saves = require "lib.saves"

local function lastReported(name)
    local event = table.remove(runs.events("settings", name))
    return event.p2 and event.p1 .. " " .. event.p2 or event.p1
end

local function open(button, id)
    tap(button)
    wait_screen(id)
end

local steps = {}

function steps.change()
    set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, nR = 5 })
    launch()
    sound_level()
    wait_screen "MainState"
    open("settingsButton", "SettingsState")
    seconds(1.5)
    assert(sound_level() > 0.005, "the hub's music does not go on")
    for _, case in ipairs { { "medium", "quality medium" }, { "sfx", "sound-fx off" }, { "music", "music off" } } do
        tap(case[1])
        expect.equal(lastReported "settings-change", case[2])
    end
    seconds(2)
    assert(sound_level() < 0.0005, "something still sounds")

    -- A page that nobody has published yet comes from the host, and gives the odds of the list in force.
    local document, list = json.decode(configuration().bundled), json.decode(configuration().rewards)
    for _, entry in ipairs(list) do
        if entry.pI == "running" then
            entry.r.a, entry.w = 7654, 1
        end
    end
    config(saves.withLists(json.encode(document), { rewards = json.encode(list) }))
    wait_until(function() return configuration().rewards:find "7654" end)
    for _, case in ipairs {
        { "privacy_policy", "privacy-policy", "kept on this computer" },
        { "reward_prob", "reward-probabilities", "7,654:\u{A0}40.0%" },
    } do
        tap(case[1])
        expect.equal(lastReported "settings-click", case[2])
        wait_until(function() return visible "hostAccept" end)
        seconds(0.3)
        expect.contains(table.concat(texts "all", "\n"), case[3])
        expect.contains(table.concat(texts(), "\n"), "Simulated")
        wait_until(function() return not visible "hostAccept" end)
        seconds(0.5)
    end

    -- The tenth press counts, however often the screen was covered meanwhile.
    for _ = 1, 9 do
        tap "fpsButton"
    end
    open("legal_terms", "LegalTermsState")
    tap "eulaButton"
    expect.equal(lastReported "settings-click", "EULA")
    seconds(2)
    open("countryButton", "CountryState")
    while not visible "GW" do
        tap_at(0.5, 0.22)
        seconds(0.4)
    end
    -- Its name is part of an earlier one.
    tap "GN"
    -- Not chosen, as the list is still moving.
    tap "GW"
    expect.equal(lastReported "settings-change", "country GN")
    open("closeSettingsButton", "LegalTermsState")
    expect.text "Guinea"
    back()
    wait_screen "SettingsState"
    assert(not visible "readOut")
    tap "fpsButton"
    frames(1)
    assert(visible "readOut")

    tap "identity"
    seconds(0.5)
    expect.text "ID copied"
    kill()
end

function steps.check()
    launch()
    sound_level()
    wait_screen "MainState"
    seconds(1.5)
    assert(sound_level() < 0.0005, "the music is back")
    assert(not visible "readOut")
    open("settingsButton", "SettingsState")
    tap "music"
    expect.equal(lastReported "settings-change", "music on")
    open("legal_terms", "LegalTermsState")
    open("countryButton", "CountryState")
    assert(visible "GN" and not visible "GQ", "the list did not open at Guinea")
    for _, id in ipairs { "LegalTermsState", "SettingsState", "MainState" } do
        back()
        wait_screen(id)
    end

    developer_overlay()
    seconds(1.1)
    expect.text "60 FPS"
    expect.contains(table.concat(texts(), "|"), " [P]")
end

if arg[1] then
    return steps[arg[1]]()
end
for _, step in ipairs { "change", "check" } do
    local code, output = relaunch(step)
    assert(code == 0, output)
end
