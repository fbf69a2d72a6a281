#pragma once

#include "core/events/Delegate.h"
#include "services/orvane/news/ManualNewsInteraction.h"

namespace Quenlo::Pendra {
class INewsPlugin;
}

namespace Quenlo::Orvane {

/// One kind of the promotional pages that the native side shows over the game.
class NewsManager : public Trackable {
public:
    /// Runs when a page of this kind has closed.
    Callback<> OnNewsClosedAction;

    bool IsNewsReady() const { return isNewsReady; }
    virtual void OpenNews() = 0;

protected:
    NewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin, bool isManual);

    void SetNewsReady(bool isReady) { isNewsReady = isReady; }

    Ref<Pendra::INewsPlugin> plugin;

private:
    bool isNewsReady = false;
};

/// News that the game opens by itself, once for each time that it is reported ready.
class AutoNewsManager final : public NewsManager {
public:
    explicit AutoNewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin);

    void OpenNews() override;
};

/// News that the player opens with a button, whose picture comes from the native side.
class ManualNewsManager final : public NewsManager {
public:
    explicit ManualNewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin);

    void OpenNews() override;
    const ManualNewsInteraction& GetManualNewsInteraction() const { return interaction; }

private:
    void UpdateButton(const std::string& json);

    ManualNewsInteraction interaction;
};

} // namespace Quenlo::Orvane
