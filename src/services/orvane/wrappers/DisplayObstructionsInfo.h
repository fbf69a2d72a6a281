#pragma once

#include "core/fields/Reflected.h"

#include <optional>
#include <string>
#include <vector>

namespace Quenlo::Orvane {

/// A cut-out in the display, in screen pixels.
struct DisplayObstruction {
    bool IsTransparent = false;
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;

    std::string ToString() const;
    static void Describe(FieldTable<DisplayObstruction>& table);
};

/// How far the usable area lies inside each edge of the screen, in pixels.
struct DisplaySafeArea {
    int Top = 0;
    int Bottom = 0;
    int Left = 0;
    int Right = 0;

    static void Describe(FieldTable<DisplaySafeArea>& table);
};

/// The display as the native side describes it. One that `DisplayObstructionsManager` hands out always has a list of
/// obstructions and a safe area.
struct DisplayObstructionsInfo {
    std::optional<std::string> Orientation;
    std::optional<std::vector<DisplayObstruction>> Obstructions;
    std::optional<DisplaySafeArea> SafeArea;

    std::string ToString() const;
    static void Describe(FieldTable<DisplayObstructionsInfo>& table);
};

} // namespace Quenlo::Orvane
