#pragma once

#include "core/json/JsonValue.h"

#include <filesystem>
#include <set>

namespace Quenlo::Cook {

/// The encoded document of every asset, each in a file named after its fingerprint, from which bundles are put
/// together without running or decoding anything. Safe on any thread.
class DocumentStore {
public:
    explicit DocumentStore(std::filesystem::path folder) : folder(std::move(folder)) {}

    /// Returns the fingerprint.
    std::string Put(const JsonValue& document) const;
    std::vector<std::byte> GetEncoded(const std::string& fingerprint) const;
    void RemoveAllBut(const std::set<std::string>& fingerprints) const;

private:
    std::filesystem::path folder;
};

} // namespace Quenlo::Cook
