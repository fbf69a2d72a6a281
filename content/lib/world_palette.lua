-- The colours of everything that is modelled. They are bright: light and baked shade only ever take away.
local palette = {
    white = "#ffffff",
    cream = "#fff1d6",
    ink = "#33192b",
    blush = "#ff8f86",
    mouth = "#8c2438",
    tongue = "#ff7d8e",

    -- Cloth, leather and metal.
    red = "#f0433a",
    teal = "#14b8b0",
    tealDark = "#0b8a93",
    blue = "#2f8cf0",
    yellow = "#ffd23e",
    leather = "#a85d32",
    leatherDark = "#743b26",
    canvas = "#f3dba4",
    brass = "#ffc53d",
    steel = "#b9c6d6",
    steelDark = "#8699b3",

    -- Plants.
    lime = "#b5e447",
    grass = "#7ccb3c",
    leaf = "#3fb548",
    leafDark = "#188a52",
    jungle = "#0f7460",
    bark = "#b97a44",
    barkDark = "#8d5535",
    petal = "#ff5c8a",
    coral = "#ff7a3d",

    -- Masonry.
    marble = "#fffaf2",
    marbleDark = "#dcd6ea",
    travertine = "#ffe3b8",
    terracotta = "#f06a3c",
    terracottaDark = "#c2452f",
    lapis = "#2465e0",
    crimson = "#dc2648",

    -- Land and water.
    sand = "#fadb96",
    ochre = "#efb25e",
    ochreDark = "#dc9549",
    clay = "#e07a4a",
    clayDark = "#bd5a45",
    stone = "#b3a7b8",
    stoneDark = "#82779b",
    bone = "#fff6df",
    water = "#35cfe6",
    waterDeep = "#1e9fe0",
    foam = "#f0fdff",
    tar = "#2d1f4a",
    tarSheen = "#6b4fb0",
    lava = "#ff6a1f",
    haze = "#7d9fd6",
}

local function channels(color)
    local value = tonumber(color:sub(2, 7), 16)
    return value >> 16, value >> 8 & 255, value & 255
end

--- The colour `amount` (0 to 1) of the way from one to another.
function palette.mix(from, to, amount)
    amount = math.min(math.max(amount, 0), 1)
    local start, finish = { channels(from) }, { channels(to) }
    local function channel(index) return math.floor(start[index] + (finish[index] - start[index]) * amount + 0.5) end
    return ("#%02x%02x%02x"):format(channel(1), channel(2), channel(3))
end

--- The colour as it shows under a `tint`.
function palette.multiply(color, tint)
    local base, factor = { channels(color) }, { channels(tint) }
    return ("#%02x%02x%02x"):format(table.unpack(each(3, function(index) return base[index] * factor[index] // 255 end)))
end

return strict(palette)
