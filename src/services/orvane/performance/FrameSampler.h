#pragma once

#include <array>

namespace Quenlo::Orvane {

/// A histogram of frame times, so that recording a frame is one increment however many there are. A frame counts as
/// its bucket's lower bound: buckets are 1 ms wide below 100 ms, 10 ms below a second and 100 ms up to 9.9 s.
class FrameSampler {
public:
    bool IsRunning() const { return isRunning; }
    int GetSampleCount() const { return sampleCount; }

    /// Forgets the last measurement.
    void Start();
    /// The figures can still be read.
    void Stop() { isRunning = false; }
    /// Rounds up to whole milliseconds. Throws `InvalidOperationException` unless it is running.
    void RecordFrameTime(float seconds);

    /// In seconds; 0 without samples.
    float GetAverageFrameLength() const;
    /// In seconds; -1 without samples.
    float GetMedian() const;
    /// The standard deviation, in seconds; -1 without samples.
    float GetFrameLengthError() const;
    /// How many frames in a hundred took longer than the average by more than this; -1 without samples.
    float GetHitchPercentage(float hitchDeviationInPercent) const;

private:
    static constexpr int BucketsPerScale = 100;
    /// The milliseconds that one bucket is wide.
    static constexpr std::array Scales{1, 10, 100};
    static constexpr int BucketCount = BucketsPerScale * Scales.size();

    static int FindBucketForSample(float seconds);
    static int GetMilliseconds(int bucket);
    int FindBucketBySampleIndex(int index) const;
    float GetMeanOfPowers(int exponent) const;

    std::array<int, BucketCount> buckets{};
    int sampleCount = 0;
    bool isRunning = false;
};

} // namespace Quenlo::Orvane
