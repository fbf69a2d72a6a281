/*
 * Renders a clip's source to samples by whichever of its two routes is filled in, and names both
 * for reading.
 */
#include "cook/sound/ClipSource.h"

#include "cook/sound/EffectSynthesizer.h"
#include "cook/sound/ScoreRenderer.h"
#include "core/fields/FieldTable.h"

namespace Quenlo::Cook {

Recording ClipSource::Render() const {
    // Equal flags mean that both are present or neither is.
    if (Effect.has_value() == Score.has_value())
        throw ArgumentException("a clip needs either an Effect or a Score");
    return Effect ? SynthesizeEffect(*Effect) : Perform(*Score).Mix();
}

void ClipSource::Describe(FieldTable<ClipSource>& table) {
    table.Field("Effect", &ClipSource::Effect);
    table.Field("Score", &ClipSource::Score);
}

} // namespace Quenlo::Cook
