local eraMusic = require("lib.levels.era_music")

return eraMusic.bank("Prehistoric", require("sound.tunes.prehistoric"))
