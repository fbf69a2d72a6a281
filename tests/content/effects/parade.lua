-- Most of what the engine draws, at once: Brolo runs under a canvas, whose button throws confetti.
local anatomy = require "lib.anatomy"
local animation = require "lib.animation"
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local ui = require "lib.ui"

local WorldLayers = 0xffffffff & ~(1 << GameLayers.Ui)

local brolo = anatomy.figure(require "characters.brolo.head", require "characters.brolo.default_skin")

return object {
    object "Sun" { rotation = { 48, -35, 0 }, Light { color = "#fff2d9" } },
    object "Eye" { Camera { isMain = true, cullingMask = WorldLayers, stack = { "UiCamera" } }, CameraRigBrain {} },
    object "UiCamera" { Camera { isOverlay = true, orthographic = true, clear = "Depth", cullingMask = 1 << GameLayers.Ui } },
    object "Chase" {
        CameraShot {
            follow = "Runner", lookAt = "Runner", offset = { 0, 3.1, -5.6 }, aimOffset = { 0, 1.75, 0 },
            lens = { fieldOfView = 58, farClip = 130 },
        },
    },
    object "Sky" { from = require "eras.prehistoric.sky" },
    object "Runner" {
        position = { 0, 0, 30 },
        object "Brolo" { from = brolo, Animator { controller = animation.playing "characters/moves/run" } },
        object "Shadow" { from = require "characters.shadow" },
        effects.dust "Dust" { position = { 0, 0.1, -0.2 } },
        effects.twinkle "Glints" { position = { 0, 1, 0 }, scale = 1.2 },
    },
    object "Canvas" {
        layer = GameLayers.Ui,
        RectTransform {},
        Canvas { renderMode = "ScreenCamera", camera = "UiCamera", defaultMaterial = "ui/style/material" },
        ui.label "Title" {
            at = "top", y = -60, size = { 1000, 320 }, fontSize = 130,
            text = ("<b>Run,</b> <color=%s>Brolo</color>! <sprite index=0><br>"):format(palette.yellow)
                .. ("<size=70%%><u>Беги</u>, <color=%s>Броло</color>!</size>"):format(palette.lime),
        },
        ui.button "Button" {
            at = "bottom", y = 100, size = { 720, 180 }, text = "Hooray! Ура!",
            calls = { { target = "Confetti:ParticleSystem", method = "Play" } },
            effects.confetti "Confetti" {
                canvas = true, autoplay = false, scale = 1.7, spread = 24, size = { 0.1, 0.17 }, speed = { 8, 17 },
            },
        },
    },
}
