return {
    -- With the key's icon.
    ["lootboxes.open"] = { en = "Open {0}", es = "Abrir {0}", ru = "Открыть {0}" },
    ["lootboxes.watch_ad"] = { en = "Free {0}", es = "Gratis {0}", ru = "Даром {0}" },
}
