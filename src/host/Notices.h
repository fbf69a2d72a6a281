#pragma once

#include "core/object/Ref.h"

#include <deque>
#include <optional>
#include <string>

namespace Quenlo::Host {

class HostView;

struct Notice {
    /// Of its text.
    std::string Key;
    /// Fills the text's placeholder.
    std::string Detail;

    bool operator==(const Notice&) const = default;
};

/// A strip that tells the player something without stopping the game or taking its touches. It waits until the player's
/// language has been loaded.
class Notices {
public:
    /// For some seconds, after those that came before.
    void Show(Notice notice);
    /// Stays, in place of any other, until it is withdrawn.
    void SetWarning(std::optional<Notice> notice) { warning = std::move(notice); }

    void Update(float seconds);

private:
    void Display(const std::optional<Notice>& notice);

    std::deque<Notice> waiting;
    float secondsShown = 0;
    std::optional<Notice> warning;
    Ref<HostView> view;
    std::optional<Notice> displayed;
};

} // namespace Quenlo::Host
