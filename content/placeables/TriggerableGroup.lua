-- Carries the `children` of its placement through a list of moves.
return object { PlaceableTriggerableMovableGroup {} }
