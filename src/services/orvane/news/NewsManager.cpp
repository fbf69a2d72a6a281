/*
 * Connects the native news plugin's events to two managers, one for automatic pages and one for
 * those behind a button. Ready events set a flag in the manager, and picture updates arrive as
 * JSON and go on to the button.
 */
#include "services/orvane/news/NewsManager.h"

#include "core/json/TryFromJson.h"
#include "services/pendra/plugins/PromotionPlugins.h"

namespace Quenlo::Orvane {
namespace {

struct ManualNewsData {
    /// The path of the button's picture.
    std::string Image;

    static void Describe(FieldTable<ManualNewsData>& table) { table.Field("Image", "img", &ManualNewsData::Image); }
};

} // namespace

NewsManager::NewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin, bool isManual) : plugin(newsPlugin) {
    plugin->OnNewsClosed.Add(this, [this, isManual](bool wasManual) {
        // The plugin has one closing event for both kinds, so each manager picks out its own.
        if (wasManual == isManual)
            OnNewsClosedAction();
    });
}

AutoNewsManager::AutoNewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin)
    : NewsManager(newsPlugin, /*isManual=*/false) {
    plugin->OnAutoNewsReady.Add(this, &AutoNewsManager::SetNewsReady);
}

void AutoNewsManager::OpenNews() {
    plugin->OpenAutoNews();
    // Uses up the ready report; the manual manager leaves its flag alone when it opens a page.
    SetNewsReady(false);
}

ManualNewsManager::ManualNewsManager(const Ref<Pendra::INewsPlugin>& newsPlugin)
    : NewsManager(newsPlugin, /*isManual=*/true) {
    plugin->InitNews();
    plugin->OnManualNewsReady.Add(this, &ManualNewsManager::SetNewsReady);
    plugin->OnManualNewsButtonUpdate.Add(this, &ManualNewsManager::UpdateButton);
}

void ManualNewsManager::OpenNews() {
    plugin->OpenManualNews();
}

void ManualNewsManager::UpdateButton(const std::string& json) {
    // Text that cannot be read changes nothing, whereas a blank `Image` takes the picture away.
    if (const std::optional<ManualNewsData> update = TryFromJson<ManualNewsData>(json))
        interaction.SetButtonImage(update->Image);
}

} // namespace Quenlo::Orvane
