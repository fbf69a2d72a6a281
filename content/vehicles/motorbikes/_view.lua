-- Makes the assets of a motorbike's view. One list of states gives the rider's controller and the bike's, so they keep in step.
local animation = require "lib.animation"
local characterView = require "characters.views._view"
local cues = require "lib.cues"
local effects = require "lib.effects"
local moves = require "./_moves"
local palette = require "lib.world_palette"

local on, after, sound = animation.on, animation.after, cues.sound

local Snap, Drop = { fade = 0.04 }, { fade = 0.1 }
local Crashes = { "SmallCrash", "BigCrash", "SideCrash" }
local Dust = { "#fff1d6d0", "#fadb96d0" }
--- An engine is a short sound that its state repeats, so it falls silent with that state, and in a pause.
local EnginePeriod = 0.4

local function emit(time, effect) return cues.call(time, effect .. ":ParticleSystem", "Play") end
local function engine(name) return { loop = true, duration = EnginePeriod, sound(0, name) } end

--- A state that answers the player. `rider` and `bike` are the cues of each.
local function lively(state)
    return with(state, { state[1], on("Jump", "Jump", Snap), on("Slide", "Slide", Drop), table.unpack(state, 2) })
end

local function baseLayer(spec)
    local landing = on("IsTouchingGround", "Ride", { fade = 0.06 })
    local diving, airborne = on("JumpSlideDown", "Dive", Snap), on("not IsTouchingGround", "Fall")
    return {
        name = "Base",
        any = { on("Revive", "Revive", Snap), table.unpack(each(Crashes, function(crash) return on(crash, "Crash", Snap) end)) },
        lively { "Ride", move = spec.ride, bike = engine(spec.engine), airborne, on("SpeedBoost", "Boost") },
        lively { "Boost", move = moves.boost, bike = engine "Bike_Engine_Boost", on("not SpeedBoost", "Ride", { fade = 0.2 }) },
        lively { "Jump", move = moves.jump, bike = { sound(0, "Bike_Rev") }, diving, after("Ride", { at = 0.3, when = "IsTouchingGround" }), after "Fall" },
        lively { "Fall", move = moves.fall, diving, landing },
        lively { "Dive", move = moves.fall, rider = { sound(0, "Swish_Down") }, on("IsTouchingGround", "Slide", Drop) },
        lively {
            "Slide", move = moves.slide, on("SwitchLeft", "Ride"), on("SwitchRight", "Ride"), airborne, after "Ride",
            bike = { duration = 0.8, sound(0, "Bike_Skid"), emit(0.08, "sparks"), emit(0.28, "sparks"), emit(0.48, "sparks") },
        },
        {
            "Crash", move = moves.crash, rider = { sound(0, "Cry_Ouch"), sound(0.6, "Thud"), sound(0.8, "Birdies") },
            bike = { emit(0, "knock"), sound(0.02, "Crash_Big"), emit(0.6, "groundPuff") },
        },
        lively { "Revive", move = moves.revive, rider = { sound(0, "Revive"), sound(0.05, "Cry_Yay") }, bike = { sound(0, "Bike_Rev") }, after "Ride" },
    }
end

local function swerves()
    local layer = { name = "Swerves", additive = true, any = {}, { "Straight" } }
    local function add(name, move, rider)
        table.insert(layer.any, on(name, name, { fade = 0.03 }))
        table.insert(layer, { name, move = move, rider = rider, after "Straight" })
    end
    for name, side in pairs { Left = -1, Right = 1 } do
        add("Switch" .. name, moves.lean(side), { sound(0, "Swish") })
        add("Bump" .. name, moves.wobble(side), { sound(0, "Bump"), sound(0.05, "Cry_Oof") })
    end
    return layer
end

local Reactions = {
    name = "Reactions", additive = true, any = { on("Hit", "Hit", { fade = 0.02 }) },
    { "Grounded", on("not IsTouchingGround", "Airborne", { fade = 0 }) },
    { "Airborne", on("IsTouchingGround", "Land", { fade = 0 }) },
    { "Land", move = moves.land, bike = { sound(0, "Thud"), emit(0.02, "groundPuff") }, after "Grounded" },
    { "Hit", move = moves.hit, rider = { sound(0.05, "Cry_Ouch") }, bike = { sound(0.1, "Bike_Skid") }, after "Grounded" },
}

--- The throw is never cut short, or a bone would stay in the hand.
local Throwing = {
    name = "Throwing",
    { "Steering", on("Shoot", "Throw", { fade = 0.03 }) },
    {
        "Throw", move = moves.throw, speed = "ShootSpeedMultiplayer", after "Steering",
        rider = {
            cues.call(0, "..:VehicleProjectileRelay", "OnProjectileLoad"), sound(0.1, "Bone_Throw"),
            cues.call(0.18, "..:VehicleProjectileRelay", "OnProjectileShoot"),
        },
    },
}

local Spin = { rotation = { { 0, { 0, 0, 0 } }, { 0.3, { 360, 0, 0 }, "Linear" } } }

local Wheels = {
    name = "Wheels", any = each(Crashes, function(crash) return on(crash, "Stalled", { fade = 0 }) end),
    { "Rolling", move = { bike = animation.clip { loop = true, duration = 0.3, tracks = { rearWheel = Spin, frontWheel = Spin } } } },
    { "Stalled", on("Revive", "Rolling", { fade = 0 }) },
}

--- The controller and the simple timelines of the "rider" or the "bike".
local function assemble(layers, who)
    local entries, timelines = {}, {}
    local function stateOf(layer, state)
        local made = { clip = state.move and state.move[who], speed = state.speed, table.unpack(state) }
        if state[who] then
            local name = layer.name .. state[1]
            table.insert(entries, { state = layer.name .. "." .. state[1], simpleTimeline = name })
            table.insert(timelines, object(name) { cues.timeline(state[who]) })
            made.behaviours = { SimpleTimelineAnimationStateBehaviour {} }
        end
        return made
    end
    local made = each(layers, function(layer)
        return with(layer, each(layer, function(state) return state.behaviours and state or stateOf(layer, state) end))
    end)

    local controller = with(made[1], {
        triggers = {
            "StartRun", "SwitchLeft", "SwitchRight", "Jump", "Slide", "JumpSlideDown", "BumpLeft", "BumpRight", "Revive", "Shoot", "Hit",
            "Blink", table.unpack(Crashes),
        },
        parameters = { IsTouchingGround = true, SpeedBoost = false, ForcedRandomInt = -1, ShootSpeedMultiplayer = 1.0 },
        layers = { table.unpack(made, 2) },
    })
    controller.name = nil
    if who == "rider" then table.insert(controller.layers, characterView.blinking(true)) end
    return animation.controller(controller), { AnimatorStateDrivenSimpleTimelines { entries = entries }, timelines }
end

local BikeEffects = {
    effects.dust "dust" { autoplay = false, perUnit = 1.6, colors = Dust, seconds = { 0.14, 0.24 }, size = { 0.3, 0.5 }, position = { 0, 0.2, -0.6 } },
    object "vehicles-vehPrehistoricMotorbike-gorunded-TL" {
        cues.timeline { loop = true, duration = 1, cues.particles(0, "dust"), onStop = { cues.particles(0, "dust") } },
    },
    effects.puff "groundPuff" { autoplay = false, shape = "Disc", burst = 10, colors = Dust, size = { 0.4, 0.7 }, speed = { 3.5, 5 }, position = { 0, 0.3, 0 } },
    effects.stars "knock" { autoplay = false, position = { 0, 1, 0.8 } },
    effects.particles "sparks" {
        autoplay = false, burst = 10, position = { 0, 0.1, 0.2 }, sprites = { "twinkle" }, colors = { palette.yellow, palette.white },
        spread = 40, aim = { -60, 0, 0 }, speed = { 4, 8 }, seconds = { 0.15, 0.3 }, size = { 0.2, 0.4 },
    },
}

--- rig, ride (its usual move), engine (its sound), view (the component's type) and its `fields`, layer, addOns, isPlayer.
return function(spec)
    local riderController, riderTimelines = assemble({ baseLayer(spec), Throwing, swerves(), Reactions }, "rider")
    local bikeController, bikeTimelines = assemble({ baseLayer(spec), Wheels, swerves(), Reactions }, "bike")
    local function own(name) return "@" .. cookedPath .. "/" .. name end

    return assets {
        rig = spec.rig,
        rider_timelines = object { VehicleProjectileRelay {}, riderTimelines },
        bike_timelines = object { bikeTimelines, BikeEffects },
        shadow = object {
            ContactShadowComponent { isForLowQualityOnly = spec.isPlayer },
            object "shade" { from = require "characters.shadow", scale = { 1.2, 1, 2.3 }, position = { 0, 0, 0.2 } },
        },
        base = object {
            layer = spec.layer,
            spec.view(with({ vehicleAssetsContainer = "vehicle", characterAssetsContainer = "rider" }, spec.fields)),
            BoxCollider { center = { 0, 0.6, 0 }, size = { 0.6, 1.2, 1 } },
            object "vehicle" {},
            object "rider" {},
        },
        config = VehicleViewConfig {
            vehicleViewBaseObject = own "base", vehicleRig = own "rig", lqShadow = own "shadow",
            vehicleAnimatorController = bikeController,
            vehicleAnimatorStateDrivenSimpleTimelines = own "bike_timelines",
            characterSharedAnimatorController = animation.override(riderController, {}),
            characterSharedAnimatorStateDrivenSimpleTimelines = own "rider_timelines",
            characterSharedAddOnPlayerAssetReference = spec.addOns,
            characterSharedFxPlayerAssetReference = "characters/add_ons/effects",
        },
    }
end
