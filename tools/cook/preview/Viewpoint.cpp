/*
 * Turns the text of a view into camera angles, and works out how far back a camera must stand for
 * a box to fill the picture without being cut off. An explicit eye point skips that calculation.
 */
#include "cook/preview/Viewpoint.h"

#include "core/errors/Exceptions.h"
#include "core/math/Rotations.h"
#include "core/text/Parse.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

constexpr float GameFieldOfView = 60;

// Each is YAW/PITCH text that Parse reads again, so "quarter" becomes the angles (14, 215, 0).
constexpr std::pair<std::string_view, std::string_view> NamedViews[] = {
    {"quarter", "35/14"}, {"front", "0/4"},   {"side", "90/4"},
    {"behind", "150/22"}, {"back", "180/12"}, {"top", "180/80"},
};

} // namespace

Viewpoint Viewpoint::Parse(std::string_view text) {
    for (const auto& [name, angles] : NamedViews)
        if (name == text)
            return Parse(angles);
    std::vector<float> numbers;
    for (const std::string& part : Split(text, "/"))
        if (const auto number = TryParseFloat(part))
            numbers.push_back(*number);
    // Yaw 0 means the subject's front, and a camera there looks back against z, hence the half
    // turn: "0/4" gives (4, 180, 0).
    if (numbers.size() == 2)
        return {.Angles = {numbers[1], numbers[0] + 180, 0}};
    if (numbers.size() != 6)
        throw ArgumentException(fmt::format("\"{}\" is no view; see --help", text));
    const Vector3 eye(numbers[0], numbers[1], numbers[2]);
    const Vector3 target(numbers[3], numbers[4], numbers[5]);
    return {ToEuler(LookRotation(target - eye)), eye, GameFieldOfView};
}

Vector3 Viewpoint::GetPositionFor(const Bounds& subject, float aspect) const {
    if (Position)
        return *Position;
    const Quaternion rotation = FromEuler(Angles);
    // Half the picture's width and height per unit of distance: 26 degrees at aspect 1 gives about
    // 0.23 each way.
    const Vector2 slopes = std::tan(glm::radians(FieldOfView / 2)) * Vector2(aspect, 1);
    float distance = 0;
    for (const float x : {-1, 1})
        for (const float y : {-1, 1})
            for (const float z : {-1, 1}) {
                // In camera space a corner fits when |x| / (distance + z) is at most the slope, so
                // the distance needed is |x| / slope - z. A corner at (1, 1, -1) with slope 0.23
                // needs about 5.3; the largest need among the corners wins.
                const Vector3 corner = glm::inverse(rotation) * (subject.GetExtents() * Vector3(x, y, z));
                const Vector2 needed = glm::abs(Vector2(corner)) / slopes - corner.z;
                distance = std::max({distance, needed.x, needed.y});
            }
    return subject.GetCenter() - rotation * Axis::Forward * distance;
}

} // namespace Quenlo::Cook
