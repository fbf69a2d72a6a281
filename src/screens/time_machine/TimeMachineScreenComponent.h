#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "model/config/RewardConfigs.h"

namespace Quenlo::Engine {
class Material;
class MeshRenderer;
class Texture;
class VideoPlayer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class VideoPlayerComponent;

/// How one kind of level reward looks on the machine's screen: a film if it has one, or else a picture.
class TimeMachineRewardViewConfig final : public Engine::Asset {
    QN_TYPE(TimeMachineRewardViewConfig, Engine::Asset);

    /// Among the streaming assets.
    std::string VideoPath;
    std::shared_ptr<Engine::Texture> RewardTexture;

    bool Depicts(const TimeMachineLevelReward& reward) const;

    static void Describe(FieldTable<TimeMachineRewardViewConfig>& table);

private:
    TimeMachineLevelReward::RewardType type{};
    int eraLevel = 0;
    CurrencyType currencyType{};
};

/// The round screen of the time machine. Whichever of a picture and a film was asked for last is what it shows.
class TimeMachineScreenComponent final : public Engine::Component {
    QN_TYPE(TimeMachineScreenComponent, Component);

    /// Null leaves the screen empty.
    void SetTexture(const std::shared_ptr<Engine::Texture>& texture);
    void SetVideoSource(const std::string& path);

    static void Describe(FieldTable<TimeMachineScreenComponent>& table);

private:
    void PlayVideo();

    Ref<Engine::MeshRenderer> textureMeshRenderer;
    Ref<VideoPlayerComponent> videoPlayerComponent;
    Ref<Engine::VideoPlayer> videoPlayer;
    std::shared_ptr<Engine::Material> videoRewardMaterial;
    std::shared_ptr<Engine::Material> textureRewardMaterial;
    Ref<Engine::MeshRenderer> screenRenderer;
    Ref<Engine::SceneObject> hiddenOnVideoRewardObjects;
};

} // namespace Quenlo::Vantrel
