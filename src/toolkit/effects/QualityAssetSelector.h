#pragma once

#include "engine/scene/SceneObject.h"
#include "model/config/QualityType.h"

namespace Quenlo::Engine {
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Swaps objects and timeline tracks for cheaper ones on the lowest quality tier.
class QualityAssetSelector final : public Engine::Component {
    QN_TYPE(QualityAssetSelector, Component);

    /// A track that is bound to another object, or to none, while its original is hidden.
    struct TimelineElement {
        Ref<Engine::SceneObject> Original;
        Ref<Engine::SceneObject> LowVersion;
        std::string TrackName;
        Ref<Engine::Director> Director;

        static void Describe(FieldTable<TimelineElement>& table);
    };

    struct TimelineTrack {
        std::string TrackName;
        bool Enable = false;

        static void Describe(FieldTable<TimelineTrack>& table);
    };

    /// Tracks to mute or unmute. That lasts in the shared timeline, for all its directors.
    struct TimelineTrackGroup {
        Ref<Engine::Director> Director;
        std::vector<TimelineTrack> Tracks;

        static void Describe(FieldTable<TimelineTrackGroup>& table);
    };

    std::vector<Ref<Engine::SceneObject>> DisableList;
    std::vector<Ref<Engine::SceneObject>> EnableList;
    std::vector<TimelineElement> TimelineElementsList;
    std::vector<TimelineTrackGroup> TimelineTrackGroups;

    /// Acts only for `Low`, and only once.
    void PrepareForQuality(QualityType quality);

    static void Describe(FieldTable<QualityAssetSelector>& table);

private:
    bool ready = false;
};

} // namespace Quenlo::Vantrel
