-- A swipe moves the runner the way that it points on the screen, so a camera that faces the runner swaps the sides.
return RunnerCameraInputFilterSettings {
    inputFilters = {
        {
            cameraType = "Front",
            inputFilter = { onSwipeUp = "Up", onSwipeDown = "Down", onSwipeLeft = "Right", onSwipeRight = "Left" },
        },
    },
}
