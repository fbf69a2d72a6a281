-- What the game shows behind the native side's own pages. None has a timed transition.
local ui = require "lib.ui"

local keepMusic = MusicStateComponent { keepPreviousState = true }

local backdrop = ui.backdrop "backdrop" { color = "purple" }

local function waitingDialog(icon, message)
    return ui.dialog "dialog" {
        height = 760,
        ui.vignette "stage" { y = 20, ui.icon "sign"(with({ y = 8, size = 260 }, icon)) },
        ui.label "message" { at = "bottom", wide = 0, height = 180, style = "body", fontSize = 48, key = message },
    }
end

local WaitingParts = { closeButton = "close", dialogName = "ribbon", backgroundButton = "background" }

return assets {
    native = ui.screen { NativeStateUiView {}, keepMusic, backdrop },
    film = ui.screen { NativeStateUiView {}, MusicStateComponent { onEnterMusicState = "Music/Silence" }, backdrop },
    play_video = ui.screen { PlayVideoStateUiView {}, keepMusic },
    rate_this_app = ui.screen { RateThisAppStateUiView {}, keepMusic },
    game_wall = ui.popup {
        instant = true,
        GameWallStateUiView(WaitingParts),
        backdrop,
        waitingDialog({ icon = "rocket" }, "game_wall.text"),
    },
    support_message = ui.popup {
        instant = true,
        UserSupportMessagePendingStateUiView(WaitingParts),
        waitingDialog({ glyph = "mail" }, "support_message.text"),
    },
}
