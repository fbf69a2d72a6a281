#pragma once

#include "engine/scene/Component.h"
#include "screens/hub/PortalConfig.h"

#include <deque>
#include <span>
#include <vector>

namespace Quenlo {
class AssetLoader;
}

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {

/// The wheel of era gems round the hub's portal. It has five places for three eras, so that whichever way it turns
/// the right gem comes up. A portal index is a position in the order in which the player meets the eras.
class EraWorldSelectorComponent final : public Engine::Component {
    QN_TYPE(EraWorldSelectorComponent, Component);

    struct Neighbours {
        bool IsPreviousUnlocked = false;
        bool IsNextUnlocked = false;
    };

    /// Puts the wheel at rest with that era in front, or with the first if it is not in the order.
    Neighbours SetCurrentEra(int eraLevel, std::span<const int> erasUnlocked, std::span<const int> eraLevelsOrder);
    /// Queues one step. It refuses, with false, after three steps since the wheel was last at rest.
    bool RotateToCurrentEra(bool right, int portalIndex);
    /// Of the era that will be in front once the wheel rests.
    Neighbours GetSelection() const;
    /// Dresses the portal and the go sequence for the era that is being started.
    void SetGoSequenceEraBinding(int eraLevel);

    static void Describe(FieldTable<EraWorldSelectorComponent>& table);

private:
    struct Portal {
        int EraLevel = 0;
        bool IsUnlocked = false;
        PortalConfig::PortalConfigData Config;
    };

    struct Gem {
        int EraLevel = 0;
        Ref<Engine::SceneObject> Object;
        bool IsPlaced = false;
    };

    struct Step {
        /// Places turned since the wheel was built, leftwards.
        int Turns = 0;
        int PortalIndex = 0;
    };

    void Update() override;
    void WhenDestroyed() override;

    int FindPortal(int eraLevel) const;
    void LoadGems();
    void PutAtRest(int portalIndex);
    void SetAngle(float degrees);
    void ClearWheel();
    void Relabel(const Step& step);
    void PlaceGem(int portalIndex, int place);

    Ref<Engine::Director> goSequenceDirector;
    Ref<Engine::SceneObject> portalFXParent;
    Ref<Engine::SceneObject> rotationRoot;
    /// The places, clockwise from the one that is in front at rest.
    std::vector<Ref<Engine::SceneObject>> gems;
    std::shared_ptr<PortalConfig> portalConfig;
    /// Degrees a second, for a single step.
    float angularRotationSpeed = 10;

    std::vector<Portal> availablePortals;
    std::shared_ptr<AssetLoader> gemLoader;
    /// Every gem that was ever made; those that are not placed are used again.
    std::vector<Gem> gemPool;
    std::deque<Step> steps;
    Step lastStep;
    /// The steps asked for since the wheel was last at rest.
    int rotatingCount = 0;
    float angle = 0;
};

} // namespace Quenlo::Vantrel
