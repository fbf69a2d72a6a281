-- What is painted on the prehistoric sky: the sun, clouds, a smoking volcano and two ranges of hills, from back to front.
-- It is drawn round the camera, so it is described by bearing and height, both in degrees.
local palette = require "lib.world_palette"
local sky = require "lib.sky"

local Volcano = -4.5

local function onVolcano(points)
    return each(points, function(point) return { Volcano + point[1], point[2] } end)
end

local cone = onVolcano { { -29, -9 }, { -6, 1.2 }, { -3.4, 3.8 }, { -1.3, 7.4 }, { 0, 7.1 }, { 1.3, 7.5 }, { 3.4, 3.8 }, { 6, 1.2 }, { 29, -9 } }
local shadedSide = onVolcano { { -29, -9 }, { -6, 1.2 }, { -3.4, 3.8 }, { -1.3, 7.4 }, { -0.9, 4.4 }, { 0.4, 2.6 }, { 0.7, 0.8 }, { 2.4, -1.4 }, { 6, -9 } }
local lava = onVolcano {
    { 0, 7.1 }, { 1.3, 7.5 }, { 2, 6.3 }, { 1.4, 6.5 }, { 1.1, 5.2 }, { 0.4, 6.2 }, { -0.3, 4.4 }, { -0.8, 6.2 }, { -1.95, 6.3 },
    { -1.3, 7.4 },
}

return sky.dome {
    sky.sun(9.5, 13.4, 1.7),
    sky.cloud(-9.5, 10.6, 3.2), sky.cloud(11.5, 4.4, 3), sky.cloud(2.5, 7, 2), sky.cloud(28, 10, 5), sky.cloud(-31, 10.5, 4),
    sky.cloud(58, 9, 5), sky.cloud(-64, 10, 5), sky.cloud(110, 8, 6), sky.cloud(-120, 9, 6), sky.cloud(172, 10, 5),
    sky.puff(Volcano + 0.1, 8, 0.7), sky.puff(Volcano + 0.7, 9.1, 0.95), sky.puff(Volcano + 1.9, 10.3, 1.25),
    sky.ridge { height = 4.2, peaks = 19, color = palette.mix(palette.haze, sky.horizon, 0.3) },
    sky.silhouette(cone, palette.mix(palette.haze, palette.petal, 0.16)),
    sky.silhouette(shadedSide, "#7a7cc9"),
    sky.figure(lava, palette.mix(palette.lava, palette.blush, 0.4)),
    sky.ridge { height = 1, peaks = 31, color = palette.mix(palette.haze, palette.jungle, 0.55) },
}
