-- Music as notes. A score is a tempo and parts; a part is an instrument and its bars:
--
--   music.loop { Tempo = 120, Parts = {
--       music.part("marimba", "c5 - e5 [g5 a5] | c6! - . ."),
--       music.part("acoustic_bass", music.follow("C | F G7", "1 . 5 .", "e1")),
--       music.drums("kick hat snare hat"),
--   } }
--
-- The steps of a bar share its time equally. `.` rests, `-` holds, `[ ]` divides a step, `+` joins notes and `%`
-- repeats a bar; after a note, `!` accents, `?` softens and `'` shortens. A short part repeats under a long one.
--
-- A tune that is heard for long is a form: sections of eight bars, which are strung together in an order of their own.
local music = {}

-- The General MIDI programs, in their order.
local PROGRAM_NAMES = [[
    piano bright_piano electric_grand honky_tonk electric_piano fm_piano harpsichord clavinet
    celesta glockenspiel music_box vibraphone marimba xylophone tubular_bells dulcimer
    drawbar_organ percussive_organ rock_organ church_organ reed_organ accordion harmonica tango_accordion
    nylon_guitar steel_guitar jazz_guitar clean_guitar muted_guitar overdriven_guitar distorted_guitar guitar_harmonics
    acoustic_bass finger_bass pick_bass fretless_bass slap_bass slap_bass_2 synth_bass synth_bass_2
    violin viola cello contrabass tremolo_strings pizzicato harp timpani
    strings slow_strings synth_strings synth_strings_2 choir voice synth_voice orchestra_hit
    trumpet trombone tuba muted_trumpet french_horn brass synth_brass synth_brass_2
    soprano_sax alto_sax tenor_sax baritone_sax oboe english_horn bassoon clarinet
    piccolo flute recorder pan_flute bottle shakuhachi whistle ocarina
    square_lead saw_lead calliope chiff_lead charang voice_lead fifths_lead bass_lead
    new_age_pad warm_pad poly_pad choir_pad bowed_pad metal_pad halo_pad sweep_pad
    rain soundtrack crystal atmosphere brightness goblins echoes science_fiction
    sitar banjo shamisen koto kalimba bagpipe fiddle shanai
    tinkle_bell agogo steel_drums woodblock taiko melodic_tom synth_drum reverse_cymbal
    fret_noise breath seashore bird telephone helicopter applause gunshot
]]

local programs = {}
do
    local program = 0
    for name in PROGRAM_NAMES:gmatch("%S+") do
        programs[name] = program
        program = program + 1
    end
end

local PITCH_CLASSES = { c = 0, d = 2, e = 4, f = 5, g = 7, a = 9, b = 11 }
local ACCIDENTALS = { [""] = 0, ["#"] = 1, b = -1 }
local KEY_NAMES = { "c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b" }

-- Semitones above the root, by what follows the root in a chord's name.
local CHORDS = {
    [""] = { 0, 4, 7 },
    m = { 0, 3, 7 },
    dim = { 0, 3, 6 },
    aug = { 0, 4, 8 },
    sus2 = { 0, 2, 7 },
    sus4 = { 0, 5, 7 },
    ["6"] = { 0, 4, 7, 9 },
    m6 = { 0, 3, 7, 9 },
    ["7"] = { 0, 4, 7, 10 },
    m7 = { 0, 3, 7, 10 },
    maj7 = { 0, 4, 7, 11 },
    dim7 = { 0, 3, 6, 9 },
}

--- The MIDI key of a note such as "f#3".
function music.key(name)
    local letter, accidental, octave = name:match("^([a-g])([#b]?)(%d)$")
    if not letter then
        error(("'%s' is not a note"):format(name), 2)
    end
    return (tonumber(octave) + 1) * 12 + PITCH_CLASSES[letter] + ACCIDENTALS[accidental]
end

local function key_name(key)
    return KEY_NAMES[key % 12 + 1] .. key // 12 - 1
end

local function first_key_from(lowest, pitch_class)
    return lowest + (pitch_class - lowest) % 12
end

local function parse_chord(name)
    local letter, accidental, kind = name:match("^([A-G])([#b]?)(.*)$")
    if not CHORDS[kind] then
        error(("'%s' is not a chord"):format(name), 0)
    end
    return { root = PITCH_CLASSES[letter:lower()] + ACCIDENTALS[accidental], intervals = CHORDS[kind] }
end

local function spell(symbol, chord, lowest)
    local intervals = chord.intervals
    if symbol == "x" then
        local names = {}
        for index, interval in ipairs(intervals) do
            names[index] = key_name(first_key_from(lowest, chord.root + interval))
        end
        return table.concat(names, "+")
    end
    local degrees = { ["1"] = 0, ["3"] = intervals[2], ["5"] = intervals[3], ["7"] = intervals[4] or 12, ["8"] = 12 }
    return key_name(first_key_from(lowest, chord.root) + degrees[symbol])
end

local function collect(text, pattern)
    local found = {}
    for match in text:gmatch(pattern) do
        found[#found + 1] = match
    end
    return found
end

local function split_bars(text)
    return collect(text, "[^|]*[^|%s][^|]*")
end

local function split_steps(bar)
    local joined = bar:gsub("%b[]", function(group)
        return " " .. group:gsub("%s", "_") .. " "
    end)
    return collect(joined, "%S+")
end

--- An accompaniment: plays `pattern` (one bar or several, repeated) over chords such as "C | Am | Dm7 G7".
--- In the pattern `x` is the whole chord and `1`, `3`, `5`, `7` and `8` are its tones. Chords and roots are placed
--- in the octave that starts at the note `lowest`, so the voices move by small steps.
function music.follow(progression, pattern, lowest)
    local pattern_bars = split_bars(pattern)
    local bars = {}
    for index, bar in ipairs(split_bars(progression)) do
        local chords = collect(bar, "%S+")
        local steps = split_steps(pattern_bars[(index - 1) % #pattern_bars + 1])
        -- A note that is held while the chord changes clashes with everyone else.
        local last_place = 1
        for position, step in ipairs(steps) do
            local place = (position - 1) * #chords // #steps + 1
            if step ~= "." and #steps < #chords or step == "-" and place ~= last_place then
                error(("in '%s' the pattern '%s' holds one chord over the next"):format(bar, pattern), 2)
            end
            last_place = place
            local chord = parse_chord(chords[place])
            steps[position] = step:gsub("_", " "):gsub("[x13578]", function(symbol)
                return spell(symbol, chord, music.key(lowest))
            end)
        end
        bars[index] = table.concat(steps, " ")
    end
    return table.concat(bars, " | ")
end

--- Passages one after another.
function music.join(...)
    return table.concat({ ... }, " | ")
end

function music.times(count, passage)
    return passage:rep(count, " | ")
end

function music.rest(bars)
    return music.times(bars, ".")
end

local SECTION_BARS = 8

--- The sections of a tune, from their chords: music.form { A = "C | Am | F | G | C | Am | G7 | C", B = ... }.
---   form.notes { A = melody, BD = refrain }: a part's notes. It rests in the sections that are not named.
---   form.follow(pattern, lowest, letters): an accompaniment, in all sections or in those of the letters.
function music.form(chords)
    local form, letters = {}, {}
    for letter in pairs(chords) do
        letters[#letters + 1] = letter
        if letter:byte() - ("A"):byte() + 1 ~= #letters then
            error(("the sections go from A on without a gap, but there is none before '%s'"):format(letter), 2)
        end
    end

    function form.notes(passages)
        local sections = {}
        for index in ipairs(letters) do
            sections[index] = music.rest(SECTION_BARS)
        end
        for names, passage in pairs(passages) do
            for letter in names:gmatch(".") do
                if not chords[letter] then
                    error(("there is no section '%s'"):format(letter), 2)
                end
                sections[letter:byte() - ("A"):byte() + 1] = passage
            end
        end
        return music.join(table.unpack(sections))
    end

    function form.follow(pattern, lowest, only)
        local passages = {}
        for letter, progression in pairs(chords) do
            passages[letter] = (not only or only:find(letter)) and music.follow(progression, pattern, lowest) or nil
        end
        return form.notes(passages)
    end

    return form
end

--- Options: Volume, Pan, Reverb, Transpose, and From, the intensity from 0 to 1 at which the part joins in. Blown and
--- bowed instruments sound about three times as loud as struck and plucked ones: a flute at 0.3 matches a marimba at 1.
function music.part(instrument, notes, options)
    local program = programs[instrument] or error(("there is no instrument '%s'"):format(instrument), 2)
    return with({ Program = program, Notes = notes }, options)
end

--- The notes are drums: kick, snare, rim, clap, hat, openhat, pedalhat, ride, crash, splash, china, floortom, lowtom,
--- tom, hightom, timbale, bongo, lowbongo, conga, lowconga, muteconga, shaker, cabasa, tambourine, cowbell, agogo,
--- claves, block, lowblock, guiro, triangle, whistle.
function music.drums(notes, options)
    return with({ Drums = true, Notes = notes }, options)
end

--- A clip that plays the score once and rings out. Score fields: Tempo, BeatsPerBar, Swing, Parts.
function music.jingle(score)
    return { Score = score }
end

--- A clip that repeats the score without a seam. With an `Order`, such as "A B A C", it strings the sections of a form
--- together. When no two letters follow each other twice, it does not tire.
function music.loop(score)
    local order = score.Order and each(collect(score.Order, "%u"), function(letter) return letter:byte() - ("A"):byte() end)
    return { Score = with(score, { Loop = true, Order = order, SectionBars = order and SECTION_BARS }) }
end

return music
