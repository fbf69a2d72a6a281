-- The shade under a runner, which stays on the ground during a jump.
return copy(require "characters.shadow", { ContactShadowComponent {} })
