#pragma once

#include "core/tasks/Task.h"
#include "host/HostContext.h"

namespace Quenlo::Host {

/// Holds the last configuration document, and fetches a fresh one at each launch. When that fails, the last stays.
class ConfigurationService final : public Service {
public:
    /// Among the streaming assets.
    static constexpr std::string_view BundledFile = "Configuration.json";

    explicit ConfigurationService(HostContext& context);

    /// Holds this document, unchecked, in place of any that would be fetched.
    void Replace(const std::string& document);
    /// A document that crashes the start could never be replaced by a fresh one. So after a crash before the game is
    /// ready, the next launch goes back to the bundled document.
    void NoteCrash() const;
    void Refresh() override;

private:
    void Fetch();
    Task<> Download(std::string url);
    void Accept(const std::string& document);
    void Announce(const std::string& document);

    std::optional<std::string> replacement;
    bool isFetchDue = true;
};

} // namespace Quenlo::Host
