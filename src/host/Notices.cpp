#include "host/Notices.h"

#include "host/HostContent.h"

namespace Quenlo::Host {
namespace {

constexpr float SecondsToRead = 6;

} // namespace

void Notices::Show(std::string text) {
    waiting.push_back(std::move(text));
}

void Notices::Update(float seconds) {
    if (warning)
        return Display(*warning);
    if (waiting.empty())
        return Display({});
    Display(waiting.front());
    secondsShown += seconds;
    if (secondsShown >= SecondsToRead) {
        waiting.pop_front();
        secondsShown = 0;
    }
}

void Notices::Display(const std::string& text) {
    if (text == displayed)
        return;
    displayed = text;
    if (view)
        view->Close();
    if (!text.empty())
        view = HostView::Show("notice", text);
}

} // namespace Quenlo::Host
