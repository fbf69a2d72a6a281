-- Belongs under an arch, with clear air beside it for the camera.
return require "./_gate"("player", PlaceableSlideUnder {
    data = {
        timeScale = 0.35, bendingTime = 0.1, duration = 0.55, cameraType = "SlideUnder",
        startSlideUnderSoundEvent = "SlowMotion_Start", endSlideUnderSoundEvent = "SlowMotion_End",
    },
})
