local eraMusic = require("lib.levels.era_music")

return eraMusic.bank("Ancient", require("sound.tunes.ancient"), { special = 0.9 })
