return require "./_gate"("anyone", PlaceableMovementTrigger {})
