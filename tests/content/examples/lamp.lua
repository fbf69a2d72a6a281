local glow = svg(32, 32, '<circle cx="16" cy="16" r="14" fill="#ffd23f"/>')

return assets {
    pictures = atlas { sprites = { glow = glow } },
    lamp = object { object "bulb" { position = { 0, 1, 0 }, SpriteRenderer { sprite = asset "./lamp/pictures/glow" } } },
}
