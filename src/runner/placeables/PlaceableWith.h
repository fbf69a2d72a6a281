#pragma once

#include "model/config/levels/Placeable.h"

namespace Quenlo::Vantrel::Runner {

/// The base of a view that each placement can give values of its own. They are the field "data" in its template, and
/// a `RecordType` among a placement's custom data replaces them. A view that takes only some overrides `Apply`.
template <class RecordType, class BaseView = Placeable>
class PlaceableWith : public BaseView {
    QN_TYPE(PlaceableWith, BaseView);

    using Record = RecordType;

    Record Data;

    std::unique_ptr<PlaceableData> GetPlaceableData() const final { return std::make_unique<Record>(Data); }

    void SetPlaceableData(const PlaceableData& data) final {
        if (const auto* record = dynamic_cast<const Record*>(&data))
            Apply(*record);
    }

    static void Describe(FieldTable<PlaceableWith>& table) { table.Field("data", &PlaceableWith::Data); }

protected:
    virtual void Apply(const Record& record) { Data = record; }
};

} // namespace Quenlo::Vantrel::Runner
