/*
 * Ties the field names of an effect's description to the members that hold them. Nested types such
 * as layers and filters have tables of their own, so an effect is described piece by piece.
 */
#include "cook/sound/EffectDescription.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Cook {

void FilterDescription::Describe(FieldTable<FilterDescription>& table) {
    table.Field("Kind", &FilterDescription::Kind);
    table.Field("Cutoff", &FilterDescription::Cutoff);
    table.Field("Resonance", &FilterDescription::Resonance);
}

void Wobble::Describe(FieldTable<Wobble>& table) {
    table.Field("Rate", &Wobble::Rate);
    table.Field("Depth", &Wobble::Depth);
}

void Modulation::Describe(FieldTable<Modulation>& table) {
    // Multiplies the pitch after vibrato: 2 at 440 Hz modulates at 880 Hz.
    table.Field("Ratio", &Modulation::Ratio);
    table.Field("Depth", &Modulation::Depth);
}

void EffectLayer::Describe(FieldTable<EffectLayer>& table) {
    table.Field("Wave", &EffectLayer::Wave);
    table.Field("At", &EffectLayer::At);
    table.Field("Length", &EffectLayer::Length);
    table.Field("Pitch", &EffectLayer::Pitch);
    table.Field("Volume", &EffectLayer::Volume);
    table.Field("Attack", &EffectLayer::Attack);
    // The level falls as 2 to the power of -Decay times progress, so 8 leaves 1/16 halfway and
    // 1/256 at the end.
    table.Field("Decay", &EffectLayer::Decay);
    table.Field("Release", &EffectLayer::Release);
    table.Field("Drive", &EffectLayer::Drive);
    table.Field("Fm", &EffectLayer::Fm);
    table.Field("Vibrato", &EffectLayer::Vibrato);
    table.Field("Tremolo", &EffectLayer::Tremolo);
    // Order matters: each filter works on the output of the one before.
    table.Field("Filters", &EffectLayer::Filters);
}

void EchoDescription::Describe(FieldTable<EchoDescription>& table) {
    table.Field("Delay", &EchoDescription::Delay);
    table.Field("Feedback", &EchoDescription::Feedback);
}

void ReverbDescription::Describe(FieldTable<ReverbDescription>& table) {
    table.Field("Time", &ReverbDescription::Time);
    table.Field("Mix", &ReverbDescription::Mix);
}

void EffectDescription::Describe(FieldTable<EffectDescription>& table) {
    table.Field("Layers", &EffectDescription::Layers);
    table.Field("Echo", &EffectDescription::Echo);
    table.Field("Reverb", &EffectDescription::Reverb);
    // Its presence also marks the clip as looping in ClipSource::IsLoop.
    table.Field("LoopLength", &EffectDescription::LoopLength);
    // Scaled by the number of layers before use, so adding a layer can change the noise of the
    // others.
    table.Field("Seed", &EffectDescription::Seed);
}

} // namespace Quenlo::Cook
