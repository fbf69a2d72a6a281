/*
 * Pays out the gold that the runner model has gathered, as GoldBars currency on the user context,
 * with the run's duration and number as the cause. The constructor also hooks PayOut to the
 * application's quitting, so a flag on the shared model keeps a second call from paying again.
 */
#include "runner/world/RunPayout.h"

#include "analytics/GcEvents.h"
#include "engine/application/Application.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "services/orvane/analytics/IGcTemplate.h"

namespace Quenlo::Vantrel::Runner {

RunPayout::RunPayout(Ref<RunnerObjectsController> objectsController, Ref<AnalyticsHelper> analyticsHelper)
    : objectsController(std::move(objectsController)), analyticsHelper(std::move(analyticsHelper)) {
    Engine::Application::CallWhenQuitting({this, &RunPayout::PayOut});
}

void RunPayout::PayOut() const {
    CharacterRunnerModel& model = *objectsController->RunnerModel;
    // The exchange comes first, so even a call with 0 bars sets the flag and ends the matter for
    // this model.
    if (std::exchange(model.IsGoldPaidOut, true) || model.GoldBars <= 0)
        return;
    UserContext& player = objectsController->GetContext().GetUserContext();
    const GcRunGoldBars cause{analyticsHelper->GetRunDuration(),
                              GcEarnRunGoldBarsData{GoldRunTypeEnum::Basic, player.GetUser().NumberOfRuns}};
    player.GotCurrency(CurrencyType::GoldBars, model.GoldBars, cause);
}

} // namespace Quenlo::Vantrel::Runner
