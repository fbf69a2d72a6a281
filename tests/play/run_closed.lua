-- Whoever closes the game during a run keeps its gold and its high score, as "End run" does.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"

local steps = {}

function steps.close()
    launch()
    start_run()
    runs.collect(5)
    io.write(json.encode { gold = balance "gold-bars" + run().gold, score = run().score })
end

function steps.close_paused()
    launch()
    start_run()
    runs.collect(5)
    tap "pauseButton"
    wait_screen "PauseState"
    io.write(json.encode { gold = balance "gold-bars" + run().gold, score = run().score })
end

function steps.look()
    launch()
    wait_screen "MainState"
    io.write(json.encode { gold = balance "gold-bars", score = player().hS })
end

if arg[1] then
    return steps[arg[1]]()
end
for _, step in ipairs { "close", "close_paused" } do
    local folder = data_dir() .. "/" .. step
    local code, output = relaunch(step, "--data-dir", folder)
    assert(code == 0, output)
    local closed = json.decode(output:match "{.*}")
    code, output = relaunch("look", "--data-dir", folder)
    assert(code == 0, output)
    local kept = json.decode(output:match "{.*}")
    expect.equal(kept.gold, closed.gold)
    expect.equal(kept.score, closed.score)
end
