#pragma once

namespace Quenlo::Vantrel::Runner {

/// A body that speed pads really speed up: the motorbike. For any other they are only a show.
class IBoostableView {
public:
    virtual void OnSpeedPadBoost(bool activate) = 0;

protected:
    ~IBoostableView() = default;
};

} // namespace Quenlo::Vantrel::Runner
