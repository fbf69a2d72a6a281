/*
 * Draws every number from one process-wide generator on the stream named "run". Each call moves
 * that generator on, so adding, dropping or reordering a draw changes the results of the later
 * ones.
 */
#include "runner/world/RunnerRandom.h"

#include "core/object/ProcessWide.h"
#include "core/random/Random.h"

namespace Quenlo::Vantrel::Runner::RunnerRandom {
namespace {

struct RunStream {
    Random Generator = Random::ForStream("run");
};

Random& GetGenerator() {
    return ProcessWide<RunStream>().Generator;
}

} // namespace

int Next(int maxValue) {
    return GetGenerator().Next(maxValue);
}

int Next(int minValue, int maxValue) {
    return GetGenerator().Next(minValue, maxValue);
}

double NextDouble() {
    return GetGenerator().NextDouble();
}

float NextFloat(float maxValue) {
    return GetGenerator().NextFloat() * maxValue;
}

float NextFloat(float minValue, float maxValue) {
    // One draw is scaled to the span and shifted: bounds 5 and 8 with a draw of 0.5 give 6.5.
    return minValue + NextFloat(maxValue - minValue);
}

} // namespace Quenlo::Vantrel::Runner::RunnerRandom
