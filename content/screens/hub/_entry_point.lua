--- An unseen box of that size, standing on `position`, that a touch finds. `id` is a character's slot.
return function(name, spec)
    return object(name) {
        position = spec.position,
        BoxCollider { center = { 0, spec.size[2] / 2, 0 }, size = spec.size },
        EntryPointCollider { entryPointType = spec.type, entryPointId = spec.id, onPressedAudio = spec.sound or "Ui_Select" },
    }
end
