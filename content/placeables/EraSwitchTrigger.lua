return require "./_gate"("player", PlaceableEraSwitchTrigger {})
