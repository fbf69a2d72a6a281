local eraMusic = require("lib.levels.era_music")

return eraMusic.bank("Pirates", require("sound.tunes.pirates"))
