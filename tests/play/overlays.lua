-- Each screen that stands for a native page opens that page, and is gone again when the page is.
local expect = require "lib.expect"

-- The film waits under this dialog for as long as the script takes. The dialog sounds whenever it is uncovered.
local Root = "ExitGameState"

local function timesCalled(method)
    local count = 0
    for _, call in ipairs(calls()) do
        count = count + (call.method == method and 1 or 0)
    end
    return count
end

host { news = true, support = true, gallery = true, gameWall = true, interstitial = true }
launch()
sound_level()
wait_screen "GameIntroVideoState"
back()
wait_screen(Root)

for _, overlay in ipairs {
    { "ComplianceState", calls = "collectUserCompliancePreferences" },
    { "NewsState", "auto", calls = "openAutoNews" },
    { "NewsState", "manual", calls = "openManualNews" },
    { "VideoGalleryState", calls = "openVideoGalleryView" },
    { "UserSupportState", calls = "showCenter" },
    { "UserSupportMessagePendingState", calls = "showPendingMessage" },
    { "GameWallState", calls = "ShowGameWall" },
    { "InterstitialState", calls = "showInterstitialAd" },
    { "RateThisAppState" },
    { "NotificationAuthorizationState" },
} do
    push(table.unpack(overlay))
    wait_screen(Root, 10)
    assert(not overlay.calls or timesCalled(overlay.calls) == 1, overlay[1] .. " did not open its page once")
    assert(sound_level() > 0.001, overlay[1] .. " left the game muted")
    seconds(2)
end
expect.equal(player().rTA.uRTs, 1)

-- A close that comes while another screen is loading over the overlay waits its turn.
push("NewsState", "manual")
wait_screen "NewsState"
push("CustomDialogState", "exit_game.title", "exit_game.text")
message("PromoNewsPlugin", "SetNewsClosed", "true")
wait_screen "CustomDialogState"
wait_until(function() return not visible "hostAccept" end)
seconds(1)
expect.equal(stack()[3], "NewsState")
back()
wait_screen(Root, 1)

-- Texts that nobody has written end a script, which names them all.
push("CustomDialogState", "exit_game.absent", "exit_game.nothing")
expect.failure("'exit_game.absent' not found\nTranslation for key 'exit_game.nothing' not found", wait_screen, "CustomDialogState")
wait_screen "CustomDialogState"
back()
wait_screen(Root, 1)

-- The game wall does not hear its page close while it is covered. The player can still leave it, and has sound again.
for _, leave in ipairs { back, function() tap "closeButton" end } do
    push "GameWallState"
    wait_screen "GameWallState"
    push("CustomDialogState", "exit_game.title", "exit_game.text")
    seconds(3)
    back()
    wait_screen "GameWallState"
    expect.equal(sound_level(), 0)
    leave()
    wait_screen(Root, 1)
    assert(sound_level() > 0.001, "the game wall left the game muted")
end
