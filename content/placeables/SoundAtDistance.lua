return object { PlaceableSoundAtDistance {} }
