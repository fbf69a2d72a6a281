#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The backend's configuration document, which the native side downloads and keeps.
class IGridPlugin {
public:
    /// Carries a whole document.
    Event<const std::string&> OnFreshDataDownload;

    virtual ~IGridPlugin() = default;

    /// The document held now; blank when there is none yet.
    virtual std::string LoadGridData() = 0;
};

/// The queue that uploads analytics events.
class IBigQueryPlugin {
public:
    virtual ~IBigQueryPlugin() = default;

    /// `data` is one event as JSON.
    virtual void AddEvent(std::string_view data) = 0;
    virtual void SendEventsToBackend(bool forceNotEnough, bool forceNoGrid) = 0;
};

class GridPlugin final : public Plugin, public IGridPlugin {
    QN_TYPE(GridPlugin, Plugin);

    std::string LoadGridData() override { return Call("loadGridData").AsText(); }

    static void Describe(FieldTable<GridPlugin>& table);
};

/// Receives no messages, so it needs no scene object.
class BigQueryPlugin final : public Trackable, public IBigQueryPlugin {
public:
    void AddEvent(std::string_view data) override;
    void SendEventsToBackend(bool forceNotEnough, bool forceNoGrid) override;
};

} // namespace Quenlo::Pendra
