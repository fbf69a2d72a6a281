#pragma once

#include "core/object/Ref.h"

#include <deque>
#include <optional>
#include <string>

namespace Quenlo::Host {

class HostView;

/// A strip that tells the player something without stopping the game or taking its touches.
class Notices {
public:
    /// For some seconds, after those that came before.
    void Show(std::string text);
    /// Stays, in place of any other, until it is withdrawn.
    void SetWarning(std::optional<std::string> text) { warning = std::move(text); }

    void Update(float seconds);

private:
    void Display(const std::string& text);

    std::deque<std::string> waiting;
    float secondsShown = 0;
    std::optional<std::string> warning;
    Ref<HostView> view;
    std::string displayed;
};

} // namespace Quenlo::Host
