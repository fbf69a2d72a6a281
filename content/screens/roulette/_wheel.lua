-- The wheel's measures, in units of the screen. It is shown `Zoom` times as large, with its hub `Y` from the middle.
return { Sectors = 16, Radius = 440, Rim = 484, Bulbs = 16, Zoom = 1.1, Y = -450 }
