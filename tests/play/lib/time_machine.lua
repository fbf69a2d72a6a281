-- Visits of the time machine.
local machine = { Screen = "TimeMachineState" }

--- Launches into the hub as a player past the tutorial, with some fields of the stored player changed.
function machine.launch(changes)
    local stored = { t = { dTs = { 0, 1, 2, 3, 4 } }, nR = 5 }
    for field, value in pairs(changes or {}) do
        stored[field] = value
    end
    set_pref("com.quenlo.orvane.persistence", "0", json.encode(stored))
    launch()
    wait_screen "MainState"
end

function machine.setParts(amounts)
    for resource, amount in ipairs(amounts) do
        set_balance("resource-" .. resource, amount)
    end
end

--- What that level takes of each part, and `extra`, which may be left out, on top.
function machine.needs(level, extra)
    local amounts = {}
    for resource = 1, 6 do
        amounts[resource] = json.decode(configuration().levels)[level]["rA" .. resource] + (extra and extra[resource] or 0)
    end
    return amounts
end

--- The six balances, as "3 3 3 0 0 0".
function machine.parts()
    local amounts = {}
    for resource = 1, 6 do
        amounts[resource] = balance("resource-" .. resource)
    end
    return table.concat(amounts, " ")
end

function machine.open()
    tap "timeMachineButton"
    wait_screen(machine.Screen)
    seconds(0.5)
end

return machine
