-- The run's camera: a shot for each `RunnerCameraType`, framed for a portrait screen.
local anatomy = require "lib.anatomy"
local animation = require "lib.animation"
local onTallScreens = require("lib.levels.shots").onTallScreens

--- A cut scene's shot waits at 0, and takes over at 20.
local Priority = 10

--- Sideways the camera trails a lane change a little, which shows the move; it never trails along the track.
local Lag = { 0.09, 0.08, 0 }

--- `from` and `at` are measured from the character's feet. `blend` is the seconds that the way into the shot takes, and
--- `leave` those of the way out, to a shot that has no `blend`.
local function shot(name, trigger, framing)
    return with({ name = name, trigger = trigger, fieldOfView = 60, lag = Lag }, framing)
end

--- High enough to see the road behind an obstacle, with the character in the lower third and all three lanes in view.
local Behind = { from = { 0, 3.9, -6 }, at = { 0, 1.25, 3.5 } }

--- Shows more of what towers over the road.
local BehindFar = { from = { 0, 5.4, -9 }, at = { 0, 1.2, 5 }, blend = 0.9 }

--- Swings to the outside of a bend and leans into it. `side` is -1 for a bend to the left.
local function turn(side, strength)
    return with(Behind, {
        from = { -0.7 * side * strength, 3.9 + 0.3 * strength, -6 },
        at = { 0.9 * side * strength, 1.25, 3.5 },
        roll = -2.5 * side * strength,
        blend = 0.9,
    })
end

--- Mostly from behind: a narrow screen would show too little of what comes from straight abeam.
local function abeam(side, distance)
    return { from = { 0.36 * side * distance, 0.52 * distance, -0.75 * distance }, at = { 0, 1.2, 0.3 * distance }, blend = 1 }
end

local shots = {
    shot("Behind", "SetFollow", Behind),
    shot("Front", "SetFrontal", { from = { 0, 4.4, 9 }, at = { 0, 2.6, 0 }, fieldOfView = 66, shake = { 0.1, 0.06, 0.15 }, blend = 1.1, leave = 1.6 }),
    shot("SideLeft", "SetLeftSidePlatformer", abeam(-1, 10)),
    shot("SideRight", "SetRightSidePlatformer", abeam(1, 10)),
    shot("Top", "SetTopDown", { from = { 0, 12, -3.5 }, at = { 0, 0, 4.5 }, blend = 0.9 }),
    shot("TurnLeftLowSP", "SetCurveLeftLowSP", turn(-1, 0.8)),
    shot("TurnRightLowSP", "SetCurveRightLowSP", turn(1, 0.8)),
    shot("SlideUnder", "SetLowSlideUnder", { from = { 0, 0.75, -4 }, at = { 0, 0.75, 4 }, fieldOfView = 68, blend = 0.25 }),
    shot("UnlockPath", "SetUnlockPath", { from = { 0, 6, -9 }, at = { 0, 2.5, 10 }, fieldOfView = 64, blend = 1.2 }),
    shot("BehindFar", "SetFarFollow", BehindFar),
    shot("Shake", "SetShake", with(BehindFar, { shake = { 0.9, 0.5, 0.8 }, blend = 0.2 })),
    shot("Behind45", "SetFollow45", { from = { 0, 8.5, -4.8 }, at = { 0, 0, 3.7 }, leave = 0.3 }),
    shot("SideEra3", "SetSideEra3", abeam(1, 14)),
    shot("FollowEra3", "SetFollowEra3", { from = { 0, 5.2, -8.5 }, at = { 0, 2, 5 }, fieldOfView = 62, blend = 1 }),
    shot("Behind25", "SetFollow25", { from = { 0, 5.4, -6 }, at = { 0, 0.8, 3.8 } }),
    shot("PortalBehind", "SetFollowPortal", { from = { 0, 2.2, -4 }, at = { 0, 1.7, 5 }, fieldOfView = 78, blend = 0.7 }),
    shot("SideEra3Zoom", "SetSideEra3Zoom", abeam(1, 9)),
    shot("TurnLeftMidSP", "SetCurveLeftMidSP", turn(-1, 1.1)),
    shot("TurnRightMidSP", "SetCurveRightMidSP", turn(1, 1.1)),
    shot("TurnLeftHighSP", "SetCurveLeftHighSP", turn(-1, 1.4)),
    shot("TurnRightHighSP", "SetCurveRightHighSP", turn(1, 1.4)),
    shot("SpeedBoost", "SetSpeedBoost",
        { from = { 0, 2.9, -4.4 }, at = { 0, 1.3, 3.5 }, fieldOfView = 84, shake = { 0.14, 0.1, 0.2 }, blend = 0.25 }),
    shot("BigJump", "SetBigJump", { from = { 0, 4.3, -7 }, at = { 0, 0.8, 3.5 }, fieldOfView = 70, lag = { 0.09, 0.2, 0 }, blend = 0.5 }),
}

--- Gold and debris clear the half of the way to the character that is the camera's.
local function halfway(from) return math.sqrt(from[1] ^ 2 + from[2] ^ 2 + from[3] ^ 2) / 2 end

local selector = animation.controller {
    triggers = each(shots, function(entry) return entry.trigger end),
    any = each(shots, function(entry) return animation.on(entry.trigger, entry.name, { fade = 0 }) end),
    table.unpack(each(shots, function(entry) return { entry.name } end)),
}

--- Looks at the characters as the sun does, from behind and to the right. Its frame holds a jump, and a motorbike.
local shadow = object "shadow" {
    position = { 0, 1.2, 0 },
    rotation = { 62, -40, 0 },
    ShadowCameraComponent { ShadowCamera = ".", ShadowConfig = ShadowConfig { ShadowIntensity = 0.4, ShadowHeightMax = 5 } },
    Camera {
        orthographic = true, orthographicSize = 2.2, nearClip = -4, farClip = 4, order = -1,
        cullingMask = 1 << anatomy.layer, backgroundColor = "#00000000",
        targetTexture = RenderTexture { width = 256, height = 256, mipmaps = true },
    },
}

return object {
    RunnerCameraSelector { cineCamera = "shots", cameraStateMachineController = "shots", shadowCameraComponent = "shadow" },
    object "RunnerCameraTarget" { shadow },
    object "RunnerCameraLookAt" {},
    object "shots" {
        Animator { controller = selector },
        ShotSwitcher {
            priority = Priority, selector = ".", follow = "RunnerCameraTarget", lookAt = "RunnerCameraLookAt", defaultBlend = { seconds = 0.6 },
        },
        each(shots, function(entry, number)
            return object(entry.name) {
                CameraShot {
                    enabled = number == 1,
                    offset = entry.from,
                    aimOffset = entry.at,
                    lag = entry.lag,
                    roll = entry.roll,
                    shake = entry.shake,
                    lens = { fieldOfView = entry.fieldOfView, farClip = 150, clearance = halfway(entry.from) },
                    blendIn = entry.blend and { seconds = entry.blend },
                    blendOut = entry.leave and { seconds = entry.leave },
                },
                onTallScreens(entry.fieldOfView),
            }
        end),
    },
}
