-- The sprite "boot/logo/logo".
return atlas { sprites = { logo = svg(1000, 600, require("lib.cartoon.brush").at(500, 295, 1, require "lib.cartoon.logo")) } }
