-- The invisible gate of a trigger: across all lanes, and higher than a jump from a deck.
local Layers = { player = GameLayers.PlayerTriggers, anyone = GameLayers.SharedTriggers }

--- `notices` is "player", or "anyone", which takes in Gorvo. The gate outlasts the clearing of the track that follows a
--- continue or a lost shield: the run may depend on it.
return function(notices, view)
    return object {
        layer = Layers[notices],
        view,
        PlaceableObstacleBehaviour { isIndistructible = true },
        BoxCollider { center = { 0, 2, 0 }, size = { 5, 6, 1 }, isTrigger = true },
    }
end
