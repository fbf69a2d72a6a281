-- The game's own cameras, and a shot that adapts to the screen.
return object {
    require "boot._cameras",
    object "sun" { Light {} },
    object "shot" {
        position = { 0, 3.1, 0 },
        rotation = { -4, 30, 0 },
        CameraShot { lens = { fieldOfView = 58 } },
        CameraAspectRatioAdjusterComponent {
            applyRotation = true,
            makeFrustumLarger = true,
            aspectRatioFovList = {
                { widthHeight = { 3, 4 }, fieldOfView = 50, eulerLocalRotationX = 4 },
                { widthHeight = { 9, 21 }, fieldOfView = 70, eulerLocalRotationX = -10 },
            },
        },
    },
    object "bend" { active = false, WorldCurvatureBehaviour { pivot = "shot", bendingY = -0.8 } },
}
