local album = require "./_album"

return assets { small = album.view(album.Small), large = album.view(album.Large) }
