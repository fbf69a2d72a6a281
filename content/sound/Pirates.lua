local eraMusic = require("lib.levels.era_music")

return eraMusic.bank("Pirates", require("sound.tunes.pirates"), { special = 0.8, special2 = 0.8 })
