return require "./_gate"("player", PlaceableSavePointTrigger {})
