#pragma once

#include "engine/assets/Asset.h"

namespace Quenlo::Orvane {

/// The content-delivery items that ship with the game, used whenever the backend has no better ones.
class CdnConfigurations : public Engine::Asset {
    QN_TYPE(CdnConfigurations, Engine::Asset);

    struct Configuration {
        /// The item's document, as JSON text.
        std::string ConfigurationJson;
        /// A member of the game's enumeration of items.
        std::string Name;

        static void Describe(FieldTable<Configuration>& table);
    };

    std::vector<Configuration> Configurations;

    static void Describe(FieldTable<CdnConfigurations>& table);
};

} // namespace Quenlo::Orvane
