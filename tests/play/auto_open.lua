-- Pop-ups that are all due at once open the most urgent first, and each only when the tutorial is far enough along.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"

-- The pacing below lets each pop-up open once, on an arrival at this dialog.
local Stage = "ExitGameState"
local Ad, Consent, News = "InterstitialState", "ComplianceState", "NewsState"
local EveryStep = { 0, 1, 2, 3, 4 }

-- `opens` has what opens on each of several arrivals.
local cases = {
    { steps = EveryStep, cooldown = 1, opens = { { Ad }, { Consent }, { News }, {} } },
    -- Here the consent dialog comes over the ad, whose close then has to wait.
    { steps = EveryStep, cooldown = 0, opens = { { Ad, Consent, News }, {} } },
    { steps = { 0, 1, 2, 3 }, cooldown = 1, opens = { { Ad }, { Consent }, {} } },
    { steps = { 0, 1 }, cooldown = 1, opens = { {} }, missedAd = "in-tutorial" },
}

local function allowOnStage(cooldown)
    local popUps = {}
    for index, id in ipairs { News, Consent, Ad } do
        popUps[index] = { id = id, dC = 1, sTSIds = { { f = "*", t = Stage } } }
    end
    config(json.encode { activeEventGroups = { "ads" }, ext = { pUC = { sSWD = 0, mSWD = cooldown }, ps = popUps } })
end

local function makeAllDue()
    host { interstitial = true, consent = "ask", news = true }
    seconds(2)
    -- The request for consent stands, but the host now answers it by itself.
    host { consent = "given" }
end

--- Returns the screens that came and went over the stage.
local function arrive()
    local depth, opened, isSeen = #stack() + 1, {}, {}
    push(Stage)
    for _ = 1, 6 * 60 do
        frames(1)
        local top = screen()
        if #stack() > depth and not isSeen[top] then
            isSeen[top] = true
            table.insert(opened, top)
        end
    end
    expect.equal(#stack(), depth)
    return opened
end

local function play(case)
    set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = case.steps } })
    allowOnStage(case.cooldown)
    launch()
    seconds(2)
    makeAllDue()
    for _, wanted in ipairs(case.opens) do
        expect.equal(table.concat(arrive(), " "), table.concat(wanted, " "))
    end
    if case.missedAd then
        expect.contains(json.encode(events()), case.missedAd)
    end
end

if arg[1] then
    return play(cases[tonumber(arg[1])])
end

for index in ipairs(cases) do
    local code, output = relaunch(tostring(index), "--data-dir", data_dir() .. "/" .. index)
    assert(code == 0, output)
end
