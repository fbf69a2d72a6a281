-- Players to start a script with.
local players = {}

local Steps = { RunnerFinished = 1, LootBoxOpened = 2, TimeMachineUpgraded = 3, TutorialSkinEquipped = 4 }

--- Launches as a player who has done the tutorial up to that step; without one, all of it.
function players.launch(lastStep)
    local done = {}
    for step = 0, Steps[lastStep or "TutorialSkinEquipped"] do
        table.insert(done, step)
    end
    set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = done } })
    launch()
end

--- The same, and waits for the hub.
function players.launchAtHub(lastStep)
    players.launch(lastStep)
    wait_screen "MainState"
end

return players
