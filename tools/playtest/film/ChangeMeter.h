#pragma once

#include "core/json/JsonValue.h"
#include "engine/render/assets/Image.h"

#include <array>
#include <deque>

namespace Quenlo::Playtest {

/// Finds what an eye would trip over in a series of frames: a cut, a flash and an empty picture. It looks at the mean
/// colours of a grid of cells. An amount of 1 is black against white.
class ChangeMeter {
public:
    void Add(const Engine::Image& picture);

    /// The worst since the last call, with the numbers of their frames.
    JsonValue TakeWorst();

private:
    static constexpr int Columns = 12;
    static constexpr int Rows = 20;
    using Cells = std::array<std::array<float, 3>, Columns * Rows>;

    struct Finding {
        float Amount = 0;
        int64_t Frame = 0;
        int64_t Length = 1;
    };

    static Cells Average(const Engine::Image& picture);
    static float GetContrast(const Cells& cells);
    static float CompareAll(const Cells& one, const Cells& other);
    /// The same for the cells around one.
    static float CompareAround(const Cells& one, const Cells& other, int column, int row);

    void LookForFlash();

    int64_t frameCount = 0;
    /// The newest last.
    std::deque<Cells> recent;
    Finding cut;
    Finding flash;
    Finding plainest{.Amount = 1};
};

} // namespace Quenlo::Playtest
