#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"

#include <map>

namespace Quenlo::Engine {
class Director;
class LongText;
class Texture;
class UiButton;
class UiImage;
class UiRawImage;
class UiText;
class VideoPlayer;
} // namespace Quenlo::Engine

namespace Quenlo::Host {

/// The root of one of the host's dialogs or strips. Each has only the parts it needs.
class HostView final : public Engine::Component {
    QN_TYPE(HostView, Engine::Component);

    /// Puts the template "host/views/" + `name` in the overlay scene, laid out and ready to be touched.
    static Ref<HostView> Show(const std::string& name, std::string_view detail = {});
    void Close();

    /// The view "last_picture": all that the player saw last, which stays until it fades out.
    static Ref<HostView> ShowLastPicture();
    void FadeOut();

    /// What the view's size is measured by.
    Ref<Engine::SceneObject> Strip;
    /// The words that differ from one showing to the next.
    Ref<Engine::UiText> Detail;
    /// The same, where they may be of any length.
    Ref<Engine::LongText> Document;
    Ref<Engine::UiImage> Progress;
    Ref<Engine::UiButton> Accept;
    /// Covers `Accept` until there is something to accept.
    Ref<Engine::SceneObject> NotReady;
    Ref<Engine::UiButton> Decline;
    Ref<Engine::UiButton> Fail;
    Ref<Engine::UiButton> Pending;
    Ref<Engine::UiRawImage> Picture;
    /// Plays as the view is shown. Its `Url` is relative to the game's content.
    Ref<Engine::VideoPlayer> Film;
    Ref<Engine::Director> Farewell;

    static void Describe(FieldTable<HostView>& table);
};

/// What the simulated services have on offer.
class HostCatalog final : public Engine::Asset {
    QN_TYPE(HostCatalog, Engine::Asset);

    static std::shared_ptr<HostCatalog> Load();

    /// In dollars.
    double GetPrice(std::string_view packId) const;
    bool IsSoldOnce(std::string_view packId) const;

    /// The news page opens by itself once for each id.
    std::string NewsId;
    std::shared_ptr<Engine::Texture> NewsButton;

    static void Describe(FieldTable<HostCatalog>& table);

private:
    /// By how a pack's store id ends, after a dot.
    std::map<std::string, double> prices;
    double defaultPrice = 0;
    /// Ends of store ids, too.
    std::vector<std::string> soldOnce;
};

void RegisterHostTypes();

} // namespace Quenlo::Host
