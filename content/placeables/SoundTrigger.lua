return require "./_gate"("player", PlaceableSoundTrigger {})
