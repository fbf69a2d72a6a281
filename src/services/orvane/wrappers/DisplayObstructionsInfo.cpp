/*
 * Turns the display description into text and lists its fields for `FieldTable`. The three
 * `Describe` methods pair each member with two names, and `DisplayObstructionsManager` reads the
 * same types from JSON. `DisplayObstructionsInfo::ToString` builds on the text of each
 * obstruction, but leaves the safe area out.
 */
#include "services/orvane/wrappers/DisplayObstructionsInfo.h"

#include "core/fields/FieldTable.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

std::string ListTexts(const std::vector<DisplayObstruction>& obstructions) {
    std::vector<std::string> texts;
    for (const DisplayObstruction& obstruction : obstructions)
        texts.push_back(obstruction.ToString());
    return Join(texts, ",");
}

} // namespace

std::string DisplayObstruction::ToString() const {
    return fmt::format("Rect: X:{} Y:{} Width:{} Height:{}, IsTransparent: {}", X, Y, Width, Height,
                       IsTransparent ? "True" : "False");
}

void DisplayObstruction::Describe(FieldTable<DisplayObstruction>& table) {
    // The second name is not always the first in lower camel case: `IsTransparent` goes by
    // `transparent`.
    table.Field("IsTransparent", "transparent", &DisplayObstruction::IsTransparent);
    table.Field("X", "x", &DisplayObstruction::X);
    table.Field("Y", "y", &DisplayObstruction::Y);
    table.Field("Width", "width", &DisplayObstruction::Width);
    table.Field("Height", "height", &DisplayObstruction::Height);
}

void DisplaySafeArea::Describe(FieldTable<DisplaySafeArea>& table) {
    table.Field("Top", "top", &DisplaySafeArea::Top);
    table.Field("Bottom", "bottom", &DisplaySafeArea::Bottom);
    table.Field("Left", "left", &DisplaySafeArea::Left);
    table.Field("Right", "right", &DisplaySafeArea::Right);
}

std::string DisplayObstructionsInfo::ToString() const {
    // An absent list prints as `null`, while an empty one prints as nothing, so the two can be
    // told apart. An absent orientation and an empty one look alike.
    return fmt::format("Orientation: {}, Obstructions: {}", Orientation.value_or(""),
                       Obstructions ? ListTexts(*Obstructions) : "null");
}

void DisplayObstructionsInfo::Describe(FieldTable<DisplayObstructionsInfo>& table) {
    table.Field("Orientation", "orientation", &DisplayObstructionsInfo::Orientation);
    table.Field("Obstructions", "obstructions", &DisplayObstructionsInfo::Obstructions);
    table.Field("SafeArea", "safeArea", &DisplayObstructionsInfo::SafeArea);
}

} // namespace Quenlo::Orvane
