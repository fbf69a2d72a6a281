-- A dialog that opens in two sections, as a screen's would.
local timeline = require "lib.timeline"

local function box(name)
    return function(description)
        return object(name) { RectTransform { anchoredPosition = { 0, 50 } }, CanvasGroup {}, description }
    end
end

return object {
    RectTransform {},
    box "shade" {},
    box "panel" { each(3, function(i) return box("star" .. i) {} end) },
    box "button" {},
    object "badge" { active = false },
    timeline.director "show" {
        unscaled = true,
        timeline.popIn "panel",
        timeline.fadeIn { "shade", to = 0.6 },
        timeline.signal { "badge", "SetActive", true, at = 0.3 },
        timeline.sound { "Ui_Pop", at = 0.5 },
        timeline.bookmark { "Shown", at = 0.5 },
        timeline.after(0.5, {
            timeline.group "Stars" { timeline.stagger(3, 0.25, function(i) return timeline.popIn("star" .. i) end) },
            timeline.slideIn { "button", from = { 0, -200 } },
            timeline.shake { "button", at = 0.3 },
            timeline.pulse "panel",
            timeline.popOut { "panel", at = 1.3 },
        }),
    },
}
