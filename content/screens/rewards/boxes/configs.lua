-- What the catalog of boxes points to, by currency.
local configs = {}
for _, box in ipairs { "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box" } do
    configs[box] = LootBoxWorldViewConfig { lootBoxWorldViewObject = asset("./models/" .. box) }
end
return assets(configs)
