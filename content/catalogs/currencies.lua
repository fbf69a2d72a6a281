local inlineIcons = require "ui._inline_icons"

local Ids = {
    "gold-bars", "keys", "hard-currency",
    "resource-1", "resource-2", "resource-3", "resource-4", "resource-5", "resource-6",
    "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box",
    "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker",
    "sticker-pack-1", "sticker-pack-2", "sticker-pack-3",
}

local spriteCodes = {}
for position, id in ipairs(inlineIcons) do
    spriteCodes[id] = ("<sprite index=%d>"):format(position - 1)
end

return CurrencyCatalog {
    entries = each(Ids, function(id)
        return CurrencyCatalogEntry { id = id, type = id, textSpriteCode = spriteCodes[id] }
    end),
}
