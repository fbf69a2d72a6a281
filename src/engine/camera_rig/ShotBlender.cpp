/*
 * Stacks a take for each change of shot, ages them all as it films, drops those that are covered
 * and blends the rest from oldest to newest.
 */
#include "engine/camera_rig/ShotBlender.h"

#include <algorithm>

namespace Quenlo::Engine {

void ShotBlender::Show(Shot& shot, const ShotBlend& defaultBlend) {
    const Ref<Shot> outgoing = GetLiveShot();
    if (outgoing == &shot)
        return;
    const ShotBlend wayOut = outgoing ? outgoing->BlendOut.value_or(defaultBlend) : defaultBlend;
    takes.push_back({.Source = shot, .Entrance = takes.empty() ? ShotBlend() : shot.BlendIn.value_or(wayOut)});
}

std::optional<ShotView> ShotBlender::Film(float seconds) {
    for (Take& take : takes)
        take.Elapsed += seconds;
    // A take of 0 seconds covers at once and becomes the first, so its weight, a division by 0, is
    // never asked for.
    DropCoveredTakes();

    std::optional<ShotView> view;
    for (Take& take : takes) {
        // A shot that returns while it is fading out has two takes. Only the first films it, so
        // its time moves on once a frame.
        const Take& firstOfShot = *std::ranges::find(takes, take.Source, &Take::Source);
        if (take.Source && take.Source->IsActiveAndEnabled())
            take.View = &firstOfShot == &take ? take.Source->Film(seconds) : firstOfShot.View;
        view = view ? ShotView::Blend(*view, take.View, take.GetWeight(), take.Turn) : take.View;
    }
    return view;
}

void ShotBlender::DropCoveredTakes() {
    const auto covering = std::find_if(takes.rbegin(), takes.rend(), [](const Take& take) { return take.IsFullyIn(); });
    if (covering != takes.rend())
        takes.erase(takes.begin(), std::prev(covering.base()));
}

} // namespace Quenlo::Engine
