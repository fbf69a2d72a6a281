-- The one rig that wears every head and every body.
local skeleton = require "lib.skeleton"

return object { Animator {}, skeleton.object(), object "Meshes" {} }
