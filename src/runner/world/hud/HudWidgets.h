#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// The run's score. Setting it allocates nothing.
class HudScore final : public Engine::Component {
    QN_TYPE(HudScore, Component);

    void SetScore(int score);

    static void Describe(FieldTable<HudScore>& table);

private:
    Ref<Engine::UiText> scoreText;
};

/// Shows the gold just picked up. Pickups in quick succession add up in one notification, which pops only once: for
/// the later ones its timeline is replayed without the group "POP".
class CollectedCurrencyNotification final : public Engine::Component {
    QN_TYPE(CollectedCurrencyNotification, Component);

    void ShowAchievedCurrencyText(int amount);

    static void Describe(FieldTable<CollectedCurrencyNotification>& table);

private:
    void Update() override;

    float notificationShowTime = 1;
    Ref<Engine::UiText> currencyText;
    Ref<Engine::Director> timeline;

    int achievedCurrency = 0;
    /// The seconds left to show.
    float time = 0;
    bool active = false;
};

/// The banner for a beaten record.
class NewHighScore final : public Engine::Component {
    QN_TYPE(NewHighScore, Component);

    bool HighScoreAchievedShown = false;

    void ShowHighScoreAchieved();

    static void Describe(FieldTable<NewHighScore>& table);

private:
    Ref<Engine::Director> timeline;
};

} // namespace Quenlo::Vantrel::Runner
