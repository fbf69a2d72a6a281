-- Each screen that stands for a native page opens that page, and is gone again when the page is.
local expect = require "lib.expect"

local Root = "GameIntroVideoState"

local function timesCalled(method)
    local count = 0
    for _, call in ipairs(calls()) do
        count = count + (call.method == method and 1 or 0)
    end
    return count
end

host { news = true, support = true, gallery = true, gameWall = true, interstitial = true }
launch()
wait_screen(Root)

for _, overlay in ipairs {
    { "ComplianceState", calls = "collectUserCompliancePreferences" },
    { "NewsState", "auto", calls = "openAutoNews" },
    { "NewsState", "manual", calls = "openManualNews" },
    { "VideoGalleryState", calls = "openVideoGalleryViewWithUrl" },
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
    seconds(1)
    assert(sound_level() > 0.005, overlay[1] .. " left the game muted")
end
expect.contains(json.encode(player()), '"UserRateTries":1')

-- A close that comes while another screen is loading over the overlay waits its turn.
push "UserSupportState"
wait_until(function() return screen() == "UserSupportState" end)
push "ExitGameState"
app "pause"
app "resume"
wait_screen "ExitGameState"
wait_until(function() return visible "hostAccept" end)
wait_until(function() return not visible "hostAccept" end)
back()
wait_screen(Root)

push "GameWallState"
wait_screen "GameWallState"
shot "game_wall"
