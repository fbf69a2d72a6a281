-- Paint covers what is behind it and light adds to it. Those for canvases neither bend nor fog.
local softEdges = picture(svg(4, 32, {
    '<linearGradient id="across" x2="0" y2="1">',
    each({ { 0, 0 }, { 0.3, 1 }, { 0.7, 1 }, { 1, 0 } }, function(stop)
        return ('<stop offset="%s" stop-color="#fff" stop-opacity="%s"/>'):format(stop[1], stop[2])
    end),
    '</linearGradient><rect width="4" height="32" fill="url(#across)"/>',
}))

local materials = { soft_edges = softEdges }
for prefix, shader in pairs { [""] = "shaders/particles", canvas_ = "shaders/ui" } do
    materials[prefix .. "paint"] = Material { shader = shader }
    materials[prefix .. "light"] = Material { shader = shader, blend = "Additive" }
    materials[prefix .. "ribbon"] = Material { shader = shader, textures = { _Texture = asset "./materials/soft_edges" } }
end
return assets(materials)
