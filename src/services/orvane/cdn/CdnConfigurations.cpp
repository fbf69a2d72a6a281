/*
 * Describes the asset of shipped items, whose fields go by their names alone; each item must give
 * both its JSON text and its name.
 */
#include "services/orvane/cdn/CdnConfigurations.h"

namespace Quenlo::Orvane {

void CdnConfigurations::Configuration::Describe(FieldTable<Configuration>& table) {
    table.Field("ConfigurationJson", &Configuration::ConfigurationJson).Required();
    table.Field("Name", &Configuration::Name).Required();
}

void CdnConfigurations::Describe(FieldTable<CdnConfigurations>& table) {
    table.Field("Configurations", &CdnConfigurations::Configurations);
}

} // namespace Quenlo::Orvane
