local ui = require "lib.ui"

--- The splash picture over the whole screen, with the logo in its sky.
--- `last` marks the one after which the picture is not needed again.
return function(options)
    return ui.box "picture" {
        fill = 0,
        UiRawImage {},
        SplashImageComponent { rawImage = ".", destroySharedTextureOnObjectDestroy = options.last },
        ui.icon "logo" {
            fill = 0,
            sprite = "boot/logo/logo",
            [":RectTransform"] = { anchorMin = { 0.08, 0.705 }, anchorMax = { 0.92, 0.975 } },
        },
    }
end
