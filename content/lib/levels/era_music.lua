-- An era's music: the bank that holds it, and the fields of its catalog entry that name it.
local sound = require "lib.sound"

local eraMusic = {}

local function state(bank, name) return ("Music/%s_%s"):format(bank, name) end

--- The bank of that name, from the clips { main, special, crash } and perhaps `special2` for the special path's second
--- phase. `volumes` has those of the clips that are to be turned down.
function eraMusic.bank(name, clips, volumes)
    local sounds, cues = {}, {}
    local function cue(stateName, clip, fade)
        local soundName = ("Music_%s_%s"):format(name, clip)
        sounds[soundName] = { Bus = "Music", Volume = volumes and volumes[clip], clips[clip] }
        cues[state(name, stateName)] = { Sound = soundName, Fade = fade }
    end
    cue("Main", "main", 0.8)
    cue("Special", "special", 0.8)
    cue("Special2", clips.special2 and "special2" or "special", 0.8)
    cue("Death", "crash", 0.15)
    return sound.bank { Sounds = sounds, Music = cues }
end

function eraMusic.fields(bank)
    return {
        eraSoundBank = bank, exitMusicState = "Music/Silence",
        mainPathMusicState = state(bank, "Main"), unlockMusicState = "Music/Unlock", deathMusicState = state(bank, "Death"),
        specialPathMusicState = state(bank, "Special"), specialPath2MusicState = state(bank, "Special2"),
    }
end

return eraMusic
