-- The unlocking of an era: Gorvo's gem tears a portal open, he jumps in, and the runner dives after him.
-- Both stand at the template's origin; their clips do all the travelling.
local acting = require "lib.acting"
local effects = require "lib.effects"
local poses = require "characters.moves._poses"
local s = require "lib.shapes"
local shade = require "characters.shadow"
local timePortal = require "lib.portals.time_portal"
local timeline = require "lib.timeline"

local pose, squash = acting.pose, acting.squash

--- Along the road.
local HeroAt, GorvoAt, PortalAt = -5, -1.5, 2
--- In seconds.
local Throw, Open, GorvoLeaps, GorvoGone, HeroLeaps, HeroGone, End = 1.3, 2, 3.3, 3.9, 4.5, 5.3, 5.6
local GorvoScale = 1.3
local Centre = { 0, timePortal.height, PortalAt }

local function placed(x, y, z, turn, scale)
    return { Root = { move = { x, y, z }, turn = { 0, turn, 0 }, scale = scale or 1 } }
end

local function gorvo(height, z, turn, scale, x)
    return placed((x or 1) / GorvoScale, height / GorvoScale, z / GorvoScale, turn, scale)
end

local function laughing(time, side)
    local arm = { RightArm = { 0, -20, 55 + 5 * side }, Head = { -12 + 5 * side, 0, 6 }, Jaw = { scale = { 1.1, 1.15 + 0.15 * side, 1 } } }
    return { time, pose(poses.stand(0.5 * side, 0), poses.handsOnHips, arm, gorvo(0, GorvoAt, 175, squash(1 + 0.04 * side))) }
end

local escaping = acting.clip {
    duration = End,
    laughing(0, 1), laughing(0.2, -1), laughing(0.4, 1), laughing(0.6, -1), laughing(0.8, 1), laughing(0.95, -1),
    { Throw - 0.12, pose(poses.crouch, gorvo(0, GorvoAt, 150, squash(0.8))) },
    { Throw + 0.15, pose(poses.armsUp, gorvo(0.5, GorvoAt, 20, squash(1.15))), "OutQuad" },
    { Throw + 0.4, pose(poses.armsUp, gorvo(0, GorvoAt, 0)), "InQuad" },
    { Open + 0.3, pose(poses.armsUp, gorvo(0, GorvoAt, 0, squash(1.08))) },
    laughing(Open + 0.55, 1), laughing(Open + 0.7, -1), laughing(Open + 0.85, 1), laughing(Open + 1, -1),
    { GorvoLeaps, pose(poses.crouch, gorvo(0, GorvoAt, 0, squash(0.75))) },
    { GorvoLeaps + 0.35, pose(poses.tuck(200), gorvo(2.6, 0.3, 0, 0.9, 0.4)), "OutQuad" },
    { GorvoGone, pose(poses.tuck(360), gorvo(timePortal.height, PortalAt - 0.1, 0, 0.001, 0)), "Linear" },
}

local function hero(height, z, scale, x) return placed(x or -0.6, height, z, 0, scale) end

local diving = pose(poses.armsUp, { Pivot = { 60, 0, 0 }, Leg = { 25, 0, 8 } })

local pursuing = acting.clip {
    duration = End,
    { 0, pose(poses.stand(1, 0), poses.keen, hero(0, HeroAt)) },
    { 1, pose(poses.stand(-1, 1), poses.keen, hero(0, HeroAt)) },
    { Open, pose(poses.stand(0, 0), { Head = { -20, 0, 0 } }, hero(0, HeroAt)) },
    { Open + 0.2, pose(poses.armsOut, poses.amazed, hero(0.6, HeroAt - 0.3, squash(1.15))), "OutQuad" },
    { Open + 0.45, pose(poses.crouch, poses.amazed, hero(0, HeroAt - 0.5, squash(0.85))), "InQuad" },
    { Open + 0.8, pose(poses.stand(0, 1), poses.amazed, { Head = { -20, 0, 0 } }, hero(0, HeroAt - 0.5)) },
    { GorvoGone - 0.15, pose(poses.stand(1, 0), poses.keen, hero(0, HeroAt - 0.5)) },
    { GorvoGone + 0.05, pose(poses.crouch, hero(0, HeroAt - 0.5, squash(0.8))) },
    { GorvoGone + 0.3, pose(poses.falling(1), hero(0.7, HeroAt + 0.9, squash(1.1), -0.4)), "OutQuad" },
    { HeroLeaps, pose(poses.crouch, hero(0, HeroAt + 2.2, squash(0.72), -0.2)), "InQuad" },
    { HeroLeaps + 0.45, pose(diving, hero(timePortal.height - 0.6, 0, 1, 0)), "OutQuad" },
    { HeroGone, pose(diving, hero(timePortal.height, PortalAt - 0.1, 0.001, 0)), "Linear" },
}

local function gem(color)
    local cut = s.lathe { { 0, -0.3 }, { 0.3, 0.07 }, { 0.18, 0.23 }, { 0, 0.23 }, sides = 6, facets = 1, color = color, gloss = 0.8, glow = 0.5 }
    return object "gem" {
        MeshRenderer { mesh = s.mesh { triangles = { 40, 60 }, cut }, materials = { "materials/world/solid" } },
        effects.twinkle "glints" { scale = 0.7 },
    }
end

local function tremor()
    return each(13, function(step) return { Open + 0.06 * (step - 1), step == 1 and 0 or (step % 2 - 0.5) * 0.03 * (13 - step) } end)
end

local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

return function(look)
    local inFront = { 0, timePortal.height, PortalAt - 0.6 }
    local held = { 0.5, 1.9, GorvoAt }
    return object {
        EraUnlockPortalView { eraUnlockDirector = "unlocking", roadProxy = "roadProxy" },
        -- On `Low` the runner brings a shade of his own; elsewhere Gorvo stands where the run's shadow is projected.
        QualityAssetSelector { disableList = { "heroShade" }, enableList = { "gorvoShade" } },
        object "roadProxy" {},
        object "opening" { position = Centre, object "stand" { position = { 0, -timePortal.height, 0 }, timePortal.vortex(look) } },
        gem(look.color),
        effects.sparkle "blast" { position = inFront, scale = 4, autoplay = false, colors = { look.color, "#ffffff" } },
        effects.sparkle "splash" { position = inFront, scale = 2, autoplay = false },
        object "heroShade" { from = shade, position = { -0.6, 0, HeroAt } },
        object "gorvoShade" { from = shade, active = false, position = { 1, 0, GorvoAt } },
        object "focus" {},
        object "shot" { CameraShot { priority = 20, follow = "focus", lookAt = "focus", lens = { fieldOfView = 60, farClip = 150 } } },

        timeline.director "unlocking" {
            duration = End,
            timeline.play { false, pursuing, name = "Character Animation Track" },
            timeline.play { false, escaping, name = "Gorvo Animation Track" },

            timeline.animate { "heroShade", "position", {
                { Open, { -0.6, 0, HeroAt } }, { Open + 0.45, { -0.6, 0, HeroAt - 0.5 } }, { GorvoGone + 0.05, { -0.6, 0, HeroAt - 0.5 } },
                { HeroLeaps, { -0.2, 0, HeroAt + 2.2 } },
            } },
            timeline.animate { "heroShade", "scale", { { HeroLeaps, 1 }, { HeroLeaps + 0.08, 0 } } },
            timeline.animate { "gorvoShade", "scale", { { GorvoLeaps, 1.5 }, { GorvoLeaps + 0.2, 0 } } },

            timeline.hide { "gem", at = Open },
            timeline.animate { "gem", "position", { { Throw - 0.1, held }, { Throw + 0.4, { 0.2, 4.2, 0.4 }, "OutQuad" }, { Open, Centre, "InQuad" } } },
            timeline.spin { "gem", to = { 0, 720, 0 }, duration = Open },
            timeline.show { "opening", at = Open },
            timeline.popIn { "opening", at = Open, duration = 0.6 },
            timeline.animate { "roadProxy", "position.x", tremor() },
            emit("blast", Open), emit("splash", GorvoGone - 0.05), emit("splash", HeroGone - 0.05),

            timeline.animate { "shot", "CameraShot.offset", {
                { 0, { 1.6, 1.6, -6.6 } }, { Throw, { 0.9, 1.9, -8.6 } }, { Open + 0.4, { 0, 2.4, -12 } }, { HeroLeaps, { 0, 2.6, -10.5 } },
                { End, { 0, timePortal.height, PortalAt - 2.4 }, "InCubic" },
            } },
            timeline.animate { "shot", "CameraShot.aimOffset", { { 0, { 0.4, 1.3, PortalAt } }, { Throw, { 0.3, 1.6, PortalAt } }, { Open + 0.4, { 0, 2.4, PortalAt } }, { End, Centre } } },
            timeline.signal { "..:EraUnlockPortalView", "DisableEnvironment", at = End - 0.02 },

            timeline.sound { "Gorvo_Taunt", at = 0.3 }, timeline.sound { "Portal_Gem", at = Throw }, timeline.sound { "Portal_Open", at = Open },
            timeline.sound { "Gorvo_Taunt", at = Open + 0.55 },
            timeline.sound { "Portal_Swallow", at = GorvoLeaps + 0.2 }, timeline.sound { "Portal_Swallow", at = HeroLeaps + 0.4 },
        },
    }
end
