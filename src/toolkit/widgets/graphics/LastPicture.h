#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class UiRawImage;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Turns a cut into a change that the eye can follow: what was drawn last stays in sight, over whatever comes next,
/// until its timeline has put it away.
class LastPicture final : public Engine::Component {
    QN_TYPE(LastPicture, Component);

    void Show();

    static void Describe(FieldTable<LastPicture>& table);

private:
    void WhenCreated() override;

    Ref<Engine::UiRawImage> image;
    Ref<Engine::Director> change;
};

} // namespace Quenlo::Vantrel
