#include "core/object/FrameEnd.h"

#include <vector>

namespace Quenlo {
namespace {

std::vector<std::shared_ptr<const void>> kept;

} // namespace

void ReleaseAtFrameEnd(std::shared_ptr<const void> object) {
    if (object)
        kept.push_back(std::move(object));
}

void FlushFrameEndReleases() {
    // The list may grow while an entry dies, so each entry leaves it first.
    for (size_t index = 0; index < kept.size(); ++index) {
        const std::shared_ptr<const void> dying = std::move(kept[index]);
    }
    kept.clear();
}

} // namespace Quenlo
