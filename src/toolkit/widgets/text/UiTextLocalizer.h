#pragma once

#include "shell/localization/BaseLocalizer.h"

namespace Quenlo::Engine {
class RichText;
}

namespace Quenlo::Vantrel {

/// Translates a text on a canvas or in the world: by default the one on its own object.
class UiTextLocalizer final : public BaseLocalizer {
    QN_TYPE(UiTextLocalizer, BaseLocalizer);

    static void Describe(FieldTable<UiTextLocalizer>& table);

protected:
    std::string GetTextContent() const override;
    void SetTextContent(const std::string& text) override;

private:
    Engine::RichText& GetTextComponent() const;

    Ref<Engine::RichText> textComponent;
};

} // namespace Quenlo::Vantrel
