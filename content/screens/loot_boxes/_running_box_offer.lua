-- The offer of the player's running boxes, for the list of boxes and for the game-over screen.
local keyFlight = require "./_key_flight"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

--- The parts to list in the offer's root object. Options: `buttons`, the place and size of the spot that the two buttons
--- and the countdown share; `view`, further fields of the LootBoxOfferUiViewRunner, such as `boxCounters`.
return function(options)
    local size = options.buttons.size
    return {
        LootBoxOfferUiViewRunner(with({
            openButton = "open",
            watchAdButton = "watchAd",
            keyTimerHolder = "keyTimer",
            keysCurrency = "key",
            openButtonShowTimeline = "showOpenButton",
            keyToHeaderTimeline = "keyToHeader",
            playTimelineBeforeKeyReceivedTime = keyFlight.Seconds,
        }, options.view)),
        ui.box "buttons"(with(options.buttons, {
            ui.button "open" { size = size, color = "yellow", text = "Open", sound = "Ui_Key" },
            ui.button "watchAd" { active = false, size = size, color = "pink", glyph = "video", text = "Free" },
            ui.box "keyTimer" {
                active = false,
                HudCurrency { currencyText = "amount" },
                ui.currency "key" { x = 16, size = { size[1] * 0.8, size[2] * 0.62 }, icon = "keys" },
            },
        })),
        timeline.director "showOpenButton" { unscaled = true, timeline.pulse { "buttons", to = 1.08 } },
        keyFlight.director(),
    }
end
