-- The pictures that all screens share, in one texture: "ui/kit/panel", "ui/kit/icon_keys", "ui/kit/glyph_close".
local sprites = with(require "./art/_frames")

--- Dialogs and pages show these larger than buttons do.
local LargeGlyphs = { globe = true, help = true, mail = true, play = true, retry = true, shop = true, video = true }

for name, picture in pairs(require "./art/_glyphs") do
    sprites["glyph_" .. name] = { picture, scale = LargeGlyphs[name] and 2 }
end
for name, picture in pairs(require "./art/_icons") do
    sprites["icon_" .. name] = { picture, scale = name == "epic-box" and 3 or 1.75 }
end
sprites.icon_news = nil -- The host has it as a picture of its own.

return atlas { sprites = sprites, mipmaps = true }
