/*
 * Shows queued notices one after another, six seconds each, and lets a warning take their place
 * for as long as it is set.
 */
#include "host/Notices.h"

#include "host/HostContent.h"
#include "shell/localization/L10n.h"

namespace Quenlo::Host {
namespace {

constexpr float SecondsToRead = 6;

} // namespace

void Notices::Show(Notice notice) {
    waiting.push_back(std::move(notice));
}

void Notices::Update(float seconds) {
    if (!L10n::IsLocalizationManagerInitialised() || !L10n::LocalizationManagerInstance().IsLanguageLoaded())
        return;
    // The queue's clock stands still meanwhile: a notice interrupted after 2 seconds gets its
    // other 4 afterwards.
    if (warning)
        return Display(warning);
    if (waiting.empty())
        return Display({});
    Display(waiting.front());
    secondsShown += seconds;
    if (secondsShown >= SecondsToRead) {
        waiting.pop_front();
        secondsShown = 0;
    }
}

void Notices::Display(const std::optional<Notice>& notice) {
    // `Update` comes here repeatedly, and an unchanged notice must keep its view.
    if (notice == displayed)
        return;
    displayed = notice;
    if (view)
        view->Close();
    if (notice)
        view = HostView::Show("notice", L10n::GetText(notice->Key, notice->Detail));
}

} // namespace Quenlo::Host
