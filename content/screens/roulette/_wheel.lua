-- The wheel's measures, in units of the screen.
return { Sectors = 16, Radius = 440, Rim = 484, Bulbs = 16 }
