-- Becomes one of the three power-ups, which its era must therefore list.
return object { PlaceablePowerUpGenerator {} }
