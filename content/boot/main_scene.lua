-- What is there for as long as the game runs. Screens come and go beside it.
local splash = require "screens.startup._splash"
local ui = require "lib.ui"

local AboveEveryScreen = 1000

return scene {
    object "systems" {
        HeartbeatSystemComponent {},
        ApplicationEventsHandlerComponent {},
        VantrelEventSystem {},
        InputModule {},
        SleepTimeComponent {},
        PhysicsSettings {
            rules = {
                { layer = GameLayers.Player, fires = { GameLayers.PlayerTriggers, GameLayers.SharedTriggers } },
                { layer = GameLayers.Gorvo, fires = { GameLayers.SharedTriggers } },
            },
        },
    },
    object "hearing" { SoundListener {}, AudioListenerOperator { defaultAudioListener = "." } },
    require "./_cameras",
    object "characterPool" {
        CharacterPoolComponent { poolContainer = "idleParts", soundBank = "Characters" },
        object "idleParts" { active = false },
    },
    object "uiLayer" { ScreenUiLayerWithBackground { uiCamera = "uiCamera", popupBackgroundTemplate = asset "./dimmer" } },
    object "worldLayer" { ScreenWorldLayer {} },
    ui.screen "splash" { splash {} },
    require "./_curtain",
    ui.screen "raycastBlocker" { active = false, order = AboveEveryScreen, ui.shade "glass" { color = "#00000000" } },
    object "fps" {
        FpsCounter { canvasRoot = "readOut", fpsText = "number" },
        ui.screen "readOut" {
            active = false,
            order = AboveEveryScreen + 1,
            ui.label "number" { at = "bottom", size = { 200, 80 }, text = "" },
        },
    },
    object "main" {
        MainComponent {
            audioListenerOperator = "hearing",
            cameraOperatorComponent = "cameras",
            characterPoolComponent = "characterPool",
            screenMachineDelegates = { "uiLayer", "worldLayer", "curtain" },
            inputModule = "systems",
            invisibleRaycastBlocker = "raycastBlocker",
            screenStatesCatalog = "screens/catalog",
            applicationEventsHandler = "systems",
        },
    },
}
