-- Each of the host's views fits in every language, and owns up to being simulated.
local expect = require "lib.expect"

for language, confession in pairs { en = "Simulated", es = "imula", ru = "Имитация" } do
    host { language = language }
    for _, view in ipairs { "video", "interstitial", "purchase", "consent", "news", "support", "privacy", "terms", "studio", "odds", "gallery", "gameWall", "banner" } do
        show("host/views/" .. view)
        seconds(0.5)
        expect.contains(table.concat(texts(), "\n"), confession)
        expect.equal(table.concat(misfits(), "\n"), "")
        assert(visible(view == "banner" and "hostBanner" or "hostAccept"), view)
        shot(view .. "_" .. language)
        remove(view)
    end
    -- This one tells of real things, and is far longer than the screen.
    show "host/views/notices"
    frames(30)
    expect.contains(table.concat(texts(), "\n"), "SIL Open Font License")
    expect.equal(table.concat(misfits(), "\n"), "")
    remove "notices"
end
