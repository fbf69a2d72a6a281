-- Animated cartoons. A film is a list of shots; a shot draws itself as SVG for any moment of its own time:
--
--   return film.make { File = "Video/Ball.mp4", Width = 540, Height = 960,
--       Sprites = { ball = '<circle r="40" fill="red"/>' },
--       { Length = 2, Sounds = { { At = 1, Clip = thud } }, Draw = function(t)
--           return { film.sprite("ball", { X = 270, Y = film.keys(t, { 0, 100 }, { 1, 800, "bounce" }) }) }
--       end },
--   }
--
-- Positions are pixels from the top left, angles are degrees clockwise, times are seconds.
local film = {}

local function bounce(x)
    local hop = x < 0.4 and x / 0.4 or x < 0.8 and (x - 0.6) / 0.4 or (x - 0.9) / 0.4
    local floor = x < 0.4 and 0 or x < 0.8 and 0.75 or 0.9375
    return floor + hop * hop
end

local EASINGS = {
    linear = function(x) return x end,
    smooth = function(x) return x * x * (3 - 2 * x) end,
    ["in"] = function(x) return x ^ 3 end,
    out = function(x) return 1 - (1 - x) ^ 3 end,
    back = function(x) return 1 + 2.7 * (x - 1) ^ 3 + 1.7 * (x - 1) ^ 2 end,
    elastic = function(x) return 1 - 2 ^ (-8 * x) * math.cos(x * 5.5 * math.pi) end,
    bounce = bounce,
    jump = function() return 0 end,
}

--- The value at time `t` of keys { time, value, easing }. The easing shapes the way to its key: "smooth" (the
--- default), "linear", "in", "out", "back", "elastic", "bounce" or "jump". The first and last values hold.
function film.keys(t, ...)
    local keys = { ... }
    for index, key in ipairs(keys) do
        if t < key[1] then
            local before = keys[index - 1]
            if not before then
                return key[2]
            end
            local ease = EASINGS[key[3] or "smooth"] or error(("there is no easing '%s'"):format(key[3]), 2)
            return before[2] + (key[2] - before[2]) * ease((t - before[1]) / (key[1] - before[1]))
        end
    end
    return keys[#keys][2]
end

--- Swings between -amount and amount, `rate` times a second: bobbing, wagging, flapping.
function film.wave(t, rate, amount, phase)
    return amount * math.sin((t * rate + (phase or 0)) * 2 * math.pi)
end

--- Rises from 0 to `height` and falls back between two times, as a thrown thing does.
function film.arc(t, from, to, height)
    local x = (t - from) / (to - from)
    return math.max(0, 4 * height * x * (1 - x))
end

-- A drawing is SVG text or a list of drawings; `false` draws nothing, so that `t > 2 and thing` works.
local function flatten(drawing, texts)
    if type(drawing) == "table" then
        for _, part in ipairs(drawing) do
            flatten(part, texts)
        end
    elseif drawing then
        texts[#texts + 1] = drawing
    end
    return texts
end

local function to_svg(drawing)
    return table.concat(flatten(drawing, {}))
end

--- Puts a drawing's origin at X, Y. Also: Rotate, Scale, ScaleX (negative mirrors), Opacity, and Squash, which
--- above 1 flattens and below 1 stretches while keeping the area. Nest it for limbs and for camera moves.
function film.place(pose, drawing)
    local scale, squash, opacity = pose.Scale or 1, pose.Squash or 1, pose.Opacity or 1
    local scale_x, scale_y = scale * squash * (pose.ScaleX or 1), scale / squash
    if math.abs(scale_x * scale_y) < 1e-6 or opacity <= 0 then
        return ""
    end
    return ('<g transform="translate(%.1f %.1f) rotate(%.1f) scale(%.4f %.4f)" opacity="%.2f">%s</g>'):format(
        pose.X or 0, pose.Y or 0, pose.Rotate or 0, scale_x, scale_y, opacity, to_svg(drawing))
end

--- One of the film's Sprites, placed.
function film.sprite(name, pose)
    return film.place(pose or {}, ('<use href="#%s"/>'):format(name))
end

local function define_sprites(sprites)
    local groups = {}
    for name, drawing in pairs(sprites) do
        groups[#groups + 1] = ('<g id="%s">%s</g>'):format(name, to_svg(drawing))
    end
    return table.concat(groups)
end

local function add_sounds(sounds, added, start)
    for _, sound in ipairs(added or {}) do
        sounds[#sounds + 1] = { At = start + (sound.At or 0), Volume = sound.Volume, Clip = sound.Clip }
    end
end

--- The film, from its shots in order. Fields: File (its path among the streaming assets),
--- Width, Height, Rate (pictures a second), Defs (gradients, clips),
--- Sprites (drawings by name) and Sounds ({ At, Clip, Volume }, with clips from lib.sound and lib.music).
--- A shot has Length, Draw, Sounds in its own time, and Dissolve: how long it takes to appear over the one before.
function film.make(description)
    local rate = description.Rate or 30
    local pictures, sounds = {}, {}
    add_sounds(sounds, description.Sounds, 0)
    for index, shot in ipairs(description) do
        local before = description[index - 1]
        add_sounds(sounds, shot.Sounds, #pictures / rate)
        for picture = 0, math.floor(shot.Length * rate + 0.5) - 1 do
            local t = picture / rate
            local drawing = shot.Draw(t)
            if t < (shot.Dissolve or 0) then
                local fading_in = film.place({ Opacity = t / shot.Dissolve }, drawing)
                drawing = { before and before.Draw(before.Length + t) or false, fading_in }
            end
            pictures[#pictures + 1] = to_svg(drawing)
        end
    end
    return streamedFile(description.File, build("film", {
        Width = description.Width,
        Height = description.Height,
        Rate = rate,
        Definitions = (description.Defs or "") .. define_sprites(description.Sprites or {}),
        Pictures = pictures,
        Sounds = sounds,
    }))
end

return film
