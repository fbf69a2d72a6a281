#pragma once

#include "model/config/VideoAdPlacementId.h"
#include "services/orvane/ads/video/VideoAdManager.h"

#include <span>

namespace Quenlo::Vantrel {

struct GameBackendConfiguration;

/// The game's rewarded-video placements. The backend may replace a placement's limits; one that a later document
/// leaves out keeps those it has.
class GameVideoAdManager : public Trackable {
public:
    using Position = Orvane::VideoAdPlacementPosition<VideoAdPlacementId>;

    static std::span<const Position> GetVideoAdPlacementPositions();

    GameVideoAdManager(Orvane::BackendConfigurationManager& backendConfigurationManager,
                       Orvane::VideoAdManager<VideoAdPlacementId>& videoAdManager);

private:
    void OnGridLoaded(const std::shared_ptr<GameBackendConfiguration>& backendConfiguration);
    void TryUpdateVideoAdPlacementConfig(VideoAdPlacementId placementId,
                                         const std::optional<Orvane::BaseVideoPlacementConfig>& config);

    Ref<Orvane::VideoAdManager<VideoAdPlacementId>> videoAdManager;
};

} // namespace Quenlo::Vantrel
