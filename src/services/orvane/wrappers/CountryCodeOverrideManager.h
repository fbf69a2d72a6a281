#pragma once

#include "core/object/Trackable.h"

#include <memory>
#include <optional>
#include <string>

namespace Quenlo::Orvane {

class BackendConfigurationManager;
struct CommonBackendConfiguration;

/// The player's country: the one they chose, else the one the backend reports.
class CountryCodeOverrideManager : public Trackable {
public:
    explicit CountryCodeOverrideManager(BackendConfigurationManager& backendConfigurationManager);

    /// Absent when neither is known. Each read asks the native side.
    std::optional<std::string> GetCountryCode();
    /// Stores the player's choice natively, unless it is known to be there already.
    void SetCountryCode(const std::string& countryCode);

private:
    void ApplyConfiguration(const std::shared_ptr<CommonBackendConfiguration>& configuration);

    /// As last read or written.
    std::optional<std::string> overriddenCountryCode;
    std::optional<std::string> backendCountryCode;
};

} // namespace Quenlo::Orvane
