/*
 * Declares the fields through which a tune is read and checks how they fit together. Only the
 * recordings are required; the other fields have defaults that make one section of the first
 * recording.
 */
#include "engine/audio/Tune.h"

#include "core/errors/Exceptions.h"

#include <algorithm>

namespace Quenlo::Engine {

void Tune::Section::Describe(FieldTable<Section>& table) {
    table.Field("Recordings", &Section::Recordings);
    table.Field("Harmony", &Section::Harmony);
}

void Tune::Describe(FieldTable<Tune>& table) {
    table.Field("Recordings", &Tune::Recordings).Required();
    table.Field("SectionLength", &Tune::SectionLength);
    table.Field("Sections", &Tune::Sections);
    table.Field("Order", &Tune::Order);
    table.Field("Layers", &Tune::Layers);
    table.Check(&Tune::CheckOrder);
}

// TuneReader relies on this: it takes remainders by the size of the order, divides by the section
// length and uses the entries of the order as indices.
void Tune::CheckOrder() const {
    const auto exists = [&](int section) { return section >= 0 && section < std::ssize(Sections); };
    if (Order.empty() || SectionLength <= 0 || !std::ranges::all_of(Order, exists))
        throw ArgumentException("the order of a tune must name sections that it has");
}

} // namespace Quenlo::Engine
