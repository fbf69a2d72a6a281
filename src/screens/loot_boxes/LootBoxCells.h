#pragma once

#include "core/events/Delegate.h"
#include "core/time/DateTime.h"
#include "services/orvane/ads/video/VideoAdStatus.h"
#include "toolkit/widgets/ScrollerCellData.h"

#include <vector>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

enum class LootBoxCellType { Runner, NoRunner, Tutorial, Epic, Premium };

/// A row of the loot-box list.
struct LootBoxCellData : ScrollerCellData {
    Callback<bool> OnOfferShow;
    Callback<bool> OnOfferClick;

    virtual LootBoxCellType GetType() const = 0;
};

/// Running boxes that wait for a key or a video.
struct RunnerLootBoxCellData final : LootBoxCellData {
    int64_t Boxes = 0;
    int64_t Keys = 0;
    Orvane::VideoAdAvailabilityStatus VideoAdAvailability = Orvane::VideoAdAvailabilityStatus::Unavailable;
    /// The key counter, from which a spent key flies.
    Ref<Engine::SceneObject> KeyCurrencyHolder;
    DateTime FreeKeyTime;

    LootBoxCellType GetType() const override { return LootBoxCellType::Runner; }
};

/// The way to the next running box, while the player has none.
struct NoLootBoxCellData final : LootBoxCellData {
    int64_t Coins = 0;
    int64_t RunnerLootBoxesReceived = 0;
    std::vector<int64_t> RunnerLootBoxEconomyValues;

    LootBoxCellType GetType() const override { return LootBoxCellType::NoRunner; }
};

struct TutorialLootBoxCellData final : LootBoxCellData {
    int64_t Boxes = 0;
    int64_t Keys = 0;
    /// Told where the tutorial's hand should point.
    Callback<const Ref<Engine::SceneObject>&> HandAction;
    Ref<Engine::SceneObject> KeyCurrencyHolder;

    LootBoxCellType GetType() const override { return LootBoxCellType::Tutorial; }
};

struct EpicLootBoxCellData final : LootBoxCellData {
    int Price = 0;

    LootBoxCellType GetType() const override { return LootBoxCellType::Epic; }
};

struct PremiumLootBoxCellData final : LootBoxCellData {
    int Price = 0;

    LootBoxCellType GetType() const override { return LootBoxCellType::Premium; }
};

} // namespace Quenlo::Vantrel
