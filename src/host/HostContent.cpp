/*
 * Loads the host's views and its catalog from the game's assets and puts the views on screen.
 * Showing a view makes a fresh instance of its template in the overlay scene, fills in the words,
 * lays it out and starts its film if it has one. The view then lives until `Close` removes it at
 * once or `FadeOut` lets its farewell play first. The catalog is plain data, looked up by how a
 * pack's id ends.
 */
#include "host/HostContent.h"

#include "core/fields/FieldTable.h"
#include "engine/application/Application.h"
#include "engine/assets/Resources.h"
#include "engine/render/Rendering.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/timeline/Director.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/controls/LongText.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "engine/ui/text/UiText.h"
#include "engine/video/VideoPlayer.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Host {

using namespace Engine;

namespace {

// Turns a failed load into an exception that names the path, so callers can use the result without
// a null check.
template <class T>
std::shared_ptr<T> Require(const std::string& path) {
    if (std::shared_ptr<T> asset = Resources::Load<T>(path))
        return asset;
    throw KeyNotFoundException(fmt::format("The host's asset \"{}\" is missing", path));
}

} // namespace

Ref<HostView> HostView::Show(const std::string& name, std::string_view detail) {
    const Ref<HostView> view = Instantiate(Require<HostView>("host/views/" + name));
    view->GetOwner().MoveToScene(Scenes::GetOverlay());
    if (view->Detail)
        view->Detail->SetText(detail);
    // `Detail` is filled before this, so its words count in the layout; `Document` gets its text
    // once the sizes are settled.
    view->GetOwner().GetComponent<Canvas>()->UpdateLayout();
    if (view->Document)
        view->Document->SetText(detail);
    if (const Ref<VideoPlayer> film = view->Film) {
        film->Url = (Application::GetSettings().StreamingAssetsPath / film->Url).string();
        film->Play();
    }
    return view;
}

void HostView::Close() {
    DestroyImmediate(GetOwner());
}

// Has to be called while the thing to be kept is still on screen: `Dialogs::Close` takes the
// picture first and closes the dialog after it.
Ref<HostView> HostView::ShowLastPicture() {
    const Ref<HostView> view = Show("last_picture");
    view->Picture->SetTexture(Rendering::CopyFrame());
    return view;
}

void HostView::FadeOut() {
    // The handler is added before `Play`, so the end cannot be missed. It runs inside the event of
    // the view's own `Director`, hence `Destroy` and not the immediate form that `Close` uses.
    Farewell->OnStopped.Add(this, [this](Director&) { Destroy(Ref<SceneObject>(GetOwner())); });
    Farewell->Play();
}

void HostView::Describe(FieldTable<HostView>& table) {
    table.Field("strip", &HostView::Strip);
    table.Field("detail", &HostView::Detail);
    table.Field("document", &HostView::Document);
    table.Field("progress", &HostView::Progress);
    table.Field("accept", &HostView::Accept);
    table.Field("notReady", &HostView::NotReady);
    table.Field("decline", &HostView::Decline);
    table.Field("fail", &HostView::Fail);
    table.Field("pending", &HostView::Pending);
    table.Field("picture", &HostView::Picture);
    table.Field("film", &HostView::Film);
    table.Field("farewell", &HostView::Farewell);
}

std::shared_ptr<HostCatalog> HostCatalog::Load() {
    return Require<HostCatalog>("host/offers/catalog");
}

double HostCatalog::GetPrice(std::string_view packId) const {
    // The dot keeps a suffix from matching part of a longer word: "gems" fits "shop.gems" but not
    // "shop.megagems" or a bare "gems". The first match in key order wins.
    for (const auto& [suffix, price] : prices)
        if (packId.ends_with("." + suffix))
            return price;
    return defaultPrice;
}

bool HostCatalog::IsSoldOnce(std::string_view packId) const {
    return std::ranges::any_of(soldOnce, [&](const std::string& suffix) { return packId.ends_with("." + suffix); });
}

void HostCatalog::Describe(FieldTable<HostCatalog>& table) {
    table.Field("prices", &HostCatalog::prices);
    table.Field("defaultPrice", &HostCatalog::defaultPrice);
    table.Field("soldOnce", &HostCatalog::soldOnce);
    table.Field("newsId", &HostCatalog::NewsId).Required();
    table.Field("newsButton", &HostCatalog::NewsButton).Required();
}

void RegisterHostTypes() {
    RegisterTypes<HostCatalog, HostView>();
}

} // namespace Quenlo::Host
