-- Holds its placement's `children`, so that they are placed and mirrored as one.
return object { PlaceableGroupBehaviour {} }
