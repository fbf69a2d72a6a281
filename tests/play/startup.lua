-- The game starts on any device, makes a player, and knows that player again after it was killed.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"

local function findEvent(id)
    for _, event in ipairs(events()) do
        if event.eid == id then
            return event
        end
    end
end

local function start()
    launch()
    wait_screen "StartupState"
    frames(6)
    shot "loading"
    seconds(1)
end

local steps = {}

function steps.first()
    start()
    expect.equal(findEvent("new-session").usid, 0)
    expect.equal(player().cUD.sC, "brolo")
    set_pref("test", "created", player().cDT)
    app "pause"
    kill()
end

function steps.nextDay()
    host { language = "ru", network = false }
    advance_clock(24 * 3600)
    start()
    expect.equal(findEvent("new-session").usid, 1)
    expect.equal(player().cDT, pref("test", "created"))
    expect.equal(player().aDSI, 2)
    -- No screen came before the first, and the previous launch doesn't count.
    expect.equal(findEvent("screen-enter").p1, nil)
    expect.equal(findEvent("screen-enter").res, 0)
    set_pref("com.quenlo.orvane.persistence", "0", '{"cDT":')
    kill()
end

function steps.damaged()
    host { language = "tlh" }
    start()
    expect.equal(pref("com.quenlo.orvane.persistence", "PersistenceManager::Unreadable.0"), '{"cDT":')
    expect.equal(player().aDSI, 1)
end

if arg[1] then
    return steps[arg[1]]()
end

for _, step in ipairs { "first", "nextDay", "damaged" } do
    local code, output = relaunch(step)
    assert(code == 0, output)
end
