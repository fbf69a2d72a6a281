-- Models carry their own colours, gloss and glow, so a few materials draw them all.
return assets {
    solid = Material { shader = "shaders/lit", floats = { _Gloss = 0.05, _Rim = 0.2 } },
    road = Material { shader = "shaders/lit", keywords = { "RECEIVE_SHADOW" }, floats = { _Gloss = 0 } },
    lamplit = Material { shader = "shaders/lit", keywords = { "OWN_LAMP" }, floats = { _Gloss = 0.08, _Rim = 0.25 } },
    character = Material { shader = "shaders/lit" },
}
