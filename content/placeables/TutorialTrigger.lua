return require "./_gate"("player", PlaceableTutorialTrigger {})
