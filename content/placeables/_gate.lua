-- The invisible gate of a trigger: across all lanes, and higher than a jump from a deck.
local Layers = { player = GameLayers.PlayerTriggers, anyone = GameLayers.SharedTriggers }

--- `notices` is "player", or "anyone", which takes in Gorvo. The gate outlasts the clearing of the track that follows a
--- continue or a lost shield: the run may depend on it. Its `top` is at 5 if absent.
return function(notices, view, top)
    local height = (top or 5) + 1
    return object {
        layer = Layers[notices],
        view,
        PlaceableObstacleBehaviour { isIndistructible = true },
        BoxCollider { center = { 0, height / 2 - 1, 0 }, size = { 5, height, 1 }, isTrigger = true },
    }
end
