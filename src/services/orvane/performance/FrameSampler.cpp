/*
 * Counts frame times in a fixed set of millisecond buckets and derives average, median, deviation
 * and hitch share from the counts, so memory does not grow with the samples. `Start` clears the
 * counts and must precede recording. Every sample is taken at its bucket's lowest value, so
 * results are as coarse as the buckets.
 */
#include "services/orvane/performance/FrameSampler.h"

#include "core/errors/Exceptions.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Orvane {
namespace {

constexpr float MillisecondsPerSecond = 1000;
constexpr float NoSamples = -1;

} // namespace

void FrameSampler::Start() {
    buckets.fill(0);
    sampleCount = 0;
    isRunning = true;
}

void FrameSampler::RecordFrameTime(float seconds) {
    if (!isRunning)
        throw InvalidOperationException("Must be between Start/Stop pair");
    ++sampleCount;
    ++buckets[FindBucketForSample(seconds)];
}

float FrameSampler::GetAverageFrameLength() const {
    // Without samples this gives 0, unlike the other figures, which give -1.
    return sampleCount == 0 ? 0 : GetMeanOfPowers(1) / MillisecondsPerSecond;
}

float FrameSampler::GetMedian() const {
    if (sampleCount == 0)
        return NoSamples;
    // Of 4 samples these are numbers 1 and 2; of 5, both are number 2.
    const int lower = GetMilliseconds(FindBucketBySampleIndex((sampleCount - 1) / 2));
    const int upper = GetMilliseconds(FindBucketBySampleIndex(sampleCount / 2));
    return static_cast<float>(lower + upper) / 2 / MillisecondsPerSecond;
}

float FrameSampler::GetFrameLengthError() const {
    if (sampleCount == 0)
        return NoSamples;
    const float mean = GetMeanOfPowers(1);
    // The mean of the squares less the square of the mean. Rounding can push it just below zero,
    // where the root would be NaN.
    return std::sqrt(std::max(0.f, GetMeanOfPowers(2) - mean * mean)) / MillisecondsPerSecond;
}

float FrameSampler::GetHitchPercentage(float hitchDeviationInPercent) const {
    if (sampleCount == 0)
        return NoSamples;
    // With a mean of 20 ms and a deviation of 50 percent, only buckets above 30 ms count.
    const float threshold = (hitchDeviationInPercent / 100 + 1) * GetMeanOfPowers(1);
    int hitches = 0;
    for (int bucket = 0; bucket < BucketCount; ++bucket)
        if (static_cast<float>(GetMilliseconds(bucket)) > threshold)
            hitches += buckets[bucket];
    return 100 * static_cast<float>(hitches) / static_cast<float>(sampleCount);
}

int FrameSampler::FindBucketForSample(float seconds) {
    // Rounds up, so 16.2 ms counts as 17; a negative time counts as 0.
    const float milliseconds = std::max(0.f, std::ceil(seconds * MillisecondsPerSecond));
    int firstBucket = 0;
    for (const int scale : Scales) {
        // At a scale of 5, for instance, 23 ms falls 23 / 5 = 4 places after the first bucket and
        // reads back as 20 ms.
        if (milliseconds < static_cast<float>(BucketsPerScale * scale))
            return firstBucket + static_cast<int>(milliseconds) / scale;
        firstBucket += BucketsPerScale;
    }
    // Longer times all share the last bucket.
    return BucketCount - 1;
}

int FrameSampler::GetMilliseconds(int bucket) {
    return bucket % BucketsPerScale * Scales[bucket / BucketsPerScale];
}

/// Samples are numbered from the shortest.
int FrameSampler::FindBucketBySampleIndex(int index) const {
    // `index` must be below `sampleCount`, or the loop runs off the buckets. With counts 2, 0, 3,
    // index 3 drops to 1 and ends in bucket 2.
    int bucket = 0;
    while (index >= buckets[bucket])
        index -= buckets[bucket++];
    return bucket;
}

/// Of the samples in milliseconds.
float FrameSampler::GetMeanOfPowers(int exponent) const {
    double sum = 0;
    for (int bucket = 0; bucket < BucketCount; ++bucket)
        sum += buckets[bucket] * std::pow(GetMilliseconds(bucket), exponent);
    // Callers rule out a count of zero first.
    return static_cast<float>(sum / sampleCount);
}

} // namespace Quenlo::Orvane
