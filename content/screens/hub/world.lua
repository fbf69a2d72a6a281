-- The hub: the friends' den at the top of the clock tower.
local animation = require "lib.animation"
local draw = require "lib.drawing"
local entryPoint = require "./_entry_point"
local layout = require "./_layout"
local signs = require "./_signs"
local stagecraft = require "lib.stagecraft"
local ui = require "lib.ui"

local Eras = 3

--- That of characters/shadow, drawn before the line round the chosen friend, which it would darken.
local shade = Material { shader = "shaders/contact_shadow", colors = { _Color = "#6b2a2858" }, queue = 2005 }

local bob = animation.playing(animation.clip {
    loop = true, duration = 0.9,
    { 0, { sign = { ["+position"] = { 0, 0, 0 } } } },
    { 0.45, { sign = { ["+position"] = { 0, 0.1, 0 } } } },
})

--- A character's place, and beside it the box that a touch finds: the tutorial moves the place to another layer. The
--- box takes in the ears and the notification, but no face of those who sit behind.
local function place(slot, position, turn, scale, touch)
    return {
        object("spawn" .. slot) {
            position = position, rotation = { 0, turn, 0 }, scale = scale,
            MainStateSpawnPoint { notification = "notification", shadow = slot == 0 and "shadow" or nil },
            slot == 0 and object "shadow" {
                from = require "characters.shadow", active = false, position = { 0, 0.01, 0 }, [":MeshRenderer"] = { materials = { shade } },
            },
            object "notification" {
                active = false, position = { 0, slot == 0 and 1.62 or 1.3, 0 }, rotation = { 0, -turn, 0 },
                Animator { controller = bob },
                object "sign" { position = { 0, 0, -0.3 }, scale = 0.36, SpriteRenderer { sprite = "screens/hub/art/new_outfit", materials = { "effects/materials/paint" } } },
            },
        },
        entryPoint("character" .. slot, {
            position = { position[1] + (touch.aside or 0), position[2], position[3] },
            size = { touch.width * scale, touch.height * scale, 0.5 * scale },
            type = "CharacterSelection", id = slot,
        }),
    }
end

local function perEra(pattern)
    return each(Eras, function(level) return pattern:format(level) end)
end

return object {
    MainStateWorldView {
        directionalLight = "sun",
        spawnPoints = each(6, function(number) return "spawn" .. number - 1 end),
        eraWorldSelector = "portal",
        rouletteBox = "rouletteBox",
        rouletteBoxSpawnTimeline = "rouletteSpawn",
        rouletteBoxIdleTimeline = "rouletteIdle",
        goSequenceDirector = "goSequence",
        timeMachineLevelText = "level",
        timeMachineLevelIcon = "levelSign",
        timeMachineLevelIconGradient = "levelSign",
        timeMachineUpgradeReadyFx = "upgradeReady",
        kestrinAnimator = "kestrin",
        kestrinTouchFeedbackComponent = "machine",
        portalTouchFeedbackComponent = "portal",
        rouletteTouchFeedbackComponent = "gondola",
        portalSpinSfx = "Hub_WheelTurn",
        storiesConfig = "screens/hub/stories/config",
        eraFlyingObjectMeshes = perEra "screens/hub/eras/flying%d",
        flyingObjectRenderer = "flying",
        eraIcons = perEra "screens/hub/art/era%d",
        specialPathIcons = perEra "screens/hub/art/path%d",
        gradientIndexes = { 0, 1, 2 },
    },
    CrowdedScene {},
    StateTransitionComponent { transitionsOut = { { stateName = "RunnerStateController", timelineEntry = { transition = "goSequence" } } } },

    object "sun" { Light {} },
    object "shot" {
        position = layout.camera.position, rotation = layout.camera.rotation,
        stagecraft.shot(layout.camera.fieldOfView),
        copy(signs.disc "whiteOut" { position = { 0, 0, 0.5 }, radius = 1, drawing = draw.fill(draw.rect(0, 0, 512, 512), "#ffffff"), seeThrough = true, soft = true }, {
            active = false,
            [":MeshRenderer"] = { sortingOrder = 10 },
        }),
    },

    require "./room/_room",
    copy(require "./_portal", {
        EraWorldSelectorComponent {
            goSequenceDirector = "goSequence",
            portalFXParent = "eraEffect",
            rotationRoot = "wheel",
            gems = each(5, function(number) return "gem" .. number end),
            portalConfig = "screens/hub/eras/portals",
            angularRotationSpeed = 200,
        },
        ui.touchFeedback { target = "opening", glow = { "frame", "whirl" } },
        entryPoint("portalTouch", { position = { 0, -layout.portalOpening, 0 }, size = { 2.96, 3.3, 0.2 }, type = "Runner" }),
        entryPoint("eraTouch", { position = { 0, layout.gemOrbit - 0.6, 0 }, size = { 1.2, 1.2, 0.2 }, type = "Runner" }),
    }),
    require "./_machine",
    require "./_roulette",
    require "./_go_sequence",

    place(0, layout.hero, 180, layout.heroScale, { width = 0.95, height = 1.85 }),
    each(layout.seats, function(seat, slot)
        local aside = ({ [1] = -0.07, [5] = 0.07 })[slot]
        return place(slot, { seat.x, layout.seatHeight, seat.z }, seat.turn, 1, { width = aside and 0.62 or 0.75, height = 1.5, aside = aside })
    end),
}
