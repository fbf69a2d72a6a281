-- Each pack's picture, back to front, for a square of 256.
local ui = require "lib.ui"

local function holder(name)
    return ui.icon(name) { size = 256, sprite = "screens/shop/art/" .. name }
end

--- Each is { x, y, size, degrees }.
local function goods(icon, places)
    return each(places, function(place)
        return ui.icon "goods" { x = place[1], y = place[2], size = place[3], rotation = { 0, 0, place[4] or 0 }, icon = icon }
    end)
end

--- A pyramid with `base` things in its lowest row, which is at the height `y`.
local function heap(icon, base, y, size, tilt)
    local places = {}
    for count = 1, base do
        for index = 1, count do
            local x = (index - (count + 1) / 2) * size * 0.6
            table.insert(places, { x, y + (base - count) * size * 0.42, size, tilt * ((index + count) % 3 - 1) })
        end
    end
    return goods(icon, places)
end

local Gem, Key, Gold = "hard-currency", "keys", "gold-bars"

return strict {
    gems_handful = goods(Gem, { { -62, -34, 104, 22 }, { 64, -36, 98, -20 }, { 0, -8, 140 } }),
    gems_pouch = { heap(Gem, 2, 28, 84, 16), holder "pouch" },
    gems_bag = { heap(Gem, 3, 24, 78, 18), holder "bag", goods(Gem, { { -98, -88, 68, 20 }, { 96, -90, 62, -24 } }) },
    gems_chest = { holder "lid", heap(Gem, 4, 2, 72, 18), holder "chest" },
    gems_cart = { heap(Gem, 4, 0, 74, 20), holder "cart" },
    gems_vault = { holder "vault", heap(Gem, 5, -84, 78, 20) },
    keys_few = goods(Key, { { -52, 8, 140, -14 }, { 54, 0, 140, 70 }, { 0, -8, 160, 36 } }),
    keys_ring = { holder "ring", goods(Key, { { -66, -10, 136, -6 }, { 66, -10, 136, 88 }, { -26, -38, 140, 24 }, { 26, -38, 140, 60 } }) },
    keys_hoard = { holder "lid", heap(Key, 3, 6, 88, 50), holder "chest" },
    gold_stack = heap(Gold, 2, -40, 150, 0),
    gold_heap = heap(Gold, 4, -66, 116, 0),
    centurion_offer = holder "wreath",
    offline = {},
    restore_purchases = {},
}
