/*
 * Shows a level's reward on the machine's screen as a picture or a film, and tells which reward a
 * view config stands for. SetTexture takes effect at once, while SetVideoSource only starts
 * preparing the film and PlayVideo finishes the switch when it is ready. Both setters stop the
 * film player first and set the picture's renderer for their own case, so either can follow the
 * other.
 */
#include "screens/time_machine/TimeMachineScreenComponent.h"

#include "engine/application/Application.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/video/VideoPlayer.h"
#include "toolkit/widgets/VideoPlayerComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void TimeMachineRewardViewConfig::Describe(FieldTable<TimeMachineRewardViewConfig>& table) {
    using Config = TimeMachineRewardViewConfig;
    table.Field("videoPath", &Config::VideoPath);
    table.Field("rewardTexture", &Config::RewardTexture);
    table.Field("type", &Config::type);
    table.Field("eraLevel", &Config::eraLevel);
    table.Field("currencyType", &Config::currencyType);
}

bool TimeMachineRewardViewConfig::Depicts(const TimeMachineLevelReward& reward) const {
    const bool isBox = type == TimeMachineLevelReward::RewardType::TimeMachineLootBox;
    // Boxes are told apart by their currency and the other rewards by their era level. The field
    // that does not apply is ignored.
    return reward.Type == type && (isBox ? reward.CurrencyType == currencyType : reward.GetEraLevel() == eraLevel);
}

void TimeMachineScreenComponent::Describe(FieldTable<TimeMachineScreenComponent>& table) {
    using Screen = TimeMachineScreenComponent;
    table.Field("textureMeshRenderer", &Screen::textureMeshRenderer).Required();
    table.Field("videoPlayerComponent", &Screen::videoPlayerComponent).Required();
    table.Field("videoPlayer", &Screen::videoPlayer).Required();
    table.Field("videoRewardMaterial", &Screen::videoRewardMaterial).Required();
    table.Field("textureRewardMaterial", &Screen::textureRewardMaterial).Required();
    table.Field("screenRenderer", &Screen::screenRenderer).Required();
    table.Field("hiddenOnVideoRewardObjects", &Screen::hiddenOnVideoRewardObjects).Required();
}

void TimeMachineScreenComponent::SetTexture(const std::shared_ptr<Texture>& texture) {
    videoPlayerComponent->Stop();
    // PlayVideo puts the film's material here, so a picture that follows a film has to put its own
    // back.
    screenRenderer->SetSharedMaterial(textureRewardMaterial);
    hiddenOnVideoRewardObjects->SetActive(true);
    textureMeshRenderer->GetOwnMaterial()->SetTexture(Material::MainTexture, texture);
    textureMeshRenderer->SetEnabled(texture != nullptr);
}

void TimeMachineScreenComponent::SetVideoSource(const std::string& path) {
    textureMeshRenderer->SetEnabled(false);
    hiddenOnVideoRewardObjects->SetActive(false);
    videoPlayerComponent->Stop();
    // The film's material is not set here but in PlayVideo, once Prepare calls back.
    videoPlayerComponent->Prepare(Application::GetSettings().StreamingAssetsPath / path,
                                  {this, &TimeMachineScreenComponent::PlayVideo});
}

void TimeMachineScreenComponent::PlayVideo() {
    screenRenderer->SetSharedMaterial(videoRewardMaterial);
    // Comes after the material swap, so that the texture lands on the film's material and not on
    // the picture's.
    screenRenderer->GetOwnMaterial()->SetTexture(Material::MainTexture, videoPlayer->TargetTexture);
    videoPlayerComponent->Play(nullptr);
}

} // namespace Quenlo::Vantrel
