/*
 * Counts down a random wait of 3 to 6 seconds, then has the character celebrate or blink and draws
 * a new wait.
 */
#pragma once

#include "core/random/Random.h"

namespace Quenlo::Vantrel {

/// Has a winner who stands about blink or celebrate every few seconds.
class IdleBreaks {
public:
    void Restart() { secondsLeft = Random::Shared().Range(ShortestWait, LongestWait); }

    template <class Character>
    void Update(Character& character, float deltaTime) {
        secondsLeft -= deltaTime;
        if (secondsLeft > 0)
            return;
        if (Random::Shared().NextFloat() < CelebrationChance)
            character.Celebrate();
        else
            character.Blink();
        Restart();
    }

private:
    static constexpr float ShortestWait = 3;
    static constexpr float LongestWait = 6;
    static constexpr float CelebrationChance = 0.35f;

    // Zero until the first Restart, so an Update before that plays a break at once.
    float secondsLeft = 0;
};

} // namespace Quenlo::Vantrel
