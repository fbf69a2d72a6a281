#pragma once

#include "cook/media/Recording.h"

#include <span>

namespace Quenlo {

Cook::Samples MakeTone(float hertz, double seconds, float amplitude = 0.5f);

/// The stretch between two times, in seconds.
std::span<const float> Between(const Cook::Samples& samples, double from, double to);

float MeasureRms(std::span<const float> samples);

/// The amplitude of the sine of that frequency within the sound.
float MeasureTone(std::span<const float> samples, float hertz);

} // namespace Quenlo
