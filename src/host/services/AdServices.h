#pragma once

#include "host/HostContext.h"

#include <glm/vec2.hpp>

namespace Quenlo::Host {

/// An ad that is loaded first and then covers the paused game. A load without fill waits in silence, and showing what
/// is not loaded is cancelled.
class FullScreenAdService : public Service {
public:
    void Refresh() override;

protected:
    /// `kind` is the word in its calls and messages, such as "Rewarded".
    FullScreenAdService(HostContext& context, std::string kind);

    virtual bool HasFill() const = 0;
    virtual DialogRequest MakeCard() const = 0;
    virtual std::string DescribeOutcome(DialogAnswer answer) const = 0;
    virtual bool ReloadsUnasked() const = 0;

private:
    void Load();
    void Show();
    void Finish(DialogAnswer answer);

    std::string kind;
    bool isLoadWanted = false;
    bool isLoaded = false;
    bool isShowing = false;
};

class RewardedVideoService final : public FullScreenAdService {
public:
    explicit RewardedVideoService(HostContext& context) : FullScreenAdService(context, "Rewarded") {}

private:
    bool HasFill() const override { return context.Settings.Video != VideoMode::NoFill; }
    DialogRequest MakeCard() const override;
    std::string DescribeOutcome(DialogAnswer answer) const override;
    bool ReloadsUnasked() const override { return true; }
};

class InterstitialService final : public FullScreenAdService {
public:
    explicit InterstitialService(HostContext& context) : FullScreenAdService(context, "Interstitial") {}

private:
    bool HasFill() const override { return context.Settings.Interstitial; }
    DialogRequest MakeCard() const override { return MakePage("interstitial"); }
    std::string DescribeOutcome(DialogAnswer) const override { return {}; }
    bool ReloadsUnasked() const override { return false; }
};

/// A strip at the top. The game hears of its size in pixels whenever that changes; without fill it is zero.
class BannerService final : public Service {
public:
    explicit BannerService(HostContext& context);

    void Refresh() override;

private:
    void Report(glm::ivec2 size);

    bool isWanted = false;
    Ref<HostView> view;
    glm::ivec2 reportedSize{0};
};

} // namespace Quenlo::Host
