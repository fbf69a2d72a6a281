local configs = {}
for _, kind in ipairs { "Runner", "NoRunner", "Tutorial", "Premium", "Epic" } do
    configs[kind] = LootBoxUiViewConfig { cellType = kind, lootBoxUiView = asset("./offers/" .. kind) }
end
return assets(configs)
