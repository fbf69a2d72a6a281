-- The time machine's screen: the machine from close by, and all that it does.
local show = require "./_show"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"

local FieldOfView = 28
local View = "..:TimeMachineStateWorldView"

local Lamplit = { ["materials/world/solid"] = true, ["materials/world/character"] = true }

--- This screen has no sun, so every model in it brings its own light.
local function underOwnLamp(part)
    if part["$type"] == "MeshRenderer" and Lamplit[part.materials[1]] then
        return with(part, { materials = { "materials/world/lamplit" } })
    end
    return part["$parts"] and with(part, { ["$parts"] = each(part["$parts"], underOwnLamp) }) or part
end

local function perVial(pattern)
    return each(6, function(resource) return pattern:format(resource) end)
end

local Looks = {
    active = { veil = "#ffffff20", aura = 0 },
    disabled = { veil = "#ffffff", aura = 0 },
    upgradable = { veil = "#ffffff00", aura = 1 },
}

local function lookChange(name, from, to, duration, cues)
    return timeline.director(name) {
        timeline.change { "veil", "MeshRenderer.tint", from = Looks[from].veil, to = Looks[to].veil, duration = duration },
        timeline.change { "aura", "scale", from = Looks[from].aura, to = Looks[to].aura, duration = duration },
        cues or false,
    }
end

--- The ticks of full vials pop up, and vials that stand empty after a box has been opened fill.
local function fillVials()
    return timeline.signal { View, "OnFillToCurrentSignal" }
end

local function cheer(at)
    return timeline.signal { "kestrin:Animator", "SetTrigger", "Upgrade", at = at }
end

local function drain(resource)
    local vial, at = "vial" .. resource, 0.1 + 0.17 * (resource - 1)
    return timeline.group("Vial" .. resource) {
        timeline.after(at, {
            timeline.signal { vial .. ":TimeMachineVialComponent", "ShowCheckmark", false },
            timeline.shader { vial .. "/liquid", "_FillAmount", from = 1, to = 0, duration = 0.7, ease = "InSine" },
            timeline.animate { vial .. "/body", "scale", { { 0, 1 }, { 0.12, { 0.88, 1.2, 0.88 } }, { 0.3, { 1.1, 0.9, 1.1 } }, { 0.5, 1 } } },
            timeline.signal { vial .. "/bubbles:ParticleSystem", "Play" },
            timeline.sound "Machine_Drain",
        }),
    }
end

local upgrade = timeline.director "upgrade" {
    duration = show.length,
    each(6, drain),
    timeline.animate { "squeeze", "scale", {
        { 0, 1 }, { show.burst - 0.1, { 1.06, 0.9, 1 }, "InSine" }, { show.burst + 0.1, { 0.95, 1.09, 1 }, "OutQuad" }, { show.burst + 0.9, 1, "OutElastic" },
    } },
    timeline.animate { "works", "Animator.speed", { { 0, 1 }, { show.burst, 14 } } },
    timeline.animate { "aura", "scale", { { 0, 1 }, { show.burst, 1.7 } } },
    timeline.animate { "blink", "MeshRenderer.tint", { { show.burst - 0.3, "#ffffff00" }, { show.burst, "#ffffff" }, { show.burst + 0.4, "#ffffff00" } } },
    timeline.signal { "sparks:ParticleSystem", "Play", at = show.burst },
    timeline.signal { "confetti:ParticleSystem", "Play", at = show.burst },
    cheer(show.burst - 0.3),
    timeline.change { "shot", "+position", at = show.fade - 0.3, from = { 0, 0, 0 }, to = { 0, -0.85, 6.6 }, duration = show.length - show.fade + 0.3, ease = "InCubic" },
}

return underOwnLamp(object {
    TimeMachineStateWorldView {
        upgradeSequenceAudio = "Machine_Upgrade",
        vialComponents = perVial "vial%d",
        screenComponent = "display",
        resourceIconsTransforms = perVial "vial%d/mouth",
        machineAnimator = "machine",
        vialsTimelines = { "upgrade" },
        upgradeTimeline = "upgrade",
        offerFillTimeline = "offerFill",
        levelChangeTimeline = "levelChange",
        screenActiveToDisabledTimeline = "activeToDisabled",
        screenActiveToUpgradableTimeline = "activeToUpgradable",
        screenDisabledToActiveTimeline = "disabledToActive",
        screenDisabledToUpgradableTimeline = "disabledToUpgradable",
        screenUpgradableToDisabledTimeline = "upgradableToDisabled",
    },
    object "shot" {
        position = { 0, 2.8, -9.9 }, rotation = { 7.7, 0, 0 },
        stagecraft.shot(FieldOfView),
    },
    require "./_workshop",
    require "./_machine",

    -- The screen goes dark, and comes on again for the level that the player is at.
    lookChange("activeToDisabled", "active", "disabled", 0.1, { timeline.signal { View, "OnScreenChangeBackgroundSignal", at = 0.1 } }),
    lookChange("disabledToActive", "disabled", "active", 0.4, { fillVials(), timeline.signal { View, "OnFromUpgradePostFillSignal", at = 0.5 } }),
    lookChange("disabledToUpgradable", "disabled", "upgradable", 0.3, fillVials()),
    lookChange("upgradableToDisabled", "upgradable", "disabled", 0.3),
    lookChange("activeToUpgradable", "active", "upgradable", 0.3, {
        timeline.signal { "sparks:ParticleSystem", "Play", at = 0.2 },
        timeline.sound { "Machine_Ready", at = 0.2 },
        cheer(0.2),
    }),
    timeline.director "levelChange" {
        timeline.animate { "blink", "MeshRenderer.tint", { { 0, "#ffffff00" }, { 0.08, "#ffffff" }, { 0.13, "#ffffff" }, { 0.3, "#ffffff00" } } },
        timeline.animate { "squeeze", "scale", { { 0, 1 }, { 0.08, { 1.012, 0.985, 1 } }, { 0.3, 1, "OutBack" } } },
        timeline.signal { View, "OnScreenChangeRewardSignal", at = 0.08 },
    },
    timeline.director "offerFill" {
        duration = show.iconLands + 0.75,
        timeline.signal { View, "OnPlayOfferFillVialAnimationSignal", at = show.iconLands },
    },
    upgrade,
})
