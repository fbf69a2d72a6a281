/*
 * Keeps the enabled instances in one process-wide list, so that IsShown holds until the last of
 * several overlapping scenes is disabled.
 */
#include "engine/render/CrowdedScene.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/ActiveList.h"

namespace Quenlo::Engine {

bool CrowdedScene::IsShown() {
    return ProcessWide<ActiveList<CrowdedScene>>().GetCount() > 0;
}

void CrowdedScene::WhenEnabled() {
    ProcessWide<ActiveList<CrowdedScene>>().Add(*this);
}

void CrowdedScene::WhenDisabled() {
    ProcessWide<ActiveList<CrowdedScene>>().Remove(*this);
}

} // namespace Quenlo::Engine
