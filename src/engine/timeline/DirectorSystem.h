#pragma once

#include "engine/scene/ActiveList.h"

namespace Quenlo::Engine {

class Director;

/// Updates the playing directors, oldest first, once per frame.
class DirectorSystem : public Trackable {
public:
    DirectorSystem();

    ActiveList<Director> Playing;

private:
    void Update();
};

} // namespace Quenlo::Engine
