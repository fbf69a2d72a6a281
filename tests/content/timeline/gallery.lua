-- One object for each kind of cue, named after it. Every clip runs from 0 to 2 unless it says otherwise.
local animation = require "lib.animation"
local timeline = require "lib.timeline"

local plain = Material { shader = "shaders/lit", colors = { _Color = "#000000" } }
local rise = animation.clip { tracks = { self = { ["position.y"] = { { 0, 0 }, { 2, 4, "Linear" } } } } }

local function objects(names, description)
    return each(names, function(name) return object(name)(description) end)
end

return assets {
    flash = copy(plain, { name = "flash" }),
    spotted = EventObjectConfig {},
    stage = object {
        objects({ "scale", "move", "fly", "path", "rotate", "turn", "align", "lookAt" }, {}),
        objects({ "spin", "wobble", "change" }, {}),
        objects({ "play", "additive", "layers", "key", "control", "sequence", "active", "show", "hide" }, {}),
        objects({ "render", "enable", "append", "changeMaterial" }, { MeshRenderer { materials = { plain } } }),
        object "shader" {
            MeshRenderer { materials = { plain } },
            TimelineRendererShaderComponent { targetRenderer = "." },
        },
        object "goal" { position = { 8, 0, 0 }, rotation = { 0, 90, 0 } },
        timeline.director "controlled" { timeline.play { "control", rise } },
        timeline.director "sequenced" { timeline.play { "sequence", rise, speed = 4 } },
        timeline.director {
            timeline.value { "Count", duration = 2, ease = "InQuad" },
            timeline.scale { "scale", to = 3, duration = 2 },
            timeline.move { "move", by = { 0, 4, 0 }, duration = 2 },
            timeline.fly { "fly", to = "goal", arc = { 0, 2, 0 }, duration = 2 },
            timeline.path { "path", y = { { 0, 0 }, { 1, 4 } }, duration = 2 },
            timeline.rotate { "rotate", to = { 0, 90, 0 }, duration = 2 },
            timeline.turn { "turn", by = 90, duration = 2 },
            timeline.align { "align", to = "goal", duration = 2 },
            timeline.lookAt { "lookAt", "goal", duration = 2 },
            timeline.spin { "spin", to = { 0, 90, 0 }, duration = 2 },
            timeline.wobble { "wobble", by = { 0, 45, 0 }, swings = 1, duration = 2 },
            timeline.change { "change", "position.y", from = 0, to = 4, duration = 2 },
            timeline.play { "play", rise },
            timeline.play { "additive", rise, additive = true },
            timeline.play {
                "layers", rise, speed = 0.5, duration = 2,
                layers = { timeline.play { false, rise, speed = 0.5, duration = 2 } },
            },
            timeline.play { "key", rise, key = "clip" },
            timeline.control { "controlled", duration = 2 },
            timeline.sequence { "sequenced", duration = 2, backwards = true },
            timeline.active { "active", duration = 0.5 },
            timeline.show { "show", at = 1.5 },
            timeline.hide { "hide", at = 0.5 },
            timeline.render { "render", duration = 0.5 },
            timeline.enable { "enable:MeshRenderer", duration = 0.5 },
            timeline.shader { "shader", "_Color", to = "#ffffff", duration = 2 },
            timeline.shader { "shader", "_Intensity", from = 2, to = 4, duration = 2, name = "Glow" },
            timeline.appendMaterial { "append", asset "./gallery/flash", duration = 2 },
            timeline.changeMaterial { "changeMaterial", asset "./gallery/flash", duration = 2 },
            timeline.event { asset "./gallery/spotted", object = "goal", at = 0.5 },
            timeline.pause { at = 1.25 },
            timeline.repeatSection { at = 1.5, duration = 0.5, times = 1 },
        },
    },
}
