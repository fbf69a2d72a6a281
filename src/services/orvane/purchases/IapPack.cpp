/*
 * Describes a pack's fields; the id is marked as run-time because CreateId builds it from the
 * suffix.
 */
#include "services/orvane/purchases/IapPack.h"

namespace Quenlo::Orvane {

void IapPack::Describe(FieldTable<IapPack>& table) {
    table.Field("Id", &IapPack::id).RunTime();
    table.Field("SuffixId", &IapPack::SuffixId);
    table.Field("IsConsumable", &IapPack::IsConsumable);
    table.Field("IapType", &IapPack::IapType);
}

} // namespace Quenlo::Orvane
