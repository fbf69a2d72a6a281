#pragma once

namespace Quenlo {

/// How a move gathers and loses speed. `Step` holds the start until the very end.
enum class Easing {
    Linear,
    Step,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InOutQuart,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
};

/// Exactly 0 up to `fraction` 0 and exactly 1 from 1 on; some kinds overshoot in between.
float Ease(Easing easing, float fraction);

} // namespace Quenlo
