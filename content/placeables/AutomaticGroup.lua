-- Carries the `children` of its placement along the track.
return object { PlaceableAutomaticMovableGroup {} }
