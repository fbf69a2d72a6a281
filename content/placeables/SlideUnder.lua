-- Belongs just before an arch, with clear air beside it for the camera, which must be past the arch before it rises again.
return require "./_gate"("player", PlaceableSlideUnder {
    data = {
        timeScale = 0.45, bendingTime = 0.1, duration = 0.9, cameraType = "SlideUnder",
        startSlideUnderSoundEvent = "SlowMotion_Start", endSlideUnderSoundEvent = "SlowMotion_End",
    },
})
