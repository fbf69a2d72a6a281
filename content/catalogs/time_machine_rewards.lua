-- Era 1 is a reward only for players who begin with the pirates.
local Ids = {
    "era-1", "era-1_special", "era-2", "era-2_special", "era-3", "era-3_special",
    "time-machine-box", "time-machine-thick-box",
}

return TimeMachineRewardCatalog {
    entries = each(Ids, function(id)
        return TimeMachineRewardCatalogEntry { id = id, viewConfig = "screens/time_machine/rewards/" .. id }
    end),
}
