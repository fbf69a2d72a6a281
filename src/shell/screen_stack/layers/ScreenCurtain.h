#pragma once

#include "core/containers/OrderedMap.h"
#include "shell/screen_stack/layers/ScreenLayers.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Engine {
class Director;
class UiRawImage;
} // namespace Quenlo::Engine

namespace Quenlo {

/// Eases the cut between two screens that have nothing in common. The last picture of the one stays until the other is
/// ready to be seen; then a timeline draws the curtain over the picture and off the new screen.
class ScreenCurtain final : public ScreenLayer {
    QN_TYPE(ScreenCurtain, ScreenLayer);

    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;

    static void Describe(FieldTable<ScreenCurtain>& table);

private:
    void Initialize() override;
    void LateUpdate() override;

    bool IsSeamless(const IStateBase& from, const IStateBase& to) const;
    void HoldLastPicture();
    void Hide();

    /// Shown until there is a screen, and gone then.
    Ref<Engine::SceneObject> splash;
    Ref<Engine::SceneObject> stage;
    Ref<Engine::UiRawImage> lastPicture;
    Ref<Engine::Director> change;
    /// By the id of the screen that leaves, those that follow without a curtain.
    OrderedMap<std::string, std::vector<std::string>> seamless;

    /// Below the pop-ups. It stays in memory for the frame in which it leaves.
    Ref<IStateBase> shown;
    /// Set while a picture is held.
    std::optional<int64_t> frameHeld;
};

} // namespace Quenlo
