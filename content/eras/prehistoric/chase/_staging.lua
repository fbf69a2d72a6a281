-- Where the two cut scenes of the chase happen, for their templates, their layouts and their scenery. All are z in the block.
local staging = {}

--- On the open crossroad, behind the gate.
staging.intro = strict { zoom = 65, mount = 72, bike = 76, finish = 85, gorvo = 89 }

--- Of every ramp across the whole road.
staging.ramp = strict { length = 8, height = 2.2 }

--- The riders reach `bigJump` and the ramp at `speed`, with Gorvo `gap` ahead.
staging.leap = strict {
    pad = 20, bone = 38, bigJump = 44, rampFoot = 60, rampLip = 60 + staging.ramp.length, farBank = 90, landing = 94, exit = 116,
    rampHeight = staging.ramp.height, speed = 24, gap = 15,
}

--- The seconds after the big jump's trigger at which the character is at z. The bike's nose touches it a little early.
function staging.timeAt(z) return (z - staging.leap.bigJump + 1) / staging.leap.speed end

--- When the last bone leaves the hand.
staging.throwTime = 1.16

return strict(staging)
