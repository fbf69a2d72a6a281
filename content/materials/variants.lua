-- Every way in which a shader is used, compiled behind the loading bar. The quality tier's own keywords come on top.
local function variant(shader, ...)
    return Material { shader = "shaders/" .. shader, keywords = { ... } }
end

--- For solid things so far away that they fade.
local function far(shader, ...)
    return Material { shader = "shaders/" .. shader, keywords = { ... }, blend = "Alpha" }
end

return ShaderVariantCollection {
    variants = {
        variant "lit",
        variant("lit", "RECEIVE_SHADOW"),
        variant("lit", "OWN_LAMP"),
        variant("lit", "SKINNED"),
        variant("lit", "SKINNED", "TEXTURED"),
        variant("outline", "SKINNED"),
        variant "bubble",
        variant "sky",
        variant "sea",
        variant "haze",
        variant "contact_shadow",
        variant("particles", "TEXTURED"),
        variant "ui",
        variant("ui", "GREYED"),
        variant("ui", "GRADIENT_MAP"),
        variant "text",
        variant("text", "WORLD"),
        variant "unlit",
        variant("unlit", "TEXTURED"),
        variant "particles",
        variant "liquid",
        variant "glass",
        variant "sticker",
        far "lit",
        far("lit", "RECEIVE_SHADOW"),
        far("lit", "SKINNED"),
        far("lit", "SKINNED", "TEXTURED"),
        far "sea",
        far "unlit",
    },
}
