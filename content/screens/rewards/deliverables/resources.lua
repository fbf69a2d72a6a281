-- The time machine's resources pop out of the box, and fly up into their vials.
local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"
local vial = require "../_vial"

local grow, shrink = presentation.grow, presentation.shrink
local Resources, Spacing = 6, 152

local function row(number)
    return ui.row("row" .. number) {
        size = { 1000, 290 }, gap = 30, align = "Center",
        ResourceHorizontalLayout { containers = { "slot1", "slot2", "slot3" } },
        each(3, function(slot) return ui.box("slot" .. slot) { size = 290 } end),
    }
end

local function numbered(prefix)
    return each(Resources, function(number) return prefix .. number end)
end

return object {
    ResourceRewardDeliverable {
        canvas = "canvas",
        countedTitle = "title/title",
        showTimeline = "show",
        receiveTimeline = "receive",
        showResourcesTimeline = "previews",
        resourceLayout = "icons",
        vialComponents = numbered "vial",
        resourceSpawnDelay = 0.1,
    },
    presentation.canvas "canvas" {
        object "shelf" {
            position = { 0, 436, 0 },
            scale = 0,
            ui.panel "board" { dark = true, y = 140, size = { 1040, 430 } },
            each(Resources, function(number)
                local x = (number - (Resources + 1) / 2) * Spacing
                return object("vial" .. number) { from = vial(number), position = { x, 0, -110 }, rotation = { -12, 0, 0 }, scale = 132 }
            end),
        },
        presentation.title("title", "Rewards.Parts", "teal", 820, "Rewards.Part"),
        ui.column "icons" {
            y = 96, size = { 1000, 580 }, scale = 0.88, gap = 0, align = "Center",
            ResourceLayout {
                resourcePrefabs = each(Resources, function(number) return asset("./resource_icons/" .. number) end),
                horizontalLayouts = { "row1", "row2" },
            },
            row(1),
            row(2),
        },
        ui.safeArea "safe" { presentation.hint() },
    },
    timeline.director "show" { grow("shelf", 0, 0.35), grow("title", 0.15), grow("hint", 0.75, 0.2), timeline.sound "Reward_Out" },
    timeline.director "previews" {
        each(Resources, function(number)
            local target = ("vial%d:TimeMachineVialComponent"):format(number)
            return timeline.signal { target, "ShowPreviewFill", name = "ShowLiquidPreview" .. number, at = 0.4 + 0.08 * number, retroactive = true }
        end),
    },
    timeline.director "receive" {
        shrink("hint", 0),
        timeline.change { "shelf", "scale", name = "Vials", muted = true, at = 1.3, from = 1, to = 0, duration = 0.2, ease = "InBack" },
    },
}
