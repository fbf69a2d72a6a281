#pragma once

#include "host/HostContext.h"

namespace Quenlo::Host {

/// Analytics events and crash reports, which stay in the data folder.
class ReportService final : public Service {
public:
    /// A full events file becomes the older of two, so together they never pass twice this size.
    static constexpr size_t MaxEventFileBytes = 1 << 20;

    explicit ReportService(HostContext& context);

    Event<> OnCrashed;

private:
    void AppendEvent(const std::string& event) const;
    [[noreturn]] void Crash(const std::string& message, const std::vector<std::string>& stackLines) const;
};

} // namespace Quenlo::Host
