-- It fires once. For one that Gorvo may set off too, nest it and give it the layer `SharedTriggers`.
return require "./_gate"("player", PlaceableEventTrigger {})
