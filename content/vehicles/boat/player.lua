-- The assets of the boat's view. One list of states gives the rider's controller and the boat's, so they keep in step.
local animation = require "lib.animation"
local characterView = require "characters.views._view"
local effects = require "lib.effects"
local foam = require "./_foam"
local moves = require "./_moves"
local palette = require "lib.world_palette"
local spray = require "./_spray"
local timeline = require "lib.timeline"

local on, after, sound, emit = animation.on, animation.after, timeline.sound, characterView.emit

local Snap = { fade = 0.04 }
local Crashes = { "SmallCrash", "BigCrash", "SideCrash" }
local Foam = { palette.white, palette.foam }

--- A state that answers the player. `rider` and `bike` are the cues of the rider and of the boat.
local function lively(state)
    return with(state, { state[1], on("Jump", "Jump", Snap), on("Slide", "Duck", { fade = 0.1 }), table.unpack(state, 2) })
end

local airborne, diving = on("not IsTouchingGround", "Fall"), on("JumpSlideDown", "Dive", Snap)

local Base = {
    name = "Base",
    any = { on("Revive", "Revive", Snap), table.unpack(each(Crashes, function(crash) return on(crash, "Crash", Snap) end)) },
    lively { "Sail", move = moves.sail, airborne, on("GorvoChase", "Battle") },
    lively { "Battle", move = moves.battle, airborne, on("not GorvoChase", "Sail") },
    lively { "Jump", move = moves.jump, rider = { sound "Cry_Hup" }, diving, after("Sail", { at = 0.3, when = "IsTouchingGround" }), after "Fall" },
    lively { "Fall", move = moves.fall, diving, on("IsTouchingGround", "Sail", { fade = 0.06 }) },
    lively { "Dive", move = moves.fall, rider = { sound "Swish_Down" }, on("IsTouchingGround", "Duck", Snap) },
    lively { "Duck", move = moves.duck, bike = { sound "Boat_Splash", emit("splash", 0.08) }, on("SwitchLeft", "Sail"), on("SwitchRight", "Sail"), airborne, after "Sail" },
    {
        "Crash", move = moves.swamp, rider = { sound "Cry_Ouch", sound { "Birdies", at = 0.8 } },
        bike = { emit("knock", 0), sound "Crash_Big", emit("splash", 0.6), sound { "Boat_Splash", at = 0.6 } },
    },
    lively { "Revive", move = moves.revive, rider = { sound "Revive", sound "Cry_Yay" }, after "Sail" },
    -- Never entered: the view plays this timeline itself, for as long as the boat is on the water.
    {
        "Afloat", timeline = "vehicles-vehPirateBoat-gorunded-TL",
        bike = { loop = true, duration = 0.6, sound { "Boat_Wake", duration = 0.6 }, timeline.active { "wake", duration = 0.6, afterwards = "Inactive" } },
    },
}

local Swerves = { name = "Swerves", additive = true, any = {}, { "Straight" } }
for name, side in pairs { Left = -1, Right = 1 } do
    for _, state in ipairs {
        { "Switch" .. name, move = moves.lean(side), rider = { sound "Swish" }, after "Straight" },
        { "Bump" .. name, move = moves.wobble(side), rider = { sound "Bump", sound { "Cry_Oof", at = 0.05 } }, after "Straight" },
    } do
        table.insert(Swerves.any, on(state[1], state[1], { fade = 0.03 }))
        table.insert(Swerves, state)
    end
end

local Landing = {
    name = "Landing", additive = true,
    { "Grounded", on("not IsTouchingGround", "Airborne", { fade = 0 }) },
    { "Airborne", on("IsTouchingGround", "Land", { fade = 0 }) },
    { "Land", move = moves.land, bike = { sound "Boat_Splash", emit("splash", 0.02) }, after "Grounded" },
}

--- The shot is never cut short, or a ball would stay in the gun.
local Gunnery = {
    name = "Gunnery", additive = true,
    { "Loaded", on("Shoot", "Fire", { fade = 0 }) },
    {
        "Fire", move = moves.recoil, after "Loaded",
        rider = {
            sound "Cannon_Ball_Load", timeline.signal { false, "OnProjectileLoad", name = "OnProjectileLoadSignal", at = 0.02 },
            sound { "Boat_Cannon", at = 0.1 }, timeline.signal { false, "OnProjectileShoot", name = "OnProjectileShootSignal", at = 0.1 },
        },
    },
}

--- The controller and the timelines of the "rider" or the "bike".
local function assemble(who)
    local timelines = { entries = {} }
    local layers = each({ Base, Swerves, Landing, Gunnery }, function(layer)
        local own = with(layer, each(layer, function(state)
            return { clip = state.move and state.move[who], cues = state[who], timeline = state[who] and state.timeline, table.unpack(state) }
        end))
        return characterView.directed(own, layer.name, timelines)
    end)
    if who == "rider" then table.insert(layers, characterView.blinking(true)) end
    local controller = with(layers[1], {
        triggers = {
            "StartRun", "SwitchLeft", "SwitchRight", "Jump", "Slide", "JumpSlideDown", "BumpLeft", "BumpRight", "Revive", "Shoot", "Blink",
            table.unpack(Crashes),
        },
        parameters = { IsTouchingGround = true, GorvoChase = false, ForcedRandomInt = -1 },
        layers = { table.unpack(layers, 2) },
    })
    controller.name = nil
    return animation.controller(controller), { AnimatorStateDrivenTimelines { entries = timelines.entries }, table.unpack(timelines) }
end

local BoatEffects = {
    object "wake" { active = false, spray(), foam },
    effects.puff "splash" { autoplay = false, shape = "Disc", radius = 0.6, colors = Foam, size = { 0.45, 0.8 }, speed = { 3.5, 5.5 } },
    effects.stars "knock" { autoplay = false, position = { 0, 1, 0.8 } },
}

local riderController, riderTimelines = assemble "rider"
local boatController, boatTimelines = assemble "bike"
local function own(name) return "@" .. cookedPath .. "/" .. name end

return assets {
    rig = require "./_rig",
    rider_timelines = object { riderTimelines },
    boat_timelines = object { boatTimelines, BoatEffects },
    base = object {
        layer = GameLayers.Player,
        PirateBoatWorldView { vehicleAssetsContainer = "vehicle", characterAssetsContainer = "rider", projectileName = "fired_ball", vehicleExitSoundEvent = "Boat_Splash" },
        BoxCollider { center = { 0, 0.6, 0 }, size = { 0.6, 1.2, 1 } },
        object "vehicle" {},
        object "rider" {},
    },
    config = VehicleViewConfig {
        vehicleViewBaseObject = own "base", vehicleRig = own "rig",
        vehicleAnimatorController = boatController,
        vehicleAnimatorStateDrivenTimelines = own "boat_timelines",
        characterSharedAnimatorController = animation.override(riderController, {}),
        characterSharedAnimatorStateDrivenTimelines = own "rider_timelines",
        characterSharedAddOnPlayerAssetReference = "characters/add_ons/power_ups",
        characterSharedFxPlayerAssetReference = "characters/add_ons/effects",
    },
}
