/*
 * Draws a smooth curve through given points and picks a few samples from it. Each point gets a
 * direction, each span between two points becomes a cubic curve in fixed fine steps, and Sample
 * then spaces its result by how many straight pieces each fine step calls for. The functions for
 * arcs and circles use the same measure of error.
 */
#include "cook/model/geometry/Spline.h"

#include <algorithm>
#include <numbers>

namespace Quenlo::Cook {
namespace {

constexpr int MaxSteps = 96;
constexpr int FineStepsPerSpan = 16;

Vector4 Direction(Vector4 vector) {
    const float length = glm::length(vector);
    return length > 0 ? vector / length : vector;
}

std::vector<Vector4> FindDirections(const Spline& spline) {
    const auto& points = spline.Points;
    const int count = points.size();
    const auto chord = [&](int from) { return Direction(points[(from + 1) % count] - points[from % count]); };

    std::vector<Vector4> directions;
    // The direction halves the angle between the chords on either side, whatever their lengths. On
    // an open spline the first and last values wrap round and are replaced below.
    for (int index = 0; index < count; ++index)
        directions.push_back(Direction(chord(index + count - 1) + chord(index)));
    if (spline.Closed)
        return directions;

    // A free end goes on curving as its neighbour does.
    const auto freeEnd = [&](Vector4 along, Vector4 neighbour) {
        // Mirrors the neighbour's direction in the chord: along (1, 0), a neighbour of (0.8, 0.6)
        // gives (0.8, -0.6). Two points alone give a straight line.
        return count == 2 ? along : 2 * glm::dot(along, neighbour) * along - neighbour;
    };
    directions.front() = spline.StartDirection.value_or(freeEnd(chord(0), directions[1]));
    directions.back() = spline.EndDirection.value_or(freeEnd(chord(count - 2), directions[count - 2]));
    return directions;
}

std::vector<SplineSample> SampleFinely(const Spline& spline) {
    const std::vector<Vector4> directions = FindDirections(spline);
    const std::size_t count = spline.Points.size();
    std::vector<SplineSample> samples{{spline.Points.front(), directions.front()}};
    for (std::size_t span = 0; span < (spline.Closed ? count : count - 1); ++span) {
        const std::size_t next = (span + 1) % count;
        const Vector4 start = spline.Points[span];
        const Vector4 end = spline.Points[next];
        // Handles of this length make points on a circle give that circle.
        const float halfTurnCosine = glm::length(directions[span] + directions[next]) / 2;
        // A quarter of a unit circle has a chord of 1.414 and a cosine of 0.707, which gives
        // 0.552. A straight span gives a third of its length.
        const float handle = glm::distance(start, end) / (1.5f * (1 + halfTurnCosine));
        const Vector4 out = start + directions[span] * handle;
        const Vector4 in = end - directions[next] * handle;
        for (int step = 1; step < FineStepsPerSpan; ++step) {
            const float t = static_cast<float>(step) / FineStepsPerSpan;
            const Vector4 middle = glm::mix(out, in, t);
            const Vector4 before = glm::mix(glm::mix(start, out, t), middle, t);
            const Vector4 after = glm::mix(middle, glm::mix(in, end, t), t);
            samples.push_back({glm::mix(before, after, t), Direction(after - before)});
        }
        samples.push_back({end, directions[next]});
    }
    return samples;
}

} // namespace

int StepsForArc(float radius, float angle, float tolerance) {
    // A piece that turns by a strays from its arc by about radius * a * a / 8, solved here for the
    // number of pieces. Radius 1, a quarter turn and tolerance 0.01 give 5.55, so 6. `tolerance`
    // must be above zero.
    return std::clamp(static_cast<int>(std::round(angle * std::sqrt(radius / (8 * tolerance)))), 1, MaxSteps);
}

int StepsForCircle(float radius, float tolerance) {
    const int steps = std::max(3, StepsForArc(radius, 2 * std::numbers::pi_v<float>, tolerance));
    return steps > 6 ? steps + steps % 2 : steps;
}

std::vector<SplineSample> Spline::Sample(float tolerance, int minSteps) const {
    const std::vector<SplineSample> fine = SampleFinely(*this);
    const auto lengthBefore = [&](std::size_t index) {
        return glm::distance(fine[index - 1].Point, fine[index].Point);
    };
    float length = 0;
    for (std::size_t index = 1; index < fine.size(); ++index)
        length += lengthBefore(index);

    std::vector<float> stepsUpTo{0};
    for (std::size_t index = 1; index < fine.size(); ++index) {
        const float turn = glm::distance(fine[index - 1].Tangent, fine[index].Tangent);
        // The measure of StepsForArc, with radius * angle written as length. The tangents have
        // length 1, so their distance is nearly the angle.
        const float forCurvature = std::sqrt(turn * lengthBefore(index) / (8 * tolerance));
        // These shares add up to `minSteps`. Where all points coincide, 1 keeps the sums rising,
        // so that the division below has something to divide by.
        const float forLength = length > 0 ? minSteps * lengthBefore(index) / length : 1;
        stepsUpTo.push_back(stepsUpTo.back() + std::max(forCurvature, forLength));
    }

    const int steps = std::max(minSteps, std::min(static_cast<int>(std::round(stepsUpTo.back())), MaxSteps));
    std::vector<SplineSample> samples{fine.front()};
    for (int step = 1; step < steps; ++step) {
        const float wanted = stepsUpTo.back() * step / steps;
        // The first sum above `wanted`, so the divisor is never zero. With sums 0, 3, 4 and four
        // steps, step 1 falls a third of the way into the first piece.
        const std::size_t after = std::ranges::upper_bound(stepsUpTo, wanted) - stepsUpTo.begin();
        const float amount = (wanted - stepsUpTo[after - 1]) / (stepsUpTo[after] - stepsUpTo[after - 1]);
        samples.push_back({glm::mix(fine[after - 1].Point, fine[after].Point, amount),
                           glm::mix(fine[after - 1].Tangent, fine[after].Tangent, amount)});
    }
    samples.push_back(fine.back());
    return samples;
}

} // namespace Quenlo::Cook
