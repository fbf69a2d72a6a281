-- How screens come and go: lists of cues for a director, each over in less than half a second.
--   timeline.director "in" { unscaled = true, ui.dialogIn {} }
local element = require "lib.ui.element"
local timeline = require "lib.timeline"

local ui = {}

--- How long at least a screen comes in, with touches locked, when it follows one that is tapped away. Whoever taps on
--- must not pay or start a run.
ui.AfterTaps = 0.8

--- These `transitionsIn`, and those from the rewards, which are tapped away: the screen's "inAfterRewards".
function ui.alsoAfterRewards(transitions)
    local all = with(transitions)
    for _, name in ipairs { "LootBoxReward", "RouletteRewardSequence" } do
        all[#all + 1] = { stateName = name .. "StateController", timelineEntry = { transition = "inAfterRewards" } }
    end
    return all
end

--- Far enough to start off the screen.
local Offsets = strict { top = { 0, 500 }, bottom = { 0, -600 }, left = { -1200, 0 }, right = { 1200, 0 } }

local function dialogLinks(links)
    return with({ dialog = "dialog", shade = "shade" }, links)
end

--- The objects "dialog" and "shade", or those that `dialog` and `shade` link to; `shade = false` when there is none.
function ui.dialogIn(options)
    local links = dialogLinks(options)
    return {
        links.shade and timeline.fadeIn(links.shade),
        timeline.fadeIn { links.dialog, duration = 0.1 },
        timeline.popIn { links.dialog, from = 0.6 },
        timeline.sound "Ui_PopUpOpen",
    }
end

function ui.dialogOut(options)
    local links = dialogLinks(options)
    return {
        links.shade and timeline.fadeOut { links.shade, duration = 0.18 },
        timeline.fadeOut { links.dialog, at = 0.08, duration = 0.1 },
        timeline.popOut { links.dialog, to = 0.7, duration = 0.18 },
        timeline.sound "Ui_PopUpClose",
    }
end

--- A LastPicture over the whole parent, which is put away over `seconds` after a `hold`.
ui.lastPicture = element.helper("seconds hold", element.filling(), function(options)
    return {
        CanvasGroup { alpha = 0 },
        UiRawImage { raycastTarget = false },
        LastPicture { image = ".", change = "change" },
        timeline.director "change" { unscaled = true, timeline.fadeOut { "..", at = options.hold or 0, duration = options.seconds } },
    }
end)

--- Each listed object comes from its side, and those under `pop` pop up in turn:
--- { top = { "counters" }, bottom = { "play", "shop" }, pop = { "prize" } }.
function ui.screenIn(sides)
    local cues = { timeline.sound "Ui_Whoosh" }
    for side, links in pairs(sides) do
        cues[#cues + 1] = timeline.stagger(links, math.min(0.05, 0.15 / #links), function(link)
            return side == "pop" and timeline.popIn(link) or timeline.slideIn { link, from = Offsets[side], ease = "OutBack" }
        end)
    end
    return cues
end

--- The same lists, leaving together.
function ui.screenOut(sides)
    local cues = {}
    for side, links in pairs(sides) do
        cues[#cues + 1] = each(links, function(link)
            return side == "pop" and timeline.popOut(link) or timeline.slideOut { link, to = Offsets[side] }
        end)
    end
    return cues
end

return ui
