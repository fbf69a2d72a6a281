-- Each pack's own view, under the pack's id.
local offer = require "./_offer"
local pictures = require "./_pictures"
local shop = require "catalogs.economy._shop"
local ui = require "lib.ui"

local Looks = {
    gems = { color = "purple", width = 328, pictured = "hard-currency" },
    keys = { color = "blue", width = 328, pictured = "keys" },
    gold = { color = "orange", width = 500, pictured = "gold-bars" },
}
local Plain = { color = "grey", width = 328 }

local function tile(id)
    local look = Looks[id:match "^%a+"] or Plain
    return ui.box {
        size = { look.width, offer.RowHeight },
        offer.card(look, {
            ui.icon "glow" { y = 50, size = 320, sprite = "glow", color = "#fff3a090" },
            ui.box "picture" { y = 51, size = 256, scale = 0.86, pictures[id] },
            ui.label "name" { at = "top", y = -14, wide = 28, height = 76, fontSize = 31, wrap = true, dynamic = true },
            ui.label "amount" { y = -93, wide = 24, height = 76, fontSize = 56, wrap = true, text = "" },
            offer.priceTag { at = "bottom", y = 28, size = { 272, 96 } },
        }),
    }
end

local function kit(pack)
    return ui.box {
        size = { offer.FullWidth, 490 },
        offer.card({ color = "pink" }, {
            ui.shine "shine" { at = "left", x = 16, size = 400 },
            ui.box "picture" { at = "left", x = 88, y = 4, size = 256, scale = 1.3, pictures[pack.id] },
            ui.label "name" { at = "topRight", x = -40, y = -24, size = { 570, 84 }, style = "title", fontSize = 62, dynamic = true },
            ui.label "amount" { at = "right", x = -65, y = 22, size = { 520, 230 }, fontSize = 90, text = "" },
            offer.priceTag { at = "bottomRight", x = -115, y = 36, size = { 420, 108 } },
        }),
    }
end

local views = {}
for _, list in ipairs { shop.storePacks, shop.offlinePacks } do
    for _, pack in ipairs(list) do
        views[pack.id] = pack.id == "centurion_offer" and kit(pack) or tile(pack.id)
    end
end
return assets(views)
