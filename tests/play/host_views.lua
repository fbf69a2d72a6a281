-- Each of the host's views fits in every language, and owns up to being simulated.
local expect = require "lib.expect"

for language, confession in pairs { en = "Simulated", es = "imula", ru = "Имитация" } do
    host { language = language }
    for _, view in ipairs { "video", "interstitial", "purchase", "consent", "news", "support", "privacy", "terms", "notices", "studio", "odds", "gallery", "gameWall", "banner" } do
        show("host/views/" .. view)
        seconds(0.5)
        expect.contains(table.concat(texts(), "\n"), confession)
        expect.equal(table.concat(misfits(), "\n"), "")
        assert(visible(view == "banner" and "hostBanner" or "hostAccept"), view)
        shot(view .. "_" .. language)
        remove(view)
    end
end
