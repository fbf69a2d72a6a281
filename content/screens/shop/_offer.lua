-- What all offers share: a card that is one button, with a price tag, and its movements.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local offer = { RowHeight = 510, FullWidth = 1016 }

function offer.movements(suggestion)
    return {
        timeline.director "enter" { timeline.popIn { "card", from = 0.7 } },
        timeline.director "leave" { timeline.popOut "card" },
        timeline.director "suggest" { onDisable = "ForceFirstFrame", suggestion },
    }
end

offer.Movements = { transitionIn = "enter", transitionOut = "leave", suggestionTimeline = "suggest" }

function offer.priceTag(place)
    return ui.image "tag"(with(place, {
        sprite = "button_green", zoom = 0.72,
        ui.label "price" { fill = { 20, 24, 20, 6 }, fontSize = 50, text = "" },
    }))
end

local function hop(sound, size, angle)
    return { timeline.sound(sound), timeline.pulse { "card", to = size, duration = 0.5 }, timeline.wobble { "card", by = { 0, 0, angle }, duration = 0.9 } }
end

--- The parts of a card in a `color`. Among the `contents` are the labels "name", "price" and "amount", which lists what
--- the pack holds; where that is only the `pictured` currency, it is a mere number. The card keeps its `margin` to either side.
function offer.card(options, contents)
    local fields = { thanksTimeline = "thank", offerButton = "card", words = "name", priceText = "price", offerText = "amount", picturedCurrency = options.pictured }
    return {
        ShopOfferCellView(with(offer.Movements, fields)),
        ui.pressable "card" { fill = { options.margin or 0, 0, options.margin or 0, 0 }, greyed = { "tag" }, ui.card "tile" { color = options.color }, contents },
        offer.movements(hop("Ui_Sparkle", 1.12, 6)),
        -- Low enough to cover none of the prices beside it.
        timeline.director "thank" { onDisable = "ForceFirstFrame", hop("Ui_Coin", 1.08, 4) },
    }
end

return offer
