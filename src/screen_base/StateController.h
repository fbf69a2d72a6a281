#pragma once

#include "screen_base/StateLoader.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "shell/screen_stack/IStateBase.h"

#include <memory>
#include <vector>

namespace Quenlo::Vantrel {

class Context;

/// All of `StateController` that does not depend on the types of its views.
class StateControllerBase : public IStateBase {
public:
    bool IsStateTransitionAvailable() const;
    /// While any transition is pending these two do nothing; the first then returns false.
    bool PresentState(const std::shared_ptr<IStateBase>& state);
    void PushState(const std::shared_ptr<IStateBase>& state);

protected:
    /// Takes the catalog entry with that id; without one the screen fails to load.
    StateControllerBase(Context& context, const std::string& id, ScreenType screenType = ScreenType::Opaque);
    /// For the screen that comes before there is a context.
    explicit StateControllerBase(const std::shared_ptr<const ScreenStateCatalogEntry>& entry);

    /// Whether it is the top screen, and touches are not locked.
    bool TakesInput() const;
    Context& GetContext() const;
    void SetContext(Context& value);
    /// Whatever these loaders load is unloaded with the screen.
    std::shared_ptr<AssetLoader> NewLoader() { return assetFactory.NewLoader(); }

    /// The catalog entry's assets of that type, in order. Throws when there is none.
    template <class T>
    std::vector<std::shared_ptr<T>> GetStateAssets() const {
        std::vector<std::shared_ptr<T>> found;
        for (const std::shared_ptr<Object>& asset : loadResult.Assets)
            if (std::shared_ptr<T> typed = std::dynamic_pointer_cast<T>(asset))
                found.push_back(std::move(typed));
        if (found.empty())
            ThrowNoAsset(typeid(T));
        return found;
    }

    template <class T>
    std::shared_ptr<T> GetStateAsset() const {
        return GetStateAssets<T>().front();
    }

    /// Runs the action once this screen is on top with no transition pending: at once, if it is. The action is dropped
    /// if the screen leaves the stack first. For what the native side reports, which may come at any moment.
    void WhenSettledOnTop(const Callback<>& action);
    void PopWhenSettled();

    /// Makes the screen's own handler of the back key run after all that were added to the view since.
    void ReAttachBackButton();

    // A screen that overrides one of these calls it too.
    Task<> LoadAsync() override;
    void Unload() override;
    void InstantiateViews() override;
    void DestroyViews() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnTransitionOutStarted() override;
    void OnTransitionInCompleted() override;

    /// Comes only to the top screen, and only while touches are not locked.
    virtual void OnBackButtonPressed() { PopState(); }
    /// A new configuration is in force, so whatever the screen offers must be drawn anew: the player pays and gets what
    /// is on show. Comes only to the top screen, with no transition pending; any other is brought to front first.
    /// Says whether there was anything to draw: then a finger that is down has seen the old offer, and takes nothing.
    virtual bool RedrawOffers() { return false; }
    /// The banner that stands in for an advert while the device is offline leads to the loot boxes.
    virtual void OnBannerAdClick(const std::string& data);

private:
    /// Throws when a view is of the wrong type.
    virtual void SetViews(const Ref<BaseStateUiView>& ui, const Ref<BaseStateWorldView>& world) = 0;

    void HandleBackButtonPress();
    void HandleRefreshedConfiguration();
    void OnBannerHeightChanged(int pixels);
    void OnDisplayObstructionsInfoChanged(const Orvane::DisplayObstructionsInfo& info);
    void UnloadWorldScene();
    [[noreturn]] void ThrowNoAsset(const std::type_info& type) const;

    Ref<Context> context;
    std::shared_ptr<const ScreenStateCatalogEntry> catalogEntry;
    AssetLoaderFactory assetFactory;
    ScreenMachineStateLoadOperationResult loadResult;
    Ref<BaseStateUiView> uiView;
    Ref<BaseStateWorldView> worldView;
    bool isUnloaded = false;
};

/// The base of every screen of the game: it loads what the screen's catalog entry lists, makes the two views, and
/// sees to the back key, the banner, the safe area and the screen analytics. A screen takes its arguments, if it has
/// any, in its own constructor.
template <class TUiView, class TWorldView = BaseStateWorldView>
class StateController : public StateControllerBase {
public:
    /// Set from just before `OnCreate`. Every screen has a UI view; the world view may be absent.
    Ref<TUiView> UiView;
    Ref<TWorldView> WorldView;

    Ref<StateUiView> GetBaseUiView() const override { return UiView; }
    Ref<StateWorldView> GetBaseWorldView() const override { return WorldView; }

protected:
    using StateControllerBase::StateControllerBase;

private:
    void SetViews(const Ref<BaseStateUiView>& ui, const Ref<BaseStateWorldView>& world) final {
        UiView = ui ? ui.Cast<TUiView>() : nullptr;
        WorldView = world ? world.Cast<TWorldView>() : nullptr;
    }
};

} // namespace Quenlo::Vantrel
