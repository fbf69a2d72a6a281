-- It fires once. For one that Gorvo may set off too, nest it and give it layer 15.
return require "./_gate"("player", PlaceableEventTrigger {})
