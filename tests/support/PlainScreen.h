/*
 * Gives tests of the screen stack a screen that has an id and a type but no views, and whose
 * life-cycle steps do nothing, so only the stack's own behaviour shows.
 */
#pragma once

#include "shell/screen_stack/IStateBase.h"

namespace Quenlo {

/// A screen that is nothing but its id, and is loaded at once.
class PlainScreen : public IStateBase {
public:
    explicit PlainScreen(std::string id, ScreenType type = ScreenType::Opaque) : IStateBase(std::move(id), type) {}

    Ref<StateUiView> GetBaseUiView() const override { return nullptr; }
    Ref<StateWorldView> GetBaseWorldView() const override { return nullptr; }

private:
    // Returns a task that is already complete, so whoever awaits it carries on at once.
    Task<> LoadAsync() override { return CompletedTask(); }
    void Unload() override {}
    void InstantiateViews() override {}
    void DestroyViews() override {}
    void OnCreate() override {}
    void OnDestroy() override {}
    void OnBringToFront() override {}
    void OnSendToBack() override {}
    void OnTransitionOutStarted() override {}
    void OnTransitionInCompleted() override {}
};

} // namespace Quenlo
