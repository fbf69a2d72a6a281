/*
 * Keeps encoded documents as files named after the SHA-1 of their bytes. Equal documents therefore
 * share one file, and a name that already exists needs no second write.
 */
#include "cook/pipeline/DocumentStore.h"

#include "cook/pipeline/Fingerprint.h"
#include "core/bytes/Files.h"

namespace Quenlo::Cook {

std::string DocumentStore::Put(const JsonValue& document) const {
    const std::vector<std::byte> encoded = document.Encode();
    std::string fingerprint = FingerprintOf(encoded);
    if (!exists(folder / fingerprint))
        WriteFileAtomically(folder / fingerprint, encoded, Durability::Cached);
    return fingerprint;
}

std::vector<std::byte> DocumentStore::GetEncoded(const std::string& fingerprint) const {
    return ReadFile(folder / fingerprint);
}

// With the error code, a folder that does not exist yet yields an empty loop instead of an
// exception.
void DocumentStore::RemoveAllBut(const std::set<std::string>& fingerprints) const {
    std::error_code noFolderYet;
    for (const std::filesystem::path& file : std::filesystem::directory_iterator(folder, noFolderYet))
        if (!fingerprints.contains(file.filename()))
            std::filesystem::remove(file);
}

} // namespace Quenlo::Cook
