#pragma once

/// The chance behind the track and everything on it. It is a stream of its own, so the same process seed gives the
/// same run whatever the menus and effects have drawn. Upper bounds are excluded. Main thread only.
namespace Quenlo::Vantrel::Runner::RunnerRandom {

int Next(int maxValue);
int Next(int minValue, int maxValue);
/// From 0 to 1.
double NextDouble();
float NextFloat(float maxValue);
float NextFloat(float minValue, float maxValue);

} // namespace Quenlo::Vantrel::Runner::RunnerRandom
