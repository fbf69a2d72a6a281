local anatomy = require "lib.anatomy"

return copy(anatomy.figure(require "characters.brolo.head", require "characters.brolo.default_skin"), { Animator {} })
