/*
 * Builds screens behind their common interface, so callers need not know the classes or their
 * headers.
 */
#include "screens/ScreenFactories.h"

#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "screen_base/Context.h"
#include "screens/hub/MainStateController.h"
#include "screens/intro_video/GameIntroVideoState.h"
#include "screens/loot_boxes/LootBoxesStateController.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

std::shared_ptr<IStateBase> MakeHubState(Context& context, TransitionInScenario scenario) {
    return std::make_shared<MainStateController>(context, MainStateArgs{scenario});
}

std::shared_ptr<IStateBase> MakeLootBoxesState(Context& context) {
    return std::make_shared<LootBoxesStateController>(context);
}

std::shared_ptr<IStateBase> MakeFirstState(Context& context) {
    // Tested first, so a waiting dialog comes before both the film and the hub. It is handed a hub
    // that is already made.
    if (OrvaneContext::Get().IsPreferenceCollectionReady())
        return std::make_shared<ComplianceStateController>(context, ComplianceStateArgs{MakeHubState(context)});
    // Until this step is done, each start that gets this far leads to the film again, even if the
    // player has seen it.
    if (context.GetUserContext().GetTutorialController().IsStepDone(TutorialStep::RunnerFinished))
        return MakeHubState(context);
    return std::make_shared<GameIntroVideoStateController>(context);
}

} // namespace Quenlo::Vantrel
