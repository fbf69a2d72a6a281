-- The sprite "boot/logo/logo".
return atlas { sprites = { logo = svg(1000, 636, require("lib.cartoon.brush").at(500, 302, 1, require "lib.cartoon.logo")) } }
