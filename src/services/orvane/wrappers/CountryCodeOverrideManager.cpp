/*
 * Decides which country code applies, from an override kept natively and a code taken from the
 * backend configuration. A read asks the native side each time and falls back on the backend's
 * code when the override is blank. Each applied configuration replaces that code, also with
 * nothing when its `Ud` is missing.
 */
#include "services/orvane/wrappers/CountryCodeOverrideManager.h"

#include "core/text/Strings.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/pendra/AppPlugin.h"

namespace Quenlo::Orvane {

CountryCodeOverrideManager::CountryCodeOverrideManager(BackendConfigurationManager& backendConfigurationManager) {
    backendConfigurationManager.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        {this, &CountryCodeOverrideManager::ApplyConfiguration});
}

std::optional<std::string> CountryCodeOverrideManager::GetCountryCode() {
    overriddenCountryCode = Pendra::CountryCodeOverridePlugin::GetOverriddenCountryCode();
    return IsBlank(*overriddenCountryCode) ? backendCountryCode : overriddenCountryCode;
}

void CountryCodeOverrideManager::SetCountryCode(const std::string& countryCode) {
    // Until the first read or write the remembered override is absent and equals no string, so a
    // first call does reach the native side.
    if (countryCode == overriddenCountryCode)
        return;
    Pendra::CountryCodeOverridePlugin::SetOverriddenCountryCode(countryCode);
    overriddenCountryCode = countryCode;
}

void CountryCodeOverrideManager::ApplyConfiguration(const std::shared_ptr<CommonBackendConfiguration>& configuration) {
    backendCountryCode = configuration->Ud ? configuration->Ud->CountryCode : std::nullopt;
}

} // namespace Quenlo::Orvane
