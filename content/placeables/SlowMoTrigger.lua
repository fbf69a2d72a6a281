return require "./_gate"("player", PlaceableSlowMoTrigger {
    audioEmitter = ".",
    startSlowMotionSoundEvent = "SlowMotion_Start",
    endSlowMotionSoundEvent = "SlowMotion_End",
})
