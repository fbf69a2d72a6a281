local ui = require "lib.ui"

--- The splash picture over the whole screen. `last` marks the one after which the picture is not needed again.
return function(options)
    return ui.box "picture" {
        fill = 0,
        UiRawImage {},
        SplashImageComponent { rawImage = ".", destroySharedTextureOnObjectDestroy = options.last },
    }
end
