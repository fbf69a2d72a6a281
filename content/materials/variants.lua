-- Every way in which a shader is used, compiled behind the loading bar. The quality tier's own keywords come on top.
local function variant(shader, ...)
    return Material { shader = "shaders/" .. shader, keywords = { ... } }
end

return ShaderVariantCollection {
    variants = {
        variant "lit",
        variant("lit", "RECEIVE_SHADOW"),
        variant("lit", "OWN_LAMP"),
        variant("lit", "SKINNED"),
        variant("lit", "SKINNED", "TEXTURED"),
        variant("lit", "FAR"),
        variant("lit", "RECEIVE_SHADOW", "FAR"),
        variant("lit", "SKINNED", "FAR"),
        variant("lit", "SKINNED", "TEXTURED", "FAR"),
        variant("outline", "SKINNED"),
        variant "bubble",
        variant "sky",
        variant "sea",
        variant("sea", "FAR"),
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
        variant("unlit", "FAR"),
        variant "particles",
        variant "liquid",
        variant "glass",
        variant "sticker",
    },
}
