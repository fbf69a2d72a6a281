local cast = require "./_cast"

return CharacterCatalog {
    entries = each(cast.characters, function(character, position)
        return CharacterCatalogEntry {
            id = character.id,
            index = position - 1,
            isCharacter = not character.antagonist,
            active = true,
        }
    end),
}
