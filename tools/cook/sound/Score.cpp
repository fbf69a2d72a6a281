/*
 * Lists the fields of a score and its parts by name, pairing each with a pointer to the member so
 * that a FieldTable can reach it in any object.
 */
#include "cook/sound/Score.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Cook {

void ScorePart::Describe(FieldTable<ScorePart>& table) {
    // The name is a separate string, so renaming a member does not change it here.
    table.Field("Program", &ScorePart::Program);
    table.Field("Drums", &ScorePart::Drums);
    table.Field("Notes", &ScorePart::Notes);
    table.Field("Transpose", &ScorePart::Transpose);
    table.Field("Volume", &ScorePart::Volume);
    table.Field("Pan", &ScorePart::Pan);
    table.Field("Reverb", &ScorePart::Reverb);
    table.Field("From", &ScorePart::From);
}

void Score::Describe(FieldTable<Score>& table) {
    table.Field("Tempo", &Score::Tempo);
    table.Field("BeatsPerBar", &Score::BeatsPerBar);
    table.Field("Swing", &Score::Swing);
    table.Field("Loop", &Score::Loop);
    table.Field("SectionBars", &Score::SectionBars);
    table.Field("Order", &Score::Order);
    table.Field("Parts", &Score::Parts);
}

} // namespace Quenlo::Cook
