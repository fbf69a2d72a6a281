#pragma once

#include "engine/scene/Component.h"
#include "services/orvane/news/ManualNewsInteraction.h"

namespace Quenlo::Engine {
class Texture;
class UiRawImage;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// Shows the current news picture on the hub's news button.
class NewsImageComponent final : public Engine::Component {
    QN_TYPE(NewsImageComponent, Component);

    Ref<Engine::UiRawImage> NewsIcon;

    void Initialize(const Ref<const Orvane::ManualNewsInteraction>& newsInteraction) { interaction = newsInteraction; }
    /// Cheap enough for every frame. Once the news has taken its picture back, it does nothing until `Initialize`.
    void UpdateImage();
    /// Stops following the news; the picture stays.
    void Clear();
    /// Without a picture that can be read, the icon keeps the one it has.
    void SetImageData(std::span<const std::byte> bytes);

    /// Null for anything but a sound PNG or JPEG.
    static std::shared_ptr<Engine::Texture> LoadTexture(std::span<const std::byte> bytes);

    static void Describe(FieldTable<NewsImageComponent>& table);

private:
    void WhenDisabled() override { Clear(); }

    Ref<const Orvane::ManualNewsInteraction> interaction;
    std::shared_ptr<const Orvane::ManualNewsButtonHandler> currentButtonHandler;
};

} // namespace Quenlo::Vantrel
