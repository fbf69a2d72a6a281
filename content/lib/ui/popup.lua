-- The root of a screen that is one dialog over the dimmed screens below.
local frames = require "lib.ui.frames"
local controls = require "lib.ui.controls"
local timeline = require "lib.timeline"
local transitions = require "lib.ui.transitions"

local ui = {}

--- Lists the view, a `ui.dialog "dialog"` and whatever else. It adds the button "background" behind them and, unless
--- `instant`, has the dialog pop in and out, also while the game's time stands still.
function ui.popup(description)
    local contents = with(description)
    contents.instant = nil
    return frames.screen {
        controls.pressable "background" { sound = "Ui_Back" },
        contents,
        MusicStateComponent { keepPreviousState = true },
        not description.instant and {
            StateTransitionComponent {
                defaultIn = { transition = "enter" },
                defaultOut = { transition = "leave" },
                useUnscaledDeltaTime = true,
            },
            timeline.director "enter" { unscaled = true, transitions.dialogIn { shade = false } },
            timeline.director "leave" { unscaled = true, transitions.dialogOut { shade = false } },
        },
    }
end

return ui
