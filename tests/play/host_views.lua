-- Photographs each of the host's dialogs, and sees that it owns up to being simulated.
local expect = require "lib.expect"

for _, view in ipairs { "video", "interstitial", "purchase", "consent", "news", "support", "gallery", "gameWall", "banner" } do
    show("host/views/" .. view)
    expect.contains(table.concat(texts(), "\n"), "Simulated")
    assert(visible(view == "banner" and "hostBanner" or "hostAccept"), view)
    shot(view)
    remove(view)
end
