/*
 * Works out each answer anew from the current store entry, the tutorial, the skins and the consent
 * state. Nothing is cached, so the answers may change between calls, and the context passed in
 * must outlive this object.
 */
#include "wiring/AdConditions.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/logic/IContext.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/SkinManager.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

bool AdConditions::HasBanners() const {
    return Ref<StoreConfigCatalogEntry>(context.GetCatalogs().StoreConfigCatalog->CurrentStoreConfig)->HasBanners;
}

bool AdConditions::HasInterstitials() const {
    return Ref<StoreConfigCatalogEntry>(context.GetCatalogs().StoreConfigCatalog->CurrentStoreConfig)->HasInterstitials;
}

bool AdConditions::IsPreferenceCollectionReady() const {
    // This one comes from the process-wide OrvaneContext, not from the context member.
    return OrvaneContext::Get().IsPreferenceCollectionReady();
}

bool AdConditions::IsTimeMachineUpgraded() const {
    return context.GetUserContext().GetTutorialController().IsStepDone(TutorialStep::TimeMachineUpgraded);
}

// Both must hold: a presentable skin does not count while another tutorial step is next.
bool AdConditions::IsTutorialSkinWaitingToBeEquipped() const {
    const UserContext& user = context.GetUserContext();
    return user.GetSkinManager().IsTutorialSkinPresentable() &&
           user.GetTutorialController().GetNextTutorialStep() == TutorialStep::TutorialSkinEquipped;
}

} // namespace Quenlo::Vantrel
