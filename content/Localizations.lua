-- The game's language tables, gathered from the files in texts/.
return require("lib.texts").tables("texts", { "en", "es", "ru" })
