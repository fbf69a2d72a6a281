#pragma once

#include "core/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {
class UiText;
}

namespace Quenlo::Vantrel {

/// Reports taps on the links in a text.
class HyperlinkTextEventDispatcher final : public Engine::Component, public Engine::IClickHandler {
    QN_TYPE(HyperlinkTextEventDispatcher, Component);

    /// With the link's id, which is never empty.
    Event<const std::string&> OnLinkClicked;

    void WhenClicked(const Engine::PointerEvent& pointer) override;

    static void Describe(FieldTable<HyperlinkTextEventDispatcher>& table);

private:
    Ref<Engine::UiText> uiText;
};

} // namespace Quenlo::Vantrel
