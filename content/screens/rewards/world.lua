-- A box falls onto the podium, is unlocked if it needs a key, rattles and bursts open.
local effects = require "lib.effects"
local moves = require "./boxes/_moves"
local presentation = require "./deliverables/_presentation"
local stage = require "./_stage"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local View = "..:LootBoxRewardStateWorldView"
local FallSeconds = 0.75
--- From the burst until the first reward flies out.
local Suspense = 0.5

local function boxTracks(usual, preRegistration)
    return {
        timeline.play { false, usual, name = "LootBoxAnimationTrack" },
        timeline.play { false, preRegistration, name = "LootBoxAnimationTrackPreRegistration", muted = true },
    }
end

local function jolt(at, by)
    return timeline.wobble { "shot", at = at, by = { by, 0, by / 2 }, duration = 0.35 }
end

local fallSounds = { timeline.sound "Box_Fall", timeline.sound { "Box_Land", at = moves.Lands } }

local fall = timeline.director "fall" {
    boxTracks(moves.fall, moves.twirlingFall),
    timeline.active { false, name = "TrailActivationTrack", duration = moves.Lands + 0.1, afterwards = "Inactive" },
    timeline.change { "shot", "position", from = stage.Far, to = stage.Near, duration = FallSeconds, ease = "OutCubic" },
    timeline.signal { "dust:ParticleSystem", "Play", at = moves.Lands },
    jolt(moves.Lands, 0.7),
    fallSounds,
}

local opening = timeline.director "opening" {
    hold = true,
    boxTracks(moves.open, moves.open),
    timeline.sound "Box_Rattle",
    timeline.bookmark { "SkipToBoxOpen", at = moves.Bursts },
    timeline.after(moves.Bursts + 0.02, {
        timeline.sound "Box_Burst",
        timeline.sequence { false, name = "BoxBurstFXSequenceTrack", duration = 2.4, hold = false },
        timeline.show { false, name = "LootBoxFlareActivationTrack" },
        timeline.play { false, moves.flare, name = "LootBoxFlareAnimationTrack" },
        timeline.change { "shot", "position", from = stage.Near, to = stage.Far, duration = Suspense - 0.04, ease = "InOutCubic" },
        jolt(0, 0.9),
    }),
}

--- The whole sequence, with the rattling from `rattlesAt` on.
local function flow(name, rattlesAt, cues)
    local bursts = rattlesAt + moves.Bursts
    return timeline.director(name) {
        timeline.show "boxContainer",
        timeline.control { "fall", duration = FallSeconds },
        cues,
        timeline.signal { "opening:Director", "Play", at = rattlesAt },
        timeline.bookmark { "SkipToBoxOpen", at = bursts },
        timeline.signal { View, "OnLootBoxOpened", at = bursts + Suspense, retroactive = true },
    }
end

--- The key flies into the lock and turns, within 0.7 s.
local function unlocking(from)
    return {
        timeline.fly { "flyingKey", from = from, to = "lock", duration = 0.35, arc = { 0.5, 0, 0 }, ease = "InOutSine" },
        timeline.sound "Ui_Whoosh",
        timeline.animate { "key", "rotation", { { 0, { 0, 0, 0 } }, { 0.35, { 0, 0, 402 }, "OutSine" }, { 0.42, { 0, 0, 402 } }, { 0.56, { 0, 0, 312 }, "OutBack" } } },
        timeline.sound { "Box_Unlock", at = 0.38 },
        timeline.signal { "click:ParticleSystem", "Play", at = 0.53 },
        timeline.change { "key", "scale", at = 0.58, from = 1, to = 0, duration = 0.12, ease = "InBack" },
    }
end

local function grow(object, at)
    return timeline.change { object, "scale", at = at, from = 0, to = 1, duration = 0.25, ease = "OutBack" }
end

local keyFromCounter = {
    fallSounds,
    grow("keys", 0.1),
    grow("key", 0.55),
    timeline.signal { View, "OnKeySubtracted", at = 0.6, retroactive = true },
    timeline.after(0.6, unlocking "keys/icon"),
    timeline.change { "keys", "scale", at = 1.5, from = 1, to = 0, duration = 0.2, ease = "InBack" },
}

local keyFromVideo = {
    fallSounds,
    grow("key", 0.5),
    timeline.sound { "Ui_Key", at = 0.5 },
    timeline.signal { "gift:ParticleSystem", "Play", at = 0.5 },
    timeline.after(1, unlocking "giftPlace"),
}

return object {
    LootBoxRewardStateWorldView {
        directionalLight = "sun",
        keysText = "keys/amount",
        keysPanel = "keys",
        keysCanvas = "keysCanvas",
        canvas = "keysCanvas",
        lootBoxContainer = "boxContainer",
        lootBoxFlowTimeline = "keyFlow",
        lootBoxFlowGettingKeyTimeline = "videoFlow",
        premiumLootBoxFlowTimeline = "keylessFlow",
        boxOpeningFallTimeline = "fall",
        playableDirectorsAnimatingBox = { "fall", "opening" },
        playableDirectorsAnimatingBoxFlare = { "opening" },
        boxOpeningTimelineBookmarkComponent = "opening",
    },
    stage.objects(),
    object "boxContainer" { active = false, rotation = { 0, 192, 0 } },
    object "lock" { position = { -0.2, 0.76, -0.95 }, effects.sparkle "click" { autoplay = false, scale = 0.6, order = 3 } },
    effects.puff "dust" { autoplay = false, shape = "Disc", position = { 0, 0.36, 0 }, radius = 0.9, burst = 18, colors = { "#ffe9fb" } },
    presentation.canvas "keysCanvas" {
        ui.safeArea "safe" { ui.counter "keys" { at = "top", y = -90, size = { 300, 100 }, icon = "keys", scale = 0 } },
        object "giftPlace" { position = { 0, 480, 0 }, presentation.effect("sparkle", "gift", { scale = 2 }) },
        object "flyingKey" { position = { 0, 480, 0 }, ui.icon "key" { size = 300, icon = "keys", scale = 0 } },
    },
    fall,
    opening,
    flow("keyFlow", 1.25, keyFromCounter),
    flow("videoFlow", 1.65, keyFromVideo),
    flow("keylessFlow", 0.85, {}),
}
