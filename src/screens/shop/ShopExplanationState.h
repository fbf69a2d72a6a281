#pragma once

#include "screen_base/BaseStateViews.h"
#include "screen_base/StateController.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Vantrel {

class HyperlinkTextEventDispatcher;

struct ShopExplanationStateArgs {
    std::string TitleKey;
    std::string ContentKey;
    /// They fill the content's placeholders.
    std::vector<std::string> Arguments;
};

/// A title and a text that may hold links. Its OK button and its background close it too.
class ShopExplanationStateUiView final : public PopupStateUiView {
    QN_TYPE(ShopExplanationStateUiView, PopupStateUiView);

    Ref<HyperlinkTextEventDispatcher> Links;

    void SetTexts(const ShopExplanationStateArgs& texts);

    static void Describe(FieldTable<ShopExplanationStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> okButton;
    Ref<ButtonComponent> backgroundButton;
    Ref<BaseLocalizer> titleLocalizer;
    Ref<BaseLocalizer> contentLocalizer;
};

/// Explains a section of the shop.
class ShopExplanationStateController final : public StateController<ShopExplanationStateUiView> {
public:
    ShopExplanationStateController(Context& context, ShopExplanationStateArgs args)
        : StateController(context, "ShopExplanationState", ScreenType::Transparent), args(std::move(args)) {}

private:
    void OnBringToFront() override;
    void OnSendToBack() override;

    ShopExplanationStateArgs args;
};

} // namespace Quenlo::Vantrel
