-- The UI's colours. Green is kept for the main action of a screen.
local function tint(light, base, deep, dark)
    return strict { light = light, base = base, deep = deep, dark = dark }
end

return strict {
    --- Every outline.
    ink = "#2b1a52",
    white = "#ffffff",
    cream = "#fff6e0",
    sand = "#f4dfb8",
    --- Words on cream.
    text = "#5a3d7a",
    shade = "#170d38c8",
    tints = strict {
        green = tint("#c6fa5c", "#76dc2e", "#3fb81f", "#23842a"),
        blue = tint("#8fe6ff", "#3dbcff", "#1e8cf0", "#1a5bc4"),
        yellow = tint("#fff58a", "#ffd630", "#ffab14", "#d9720f"),
        orange = tint("#ffcf70", "#ff9a2e", "#f9701c", "#bf451a"),
        red = tint("#ffa091", "#ff5a5a", "#e8304a", "#a81c48"),
        pink = tint("#ffc0ea", "#ff74c8", "#ee40a8", "#ad2288"),
        purple = tint("#d6b0ff", "#a670ff", "#7f48ec", "#5630b4"),
        teal = tint("#a4ffe6", "#35e0c4", "#14b4b0", "#0e7c90"),
        grey = tint("#f0f0fa", "#c2c2d8", "#9c9cba", "#6c6c90"),
    },
}
