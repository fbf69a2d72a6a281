local animation = require "lib.animation"

local glow = asset "./lamp/pictures/glow"

return assets {
    pictures = atlas { scale = 2, sprites = { glow = svg(50, 50, '<circle cx="25" cy="25" r="24" fill="#ff0000"/>') } },
    lamp = object {
        object "bulb" {
            SpriteRenderer { sprite = glow, materials = { Material { shader = "shaders/unlit", blend = "Alpha", cull = "None" } } },
        },
    },
    fade = animation.clip { tracks = { bulb = { scale = { { 0, 1 }, { 1, 0 } } } } },
    icon = object { RectTransform { sizeDelta = 540 }, UiImage { sprite = glow } },
}
