return require "./_gate"("player", PlaceableCameraTrigger {})
