/*
 * Reduces each picture to a grid of mean colours and keeps the worst cut, the worst flash and the
 * plainest picture until they are taken. Add compares the newest grid with the one before it for a
 * cut, and with a short history for a flash. TakeWorst resets the findings but neither the history
 * nor the frame count, so a change that spans the call is still found and frame numbers run on.
 */
#include "playtest/film/ChangeMeter.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Playtest {
namespace {

/// What stays for longer was meant to be seen.
constexpr int LongestFlash = 8;
constexpr float FullColor = 255;

float Compare(const std::array<float, 3>& one, const std::array<float, 3>& other) {
    // The mean over the channels: black against white gives 1, black against pure red a third.
    return (std::abs(one[0] - other[0]) + std::abs(one[1] - other[1]) + std::abs(one[2] - other[2])) / 3;
}

} // namespace

void ChangeMeter::Add(const Engine::Image& picture) {
    ++frameCount;
    recent.push_back(Average(picture));
    // Ten grids are enough for the longest flash of 8 frames, with one frame before it and one
    // after.
    if (recent.size() > LongestFlash + 2)
        recent.pop_front();

    // No contrast can exceed 0.5, so the first picture after a reset always replaces the starting
    // amount of 1.
    if (const float contrast = GetContrast(recent.back()); contrast < plainest.Amount)
        plainest = {contrast, frameCount};
    if (recent.size() < 2)
        return;
    if (const float change = CompareAll(recent.end()[-2], recent.back()); change > cut.Amount)
        cut = {change, frameCount};
    LookForFlash();
}

JsonValue ChangeMeter::TakeWorst() {
    const auto describe = [](const Finding& finding) {
        return JsonValue::Members{{"amount", finding.Amount}, {"frame", finding.Frame}, {"frames", finding.Length}};
    };
    JsonValue worst =
        JsonValue::Members{{"cut", describe(cut)}, {"flash", describe(flash)}, {"plainest", describe(plainest)}};
    cut = flash = {};
    plainest = {.Amount = 1};
    return worst;
}

ChangeMeter::Cells ChangeMeter::Average(const Engine::Image& picture) {
    Cells cells{};
    std::array<float, Columns * Rows> counts{};
    const uint8_t* pixel = picture.Bytes.data();
    for (int y = 0; y < picture.Height; ++y) {
        for (int x = 0; x < picture.Width; ++x, pixel += 4) {
            // The integer divisions run from left to right and must stay in this order. In a
            // picture of 360 by 640, the pixel at x 200, y 100 falls in row 100 * 20 / 640 = 3 and
            // column 200 * 12 / 360 = 6, which is cell 3 * 12 + 6 = 42.
            const int cell = y * Rows / picture.Height * Columns + x * Columns / picture.Width;
            for (int channel = 0; channel < 3; ++channel)
                cells[cell][channel] += pixel[channel] / FullColor;
            ++counts[cell];
        }
    }
    // A picture smaller than the grid leaves cells without pixels; the lower bound of 1 keeps them
    // black instead of dividing by zero.
    for (size_t cell = 0; cell < cells.size(); ++cell)
        for (float& channel : cells[cell])
            channel /= std::max(counts[cell], 1.f);
    return cells;
}

float ChangeMeter::GetContrast(const Cells& cells) {
    std::array<float, 3> mean{};
    for (const auto& cell : cells)
        for (int channel = 0; channel < 3; ++channel)
            mean[channel] += cell[channel] / cells.size();
    float sum = 0;
    for (const auto& cell : cells)
        sum += Compare(cell, mean);
    return sum / cells.size();
}

float ChangeMeter::CompareAll(const Cells& one, const Cells& other) {
    float sum = 0;
    for (size_t cell = 0; cell < one.size(); ++cell)
        sum += Compare(one[cell], other[cell]);
    return sum / one.size();
}

float ChangeMeter::CompareAround(const Cells& one, const Cells& other, int column, int row) {
    float sum = 0;
    // Nothing is checked at the border, so the caller must keep one cell away from each edge.
    for (int y = row - 1; y <= row + 1; ++y)
        for (int x = column - 1; x <= column + 1; ++x)
            sum += Compare(one[y * Columns + x], other[y * Columns + x]);
    return sum / 9;
}

/// A part of the picture changes and changes back, so that the frame after the flash looks like the one before it.
void ChangeMeter::LookForFlash() {
    const Cells& after = recent.back();
    // The newest frame is taken as the one after the flash, and each length that the history
    // allows is tried. At length 1, the first and the last frame of the flash are the same.
    for (int length = 1; length + 2 <= static_cast<int>(recent.size()); ++length) {
        const Cells& last = recent.end()[-2];
        const Cells& first = recent.end()[-1 - length];
        const Cells& before = recent.end()[-2 - length];
        for (int row = 1; row < Rows - 1; ++row) {
            for (int column = 1; column < Columns - 1; ++column) {
                // Both the change and the change back must be large, and what remains different
                // counts against it. Grey going 0.1, 0.9, 0.1 gives 0.8 - 0 = 0.8, while a cut
                // from 0.1 to a lasting 0.9 gives 0 - 0.8 = -0.8.
                const float amount =
                    std::min(CompareAround(before, first, column, row), CompareAround(last, after, column, row)) -
                    CompareAround(before, after, column, row);
                if (amount > flash.Amount)
                    flash = {amount, frameCount - length, length};
            }
        }
    }
}

} // namespace Quenlo::Playtest
