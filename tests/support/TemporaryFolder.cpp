/*
 * Creates a uniquely named folder under the system's temporary directory and deletes it again on
 * destruction.
 */
#include "support/TemporaryFolder.h"

#include "core/errors/Exceptions.h"

#include <cstdlib>

namespace Quenlo {

TemporaryFolder::TemporaryFolder() {
    std::string name = std::filesystem::temp_directory_path() / "kestrel-quest-XXXXXX";
    // mkdtemp writes the final name over the six X's in place.
    if (mkdtemp(name.data()) == nullptr)
        throw IOException("Cannot create " + name);
    path = name;
}

TemporaryFolder::~TemporaryFolder() {
    // Taking an error code keeps a failed deletion from throwing out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

} // namespace Quenlo
