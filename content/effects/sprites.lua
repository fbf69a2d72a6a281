-- What particles are drawn with. All are white or grey, so that a particle's colour tints them.
local Side = 128
local Middle = Side / 2

local function square(...)
    return svg(Side, Side, { ... })
end

--- A gradient from the centre outwards, of { offset, opacity } stops.
local function fade(id, stops)
    return {
        ('<radialGradient id="%s" gradientUnits="userSpaceOnUse" cx="%s" cy="%s" r="%s">'):format(id, Middle, Middle, Middle - 2),
        each(stops, function(stop)
            return ('<stop offset="%s" stop-color="#fff" stop-opacity="%s"/>'):format(stop[1], stop[2])
        end),
        "</radialGradient>",
    }
end

local function circle(x, y, radius, fill)
    return ('<circle cx="%s" cy="%s" r="%s" fill="%s"/>'):format(x, y, radius, fill)
end

local function halo(stops)
    return { fade("halo", stops), circle(Middle, Middle, Middle, "url(#halo)") }
end

local function polar(degrees, radius)
    return ("%.1f,%.1f"):format(Middle + radius * math.sin(math.rad(degrees)), Middle - radius * math.cos(math.rad(degrees)))
end

--- Round lobes { x, y, radius }, lit from the upper left.
local function cloud(lobes)
    local function layer(shift, shrink, fill)
        return each(lobes, function(lobe) return circle(lobe[1] - shift / 2, lobe[2] - shift, lobe[3] - shrink, fill) end)
    end
    return square(layer(0, 0, "#dcd8e8"), layer(4, 4.5, "#fff"))
end

local function star(color, rim)
    local corners = each(10, function(corner) return polar(36 * corner, corner % 2 == 0 and 52 or 27) end)
    return ('<polygon points="%s" fill="%s" stroke="%s" stroke-width="%s" stroke-linejoin="round"/>'):format(
        table.concat(corners, " "), color, color, rim)
end

return atlas {
    mipmaps = true,
    halvable = false,
    sprites = {
        glow = square(halo { { 0, 1 }, { 0.25, 0.75 }, { 0.5, 0.32 }, { 0.75, 0.08 }, { 1, 0 } }),
        dot = square(halo { { 0.8, 1 }, { 0.9, 0 } }),
        ring = square(halo { { 0.55, 0 }, { 0.8, 0.35 }, { 0.88, 1 }, { 0.95, 1 }, { 1, 0 } }),
        twinkle = square(
            halo { { 0, 0.8 }, { 0.35, 0.25 }, { 0.7, 0 } },
            '<path d="M64 2Q70 58 126 64Q70 70 64 126Q58 70 2 64Q58 58 64 2Z" fill="#fff"/>'),
        star = square(star("#e4d6c8", 18), star("#fff", 4)),
        rays = { scale = 2, square(
            fade("beam", { { 0, 1 }, { 0.45, 0.6 }, { 1, 0 } }),
            each(12, function(ray)
                local half = ray % 2 == 0 and 8.5 or 4.5
                return ('<polygon points="%s %s %s" fill="url(#beam)"/>'):format(
                    polar(0, 0), polar(30 * ray - half, Middle), polar(30 * ray + half, Middle))
            end)) },
        puff = cloud { { 64, 66, 38 }, { 34, 72, 27 }, { 94, 74, 28 }, { 56, 38, 27 }, { 86, 46, 23 }, { 62, 94, 25 } },
        puff_small = cloud { { 48, 72, 37 }, { 88, 76, 30 }, { 72, 46, 31 } },
        scrap = svg(40, 64, '<rect x="2" y="2" width="36" height="60" rx="7" fill="#fff"/>'),
        curl = svg(40, 64,
            '<path d="M14 8C40 18 0 44 26 56" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round"/>'),
        streak = svg(32, 128, {
            '<linearGradient id="tail" x2="0" y2="1">',
            '<stop stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0.1"/></linearGradient>',
            '<path d="M16 2Q30 4 27 30L16 126L5 30Q2 4 16 2Z" fill="url(#tail)"/>',
        }),
    },
}
