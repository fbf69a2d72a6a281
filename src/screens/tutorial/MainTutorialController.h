#pragma once

#include "core/object/Ref.h"

namespace Quenlo::Vantrel {

class Context;
class MainStateUiView;
enum class TutorialStep;

/// The tutorial's rules in the hub: it leaves a new player only the way that the next lesson takes.
class MainTutorialController final : public Trackable {
public:
    MainTutorialController(Context& context, Ref<MainStateUiView> mainStateUiView);

    /// Hides the buttons that have not been taught yet.
    void OnBringToFront();

    /// Not between the first run and the opening of its box.
    bool IsAbleToRun() const;
    bool IsPortalClickable() const;
    bool IsTimeMachineClickable() const;

private:
    bool IsDone(TutorialStep step) const;

    Context& context;
    Ref<MainStateUiView> mainStateUiView;
};

} // namespace Quenlo::Vantrel
