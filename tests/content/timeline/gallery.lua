-- Every kind of cue and every ready-made effect, each in a labelled cell: docs/timelines.png.
--     cook --preview tests/timeline/gallery/stage --play show --size 1350x900 --times 0.25,1,1.9 --out gallery.png
-- The cells that need code (value, event, collect) move only in TimelineGalleryTest.
local animation = require "lib.animation"
local cues = require "lib.cues"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local shapes = require "lib.shapes"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Seconds = 2
local Columns, Rows = 9, 6
local RowColors = { "blue", "teal", "blue", "teal", "purple", "purple" }
--- In canvas units: the side of a cell, and one unit of the world.
local CellSize, Unit = 320, 40

local chickMesh = shapes.mesh {
    shapes.sphere { radius = 1, color = palette.yellow },
    shapes.capsule { from = { 0, 0, 0.8 }, to = { 0, -0.05, 1.5 }, radius = { 0.32, 0.06 }, color = palette.coral },
    shapes.capsule { from = { 0, 0.9, 0 }, to = { 0, 1.3, -0.2 }, radius = { 0.12, 0.2 }, color = palette.red },
    each({ -1, 1 }, function(side)
        return {
            shapes.sphere { at = { 0.4 * side, 0.35, 0.8 }, radius = 0.15, color = palette.ink },
            shapes.sphere { at = { 0.95 * side, -0.15, -0.1 }, radius = { 0.2, 0.4, 0.55 }, color = palette.brass },
        }
    end),
}
local paint = Material { shader = "shaders/lit" }
local feathers = MeshRenderer { mesh = chickMesh, materials = { paint } }
local FacingUs = { 0, 180, 0 }

local rise = animation.clip { tracks = { self = { ["position.y"] = { { 0, 0 }, { Seconds, 3, "Linear" } } } } }
local sway = animation.clip { loop = true, tracks = { self = { ["position.x"] = { { 0, -2 }, { 1, 2 }, { 2, -2 } } } } }

local function chick(name, description)
    return object(name)(with({ rotation = FacingUs }, description, { feathers }))
end

-- A cell is { name, what it shows, its cues in the director "show" }.

--- Things of the world in front of the cell, with their origin `height` units above its middle.
local function diorama(height, contents)
    return object "diorama" { position = { 0, height * Unit, -6 * Unit }, scale = Unit, contents }
end

local function cueFor(name, options, kind)
    return timeline[kind or name](with({ name, duration = Seconds }, options))
end

--- A chick that stays in the middle, and one that starts low.
local function standing(name, options, kind) return { name, diorama(0.6, chick(name)), cueFor(name, options, kind) } end
local function rising(name, cue, extras) return { name, diorama(-1, { chick(name), extras }), cue } end

--- A chick seen from above, which turns a quarter towards a smaller one.
local function turning(name, options)
    local turntable = object "turntable" {
        rotation = { 25, 180, 0 },
        object(name) { scale = 1.3, feathers },
        object(name .. "Goal") { position = { 2.8, 0, 0 }, rotation = { 0, 90, 0 }, scale = 0.4, feathers },
    }
    return { name, diorama(0.6, turntable), cueFor(name, options) }
end

local function icon(name, picture, extras)
    return ui.icon(name) { y = 24, size = 170, icon = picture, CanvasGroup {}, extras }
end

local function onIcon(name, picture, cueList) return { name, icon(name, picture), cueList } end

--- The flow of a timeline needs a director of its own, which lifts a chick as far as it has come.
local function flowing(name, cue)
    return rising(name, false, timeline.director(name .. "Flow") { autoplay = true, timeline.play { name, rise }, cue })
end

local function effect(name, options, times)
    local shown = effects[name](name)(with({ autoplay = false, seed = 4, order = 1, scale = 2.2 }, options))
    local clips = each(times or { 0 }, function(at)
        return timeline.control { name, at = at, duration = times and math.min(0.75, Seconds - at) or Seconds }
    end)
    return { name, diorama(0.6, shown), clips }
end

--- A chick that flies through its cell with something behind it.
local function carrying(name, cargo, cue)
    local course = { x = { { 0, -2.5 }, { 0.5, 2.5 }, { 1, -2.5 } }, y = { { 0, 0 }, { 0.25, 1.5 }, { 0.75, -1.5 }, { 1, 0 } } }
    local carrier = object(name) { object "body" { rotation = FacingUs, scale = 0.6, feathers }, cargo }
    return { name, diorama(0.6, carrier), { cueFor(name, course, "path"), cue } }
end

local Bursts = { 0, 0.8, 1.6 }
local Sagging = { { -3, 1, 0 }, { -1, -1.5, 0 }, { 1, -0.5, 0 }, { 3, 1, 0 } }

local cells = {
    standing("scale", { from = 0.5, to = 2 }),
    rising("move", cueFor("move", { by = { 0, 3, 0 } })),
    {
        "fly",
        diorama(-1, { chick("fly", { position = { -2, 0, 0 } }), chick("nest", { position = { 2, 0, 0 }, scale = 0.4 }) }),
        cueFor("fly", { to = "nest", arc = { 0, 1.5, 0 } }),
    },
    rising("path", cueFor("path", { x = { { 0, -2 }, { 1, 2 } }, y = { { 0, 0 }, { 1, 3 } } })),
    rising("animate", timeline.animate { "animate", "position.y", { { 0, 0 }, { 1, 1.5, "OutBack" }, { Seconds, 3, "OutBack" } } }),
    turning("rotate", { to = { 0, 90, 0 } }),
    turning("turn", { by = 90 }),
    turning("align", { to = "alignGoal" }),
    turning("lookAt", { [2] = "lookAtGoal" }),

    rising("play", timeline.play { "play", rise }),
    {
        "additive",
        diorama(-1, object "additive" { rotation = FacingUs, feathers, Animator { controller = animation.playing(sway) } }),
        timeline.play { "additive", rise, additive = true },
    },
    rising("layers", timeline.play {
        "layers", rise, speed = 0.5, duration = Seconds,
        layers = { timeline.play { false, rise, speed = 0.5, duration = Seconds } },
    }),
    rising("key", timeline.play { "key", rise, key = "clip" }),
    rising("control", timeline.control { "controlled", duration = Seconds },
        timeline.director "controlled" { timeline.play { "control", rise } }),
    rising("sequence", timeline.sequence { "sequenced", duration = Seconds, backwards = true },
        timeline.director "sequenced" { timeline.play { "sequence", rise, speed = 4 } }),
    flowing("repeatSection", timeline.repeatSection { at = 0.25, duration = 0.5 }),
    flowing("pause", timeline.pause { at = 0.5 }),
    flowing("bookmark", timeline.bookmark { "Wait", at = 0.75 }),

    onIcon("show, hide", "magnet", { timeline.show { "show, hide", at = 0.5 }, timeline.hide { "show, hide", at = 1.5 } }),
    onIcon("hide, show", "clock", {
        timeline.after(0.4, { timeline.hide { "hide, show", at = 0.1 }, timeline.show { "hide, show", at = 1.1 } }),
    }),
    standing("active", { at = 0.5, duration = 1 }),
    standing("render", { at = 0.5, duration = 1 }),
    standing("enable", { "enable:MeshRenderer", at = 0.5, duration = 1 }),
    {
        "shader",
        diorama(0.6, object "shader" { rotation = FacingUs, feathers, TimelineRendererShaderComponent { targetRenderer = "." } }),
        {
            timeline.shader { "shader", "_Color", to = "#ff0000", duration = Seconds },
            timeline.shader { "shader", "_Intensity", from = 0.5, to = 1.5, duration = Seconds, name = "Glow" },
        },
    },
    standing("appendMaterial", { [2] = asset "./gallery/outline", at = 0.5, duration = 1 }),
    standing("changeMaterial", { [2] = asset "./gallery/frozen", at = 0.5, duration = 1 }),
    {
        "image shader",
        icon("tinted", "trophy", TimelineImageShaderComponent { targetImage = "." }),
        timeline.shader { "tinted:TimelineImageShaderComponent", "_Color", to = "#ff00ff", duration = Seconds },
    },

    onIcon("pop", "gift", { timeline.popIn { "pop", duration = 1 }, timeline.popOut { "pop", at = 1, duration = 1 } }),
    onIcon("fade", "heart", { timeline.fadeIn { "fade", duration = 1 }, timeline.fadeOut { "fade", at = 1, duration = 1 } }),
    onIcon("slide", "rocket", {
        timeline.slideIn { "slide", from = { -70, 0 }, duration = 1 },
        timeline.slideOut { "slide", to = { 70, 0 }, at = 1, duration = 1 },
    }),
    onIcon("pulse", "star", cueFor("pulse", { to = 1.4 })),
    onIcon("shake", "keys", cueFor("shake", { by = { 60, 0 } })),
    onIcon("wobble", "running-box", cueFor("wobble", { by = { 0, 0, 30 } })),
    onIcon("spin", "wheel", cueFor("spin", { to = { 0, 0, -90 } })),
    onIcon("change", "shield", cueFor("change", { [2] = "UiImage.color", from = palette.white, to = palette.lime })),
    {
        "signal, sound",
        ui.icon "signal" { y = 24, size = 170, glyph = "sound", active = false },
        { timeline.signal { "signal", "SetActive", true, at = 0.5 }, timeline.sound { "Ui_Pop", at = 0.5 } },
    },

    {
        "value",
        ui.label "count" { y = 24, size = 220, style = "gold", text = "0" },
        timeline.value { "Count", duration = Seconds, ease = "InQuad" },
    },
    {
        "event",
        ui.icon "bell" { y = 24, size = 170, glyph = "bell", active = false },
        timeline.event { asset "./gallery/rung", object = "bell", at = 0.5 },
    },
    {
        "simple timeline",
        {
            icon("blinker", "gold-bars"),
            object "blinking" { cues.timeline { loop = true, duration = 1.5, cues.show(0, "blinker"), cues.hide(1.2, "blinker") } },
        },
        timeline.signal { "blinking:SimpleTimeline", "Play" },
    },
    {
        "particles",
        diorama(0.6, effects.twinkle "glints" { autoplay = false, order = 1, scale = 2.2 }),
        timeline.particles { "glints", at = 0.5, duration = 1 },
    },
    carrying("attached", false, timeline.attachedParticles { "attached", asset "./gallery/halo", duration = Seconds }),
    {
        "named",
        diorama(0.6, effects.named "Land" {
            variants = { { timeline.particles { "smoke", duration = 0.7 } } },
            effects.puff "smoke" { autoplay = false, order = 1, scale = 2, colors = { palette.sand } },
        }),
        timeline.signal { "Land:CharacterFxComponent", "Play", at = 0.8 },
    },
    { "collect", diorama(-1, effects.collect "collect" { duration = Seconds, ease = "Linear", chick("prize", { scale = 0.6 }) }) },
    { "line", diorama(0.6, effects.line "line" { order = 1, width = 0.4, points = Sagging }) },
    {
        "rope",
        diorama(0.6, effects.rope "rope" { order = 1, width = 0.4, tint = palette.yellow, points = Sagging }),
        timeline.move { "rope/Position 1", by = { 0, 4, 0 }, duration = Seconds },
    },

    effect("sparkle", {}, Bursts),
    effect("twinkle", {}),
    effect("puff", {}, Bursts),
    effect("stars", { scale = 1.6 }, Bursts),
    effect("confetti", { scale = 1.3, position = { 0, -2, 0 }, size = { 0.25, 0.4 } }),
    effect("glow", {}),
    effect("streak", { scale = 0.65 }),
    carrying("dust", effects.dust "cloud" { order = 1, scale = 2.5, perUnit = 4 }),
    carrying("trail", effects.trail "ribbon" { order = 1, width = 1, lifetime = 0.6 }),
}

local function place(cell, position)
    local column, row = (position - 1) % Columns, (position - 1) // Columns
    return ui.card(cell[1] .. " cell") {
        at = "topLeft", x = column * CellSize + 8, y = -row * CellSize - 8, size = CellSize - 16,
        color = RowColors[row + 1],
        ui.label "caption" { at = "bottom", y = 26, wide = 18, height = 50, fontSize = 36, text = cell[1] },
        cell[2],
    }
end

return assets {
    outline = Material { shader = "shaders/outline", colors = { _Color = palette.red }, floats = { _Width = 0.2 } },
    frozen = copy(paint, { name = "frozen", colors = { _Color = "#8090ff", _Emission = "#6070f0" } }),
    halo = effects.twinkle "halo" { order = 1, scale = 1.6, perSecond = 14 },
    rung = EventObjectConfig {},
    stage = object {
        timeline.director "show" { each(cells, function(cell) return cell[3] or false end) },
        object "sun" { rotation = { 40, 25, 0 }, Light {} },
        object "eye" {
            position = { 0, 0, -20 },
            Camera { isMain = true, orthographic = true, orthographicSize = Rows * CellSize / Unit / 2, backgroundColor = ui.palette.ink },
        },
        ui.box "wall" {
            size = { Columns * CellSize, Rows * CellSize },
            scale = 1 / Unit,
            Canvas { renderMode = "World", defaultMaterial = "ui/style/material" },
            each(cells, place),
        },
    },
}
