#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// A counter of one currency, in a run or on any other screen. Setting it allocates nothing.
class HudCurrency final : public Engine::Component {
    QN_TYPE(HudCurrency, Component);

    Ref<Engine::UiText> CurrencyText;

    void SetCurrency(int64_t amount);
    /// Plays the counter's flourish, if it has one.
    void OnCurrencyPickup();
    /// The target for what flies into the counter.
    Engine::SceneObject& GetCurrencyTextTransform() const;

    static void Describe(FieldTable<HudCurrency>& table);

private:
    Ref<Engine::Director> addCurrencyVFXTimeline;
};

} // namespace Quenlo::Vantrel
