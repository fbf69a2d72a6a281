/*
 * Polls a news interaction for its button handler and, when that changes, decodes the new
 * handler's bytes into the icon's texture. Initialize supplies the interaction, which is followed
 * until Clear drops it.
 */
#include "screens/hub/NewsImageComponent.h"

#include "engine/render/assets/Texture.h"
#include "engine/ui/graphics/UiRawImage.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void NewsImageComponent::Describe(FieldTable<NewsImageComponent>& table) {
    table.Field("newsIcon", &NewsImageComponent::NewsIcon).Required();
}

void NewsImageComponent::UpdateImage() {
    // A handler that is still null equals the initial null, so the component goes on waiting
    // instead of clearing. An unchanged handler costs no second decode.
    if (!interaction || interaction->GetButtonHandler() == currentButtonHandler)
        return;
    currentButtonHandler = interaction->GetButtonHandler();
    if (currentButtonHandler)
        SetImageData(currentButtonHandler->GetButtonImageData());
    else
        Clear();
}

void NewsImageComponent::Clear() {
    interaction = nullptr;
    currentButtonHandler = nullptr;
}

void NewsImageComponent::SetImageData(std::span<const std::byte> bytes) {
    NewsIcon->SetEnabled(true);
    if (const std::shared_ptr<Texture> texture = LoadTexture(bytes))
        NewsIcon->SetTexture(texture);
}

std::shared_ptr<Texture> NewsImageComponent::LoadTexture(std::span<const std::byte> bytes) {
    try {
        return Texture::FromImage(Image::Decode(bytes));
    } catch (const std::exception&) {
        return nullptr;
    }
}

} // namespace Quenlo::Vantrel
