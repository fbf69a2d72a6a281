#pragma once

#include "core/events/Event.h"
#include "core/fields/FieldTable.h"
#include "core/tasks/Task.h"

#include <deque>
#include <memory>
#include <optional>
#include <string>

namespace Quenlo::Pendra {
class IGridPlugin;
}

namespace Quenlo::Orvane {

/// Turns the backend's configuration document into one record per type that somebody has registered for. Fresh
/// documents are read on a worker, and applied on the main thread in the order they arrived. A document that does not
/// fit a type is reported, and that type's listeners do not hear of it.
class BackendConfigurationManager : public Trackable {
public:
    /// Raised after the listeners of each fresh document.
    Event<> OnNewConfigurationDownload;

    explicit BackendConfigurationManager(Pendra::IGridPlugin& gridPlugin);

    /// Whether a document is held.
    bool IsReady() const { return jsonData.has_value(); }

    /// Calls the listener with every new record, and at once if there is one: the result tells whether there was.
    /// Records are shared by all listeners of a type and may be kept. A listener's exception is reported and passed on.
    template <class T>
    bool RegisterAndTriggerConfigurationChanged(Callback<const std::shared_ptr<T>&> listener) {
        return Register(ValueTypeOf<std::shared_ptr<T>>(), &ReadRecord<T>,
                        [listener](const Record& record) { listener(std::static_pointer_cast<T>(record)); });
    }

    void FreshDataDownload(const std::string& document);

private:
    using Record = std::shared_ptr<void>;
    using Reader = Record (*)(const JsonValue& document);

    struct Registration {
        const ValueType* Type;
        Reader Read;
        Record Current;
        Event<const Record&> Listeners;
    };

    /// Neither is set for the document "null".
    struct ParseResult {
        Record Parsed;
        std::optional<std::string> Error;
    };

    template <class T>
    static Record ReadRecord(const JsonValue& document) {
        std::shared_ptr<T> record;
        ReadValue(ValueOf(record), document);
        return record;
    }

    static ParseResult Parse(const std::string& document, Reader read);
    static Record TakeRecord(const ParseResult& result);

    bool Register(const ValueType& type, Reader read, const Callback<const Record&>& listener);
    Task<> ParseAndApply(std::string document, Task<> previous);

    std::optional<std::string> jsonData;
    /// In the order of first registration. Listeners may add to it, so entries must not move.
    std::deque<Registration> registrations;
    Task<> lastTask = CompletedTask();
};

} // namespace Quenlo::Orvane
