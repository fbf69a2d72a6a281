-- Keys and gems: they fly into their counter.
local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Flight, Interval = 0.42, 0.07

local function deliverable(icon, key, keyForOne, color, sound)
    return object {
        CounterRewardDeliverable(with(presentation.Links, {
            countedTitle = "title/title", amountText = "gain", morePictures = { "afloat/left", "afloat/right" }, hudCurrency = "balance", flyInTimeline = "flyIn",
        })),
        presentation.canvas "canvas" {
            presentation.prize(key, color, presentation.heap(icon), keyForOne),
            ui.safeArea "safe" { presentation.counter(icon), presentation.hint() },
            presentation.flyingIcons(icon),
        },
        presentation.showTimelines { presentation.grow("counter", 0.3) },
        timeline.director "flyIn" { presentation.flights("balance/icon", sound, Flight, Interval) },
        timeline.director "receive" {
            presentation.shrink("hint", 0),
            presentation.leaving(0.05),
            timeline.sound "Ui_Whoosh",
            timeline.signal { "..:CounterRewardDeliverable", "UpdateAmount", at = Flight, retroactive = true },
            presentation.shrink("counter", 0.9, 0.15),
        },
    }
end

return assets {
    keys = deliverable("keys", "Rewards.Keys", "Rewards.Key", "blue", "Ui_Key"),
    hard_currency = deliverable("hard-currency", "Rewards.Gems", "Rewards.Gem", "pink", "Ui_Gem"),
}
