-- A jetpack's flight passes it, too.
local AboveFlights = 13

return require "./_gate"("player", PlaceableCameraTrigger {}, AboveFlights)
