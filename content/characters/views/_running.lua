-- The states and effects of anybody who runs on foot.
local animation = require "lib.animation"
local effects = require "lib.effects"
local models = require "characters.add_ons._models"
local palette = require "lib.world_palette"
local timeline = require "lib.timeline"
local view = require "./_view"

local on, after, move, emit, sound = animation.on, animation.after, view.move, view.emit, timeline.sound

local Stride = require("characters.moves.run").duration
local Snap, Drop = { fade = 0.04 }, { fade = 0.09 }
local Dust = { "#fff1d6d0", "#fadb96d0" }

local running = {}

--- How much quicker the steps are at the highest speed of a run than at the lowest.
running.fastestPace = 1.5

running.effects = {
    effects.dust "stepDust" {
        autoplay = false, loops = false, perUnit = 0, burst = 2, duration = 0, colors = Dust, size = { 0.22, 0.38 },
        seconds = { 0.16, 0.24 }, position = { 0, 0.17, 0.5 },
    },
    effects.dust "slideDust" { autoplay = false, perUnit = 2.5, colors = Dust, seconds = { 0.16, 0.26 }, size = { 0.3, 0.5 }, position = { 0, 0.22, -0.3 } },
    effects.puff "groundPuff" {
        autoplay = false, shape = "Disc", burst = 9, colors = Dust, size = { 0.3, 0.5 }, seconds = { 0.22, 0.36 },
        speed = { 3, 4.5 }, position = { 0, 0.22, 0 },
    },
    effects.stars "knock" { autoplay = false, position = { 0, 1, 0.4 }, scale = 0.8 },
    object "daze" { from = models.halo, active = false, scale = 0.85 },
    effects.sparkle "secondWind" { autoplay = false, position = { 0, 0.9, 0 } },
    effects.particles "splash" {
        autoplay = false, position = { 0, -0.8, 0.9 }, burst = 26, sprites = { "dot", "puff_small" }, colors = { palette.foam, palette.water },
        spread = 30, radius = { 0.2, 0.5 }, speed = { 3.5, 7 }, gravity = { 0, -16, 0 }, seconds = { 0.5, 0.8 }, size = { 0.14, 0.34 },
        sizeOverLife = { { 0, 1 }, { 0.7, 0.9 }, { 1, 0 } },
    },
}

local function footfall(at)
    return {
        sound { "Step", at = at }, emit("stepDust", at),
        timeline.signal { false, "OnSplashStep", name = "OnSplashStepTrack", at = at },
    }
end

--- A state in which the runner answers the player. Those after a crash do not, so a late trigger cannot raise the dead.
function running.lively(state)
    local answers = {
        on("Jump", "Jump", Snap), on("Slide", "Slide", Drop), on("JumpSlideDown", "Dive", Snap), on("Swing", "Swing"),
        table.unpack(state, 2),
    }
    return with(state, { state[1], table.unpack(answers) })
end

local lively = running.lively

local function airborne(name, clip, cues)
    return lively { name, clip = move(clip), cues = cues, on("IsTouchingGround", "Run", { fade = 0.06 }), after "Fall" }
end

local function crash(name, clip, cues)
    return { name, clip = move("crashes/" .. clip), cues = { sound "Cry_Ouch", cues } }
end

local function thud(at) return { sound { "Thud", at = at }, emit("groundPuff", at) } end

--- Stars go round where the head has come to rest.
local function dazed(at, position)
    local Seconds, Laps = 60, 50
    return {
        sound { "Birdies", at = at },
        timeline.active { "daze", at = at, duration = Seconds, afterwards = "Inactive" },
        timeline.animate { "daze", "position", { { 0, position }, { Seconds, position } } },
        timeline.spin { "daze", at = at, to = { 0, 360 * Laps, 0 }, duration = Seconds },
    }
end

local function flourish(name, clip)
    return { name, clip = move("jetpack/" .. clip), cues = { sound "Swish_Long" }, after "Fly" }
end

local function crashChoice(name, usual)
    return view.oneOf(name, "CrashType", { { usual, 1 }, { "BellyFlop", 0 } }, { force = "ForcedRandomInt", fade = 0.02 })
end

local States = {
    lively {
        "Run", clip = move "run", speed = "Pace", timeline = "footfalls",
        cues = { loop = true, duration = Stride, footfall(0.03), footfall(0.03 + Stride / 2) },
        on("not IsTouchingGround", "Fall", { fade = 0.2 }), on("Pace == 0", "Stand", { fade = 0.1 }),
    },
    { "Stand", clip = move "idle", on("Pace > 0", "Run", { fade = 0.1 }) },
    view.oneOf("Jump", "JumpType", { { "Leap", 5 }, { "Straddle", 3 }, { "Somersault", 2 } }, Snap),
    airborne("Leap", "jump", { sound "Jump" }),
    airborne("Straddle", "air/straddle", { sound "Jump" }),
    airborne("Somersault", "air/somersault", { sound "Jump", sound "Cry_Hup", sound { "Swish", at = 0.2 } }),
    lively { "Fall", clip = move "air/fall", on("IsTouchingGround", "Run", { fade = 0.06 }) },
    lively { "Dive", clip = move "air/dive", cues = { sound "Swish_Down" }, on("IsTouchingGround", "Slide", Snap) },
    lively {
        "Slide", clip = move "slide", cues = { sound { "Slide", duration = 0.7 }, timeline.particles { "slideDust", duration = 0.8 } },
        on("SwitchLeft", "Run"), on("SwitchRight", "Run"), on("not IsTouchingGround", "Fall", { fade = 0.1 }), after("Run", { at = 0.95 }),
    },
    { "Swing", clip = move "air/swing", cues = { sound "Swish_Long", sound "Cry_Whee" }, on("JumpSwing", "LetGo", Snap) },
    airborne("LetGo", "air/let_go", { sound "Swish" }),

    { "TakeOff", clip = move "jetpack/take_off", cues = { sound "Cry_Whee", emit "groundPuff" }, after "Fly" },
    { "Fly", clip = move "jetpack/fly", on("JetpackJump", "LoopTheLoop"), on("JetpackSlide", "BarrelRoll") },
    flourish("LoopTheLoop", "loop_the_loop"),
    flourish("BarrelRoll", "barrel_roll"),

    crashChoice("SmallCrash", "Bonk"),
    crashChoice("BigCrash", "Splat"),
    crash("Bonk", "bonk", { sound "Crash", emit("knock", 0.04), thud(0.46), dazed(0.6, { 0, 1.2, -0.5 }) }),
    crash("Splat", "splat", { sound "Crash_Big", emit("knock", 0.04), thud(0.66), dazed(0.8, { 0, 0.7, -0.55 }) }),
    crash("SpinOut", "spin_out", { sound "Crash", emit "knock", thud(0.46), dazed(0.6, { 0, 1.2, 0.4 }) }),
    crash("BellyFlop", "belly_flop", { sound "Crash", emit "knock", thud(0.34) }),
    crash("Sink", "sink", { sound { "Splash", at = 0.1 }, emit("splash", 0.12), emit("splash", 0.95) }),
    lively { "Revive", clip = move "crashes/revive", cues = { sound "Revive", sound "Cry_Yay", emit "secondWind" }, after "Run" },
}

local Interruptions = {
    on("SmallCrash", "SmallCrash", Snap), on("BigCrash", "BigCrash", Snap), on("SideCrash", "SpinOut", Snap),
    on("SplashCrash", "Sink", Snap), on("Revive", "Revive", Snap),
    on("JetpackFly", "TakeOff", Snap), on("JetpackFall", "Fall", Snap),
}

local function swerving()
    local layer = { name = "Swerves", additive = true, any = {}, { "Straight" } }
    for _, swerve in ipairs {
        { "Bump", "bump", { sound "Bump", sound "Cry_Oof", emit "knock" } },
        { "Switch", "lean", { sound "Swish" } },
        { "JetpackSwitch", "bank", { sound "Swish" } },
    } do
        for _, side in ipairs { "Left", "Right" } do
            local name = swerve[1] .. side
            table.insert(layer.any, on(name, name, { fade = 0.03 }))
            table.insert(layer, { name, clip = move("swerves/" .. swerve[2] .. "_" .. side:lower()), cues = swerve[3], after "Straight" })
        end
    end
    return layer
end

local Landing = {
    name = "Landing", additive = true,
    { "Grounded", on("not IsTouchingGround", "Airborne", { fade = 0 }) },
    { "Airborne", on("IsTouchingGround", "Land", { fade = 0 }) },
    { "Land", clip = move "land", cues = { sound "Land", emit "groundPuff" }, on("not IsTouchingGround", "Airborne"), after "Grounded" },
}

local Mood = {
    name = "Mood", additive = true,
    any = each({ "SmallCrash", "BigCrash", "SideCrash", "SplashCrash" }, function(trigger) return on(trigger, "Stunned") end),
    { "Calm", on("Reverse", "Panic") },
    { "Panic", clip = move "panic" },
    { "Stunned", on("Revive", "Calm") },
}

--- A controller with the runner's own `first` and `last` states round the shared ones, and its own `any`.
function running.controller(own)
    local controller = {
        triggers = {
            "StartRun", "Intro", "SwitchLeft", "SwitchRight", "Jump", "Slide", "JumpSlideDown", "Swing", "JumpSwing",
            "BumpLeft", "BumpRight", "SmallCrash", "BigCrash", "SideCrash", "SplashCrash", "Revive", "Blink",
            "JetpackFly", "JetpackFall", "JetpackSwitchLeft", "JetpackSwitchRight", "JetpackJump", "JetpackSlide",
        },
        parameters = { IsTouchingGround = true, Reverse = false, Pace = 1.0, JumpType = 0, CrashType = 0, ForcedRandomInt = -1 },
        any = { table.unpack(Interruptions) },
        layers = { swerving(), Landing, Mood, view.blinking() },
    }
    table.move(own.any, 1, #own.any, #controller.any + 1, controller.any)
    for _, states in ipairs { own.first or {}, States, own.last or {} } do table.move(states, 1, #states, #controller + 1, controller) end
    return controller
end

return running
