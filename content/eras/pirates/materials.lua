return assets {
    -- The water's own colours are in its vertices, so that it pales round every shore. Distance only deepens them.
    sea = Material {
        shader = "shaders/sea",
        colors = { _NearColor = "#ffffff", _FarColor = "#9ccfff" },
        floats = { _WavesFadeDistance = 16, _WavesFadeWidth = 55, _WavesIntensity = 0.8, _Foam = 0.75, _Haze = 0.15 },
    },
    -- The sea route's. The storm sets the five values that they leave out.
    open_sea = Material { shader = "shaders/sea", floats = { _Foam = 0.75, _Haze = 0.8 } },
    stormy_sea = Material { shader = "shaders/sea", floats = { _Foam = 0.6, _Haze = 0.8 } },
    sea_lanes = Material { shader = "shaders/sea", colors = { _NearColor = "#ffffff", _FarColor = "#a9d4ff" }, floats = { _Foam = 0 } },
}
