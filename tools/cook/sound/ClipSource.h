#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/EffectDescription.h"
#include "cook/sound/Score.h"

namespace Quenlo::Cook {

/// How a clip is made: as an effect or from a score, never both.
struct ClipSource {
    std::optional<EffectDescription> Effect;
    std::optional<Cook::Score> Score;

    Recording Render() const;
    bool IsLoop() const { return Effect ? Effect->LoopLength.has_value() : Score && Score->Loop; }

    static void Describe(FieldTable<ClipSource>& table);
};

} // namespace Quenlo::Cook
