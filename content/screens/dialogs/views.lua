local ui = require "lib.ui"

local ButtonHeight = 156
local Skies = { question = "purple", stay = "blue", no_video = "teal", offline = "purple" }
local Buttons = { closeButton = "close", backgroundButton = "background" }

--- A picture, a `message` (a key, or false when code sets the words) and a row of buttons.
local function dialog(options, picture, message, buttons)
    return ui.dialog "dialog"(with({ height = 1060 }, options, {
        ui.vignette "stage" {
            height = 410, color = Skies[picture],
            ui.icon "picture" { y = 10, size = { 560, 360 }, sprite = "screens/dialogs/art/" .. picture },
        },
        ui.label "message" {
            at = "bottom", y = ButtonHeight + 24, wide = 16, height = 234,
            style = "body", fontSize = 48, key = message or nil, dynamic = not message,
        },
        ui.row "buttons" { at = "bottom", wide = 0, height = ButtonHeight, buttons },
    }))
end

local function button(name, key, color, width)
    return ui.button(name) { size = { width, ButtonHeight }, key = key, color = color }
end

local function notice(color, picture, keys)
    return ui.popup {
        NoticeStateUiView(with(Buttons, { okButton = "ok" })),
        dialog({ color = color, key = keys .. ".title" }, picture, keys .. ".text", button("ok", "dialog.ok", "green", 440)),
    }
end

return assets {
    custom = ui.popup {
        CustomDialogStateUiView(with(Buttons, {
            positiveButton = "yes", negativeButton = "no", dialogTitleLocalizer = "title", dialogTextLocalizer = "message",
        })),
        dialog({ dynamic = true }, "question", false, {
            button("no", "dialog.no", "blue", 380),
            button("yes", "dialog.yes", "green", 380),
        }),
    },
    exit_game = ui.popup {
        ExitGameStateUiView { keepPlayingButton = "keepPlaying", exitButton = "exit", backgroundButton = "background" },
        dialog({ key = "exit_game.title", close = false }, "stay", "exit_game.text", {
            button("exit", "exit_game.exit", "red", 280),
            button("keepPlaying", "exit_game.keep_playing", "green", 488),
        }),
    },
    video_not_available = notice("pink", "no_video", "video_not_available"),
    no_internet = notice("blue", "offline", "no_internet"),
}
