#pragma once

#include "core/object/Ref.h"

namespace Quenlo::Vantrel {

class Context;
class GameOverStateUiView;

/// The lesson after the first run: the only way on is the button that leads to the box just won.
class GameOverTutorialController final : public Trackable {
public:
    GameOverTutorialController(Context& context, Ref<GameOverStateUiView> uiView);

    /// Play and Exit.
    void SetTutorialButtonsVisible(bool visible);
    /// For when the box has been awarded.
    void PlayLootBoxClickAnimation();
    void OnLootBoxButtonClicked();

private:
    Context& context;
    Ref<GameOverStateUiView> uiView;
    bool isLootBoxHintShown = false;
};

} // namespace Quenlo::Vantrel
