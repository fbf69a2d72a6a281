local ui = require "lib.ui"

local Templates = { "gems", "gold", "stickers", "keys", "part" }
local Rows = { "row1", "row2", "row3", "row4" }

return ui.screen {
    LootBoxComplianceStateUiView {
        closeButton = "close",
        purchaseButton = "buy",
        hardCurrency = "balance",
        costText = "cost",
        hardCurrencyTemplate = "gems",
        softCurrencyTemplate = "gold",
        stickersTemplate = "stickers",
        keysTemplate = "keys",
        resourceTemplates = each(6, function() return "part" end),
        rows = Rows,
    },
    ui.pressable "close" {},
    ui.pressable "buy" {},
    ui.currency "balance" { icon = "hard-currency" },
    ui.label "cost" { text = "" },
    each(Templates, function(name) return ui.label(name) { text = "", RewardAmountView { amountText = "." } } end),
    each(Rows, function(name) return ui.row(name) {} end),
}
