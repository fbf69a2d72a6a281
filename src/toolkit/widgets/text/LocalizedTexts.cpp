/*
 * Gives texts the font and material of the current language, access to their content, and events
 * for tapped links. TrackedProperties looks up the entry for the language and loads its assets on
 * first use, keeping one loaded entry at a time. Loading another releases the previous one, so a
 * font or material taken from an entry should not be kept across a change of language.
 */
#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "engine/ui/text/UiText.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "shell/localization/L10n.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"
#include "toolkit/widgets/text/TrackedProperties.h"
#include "toolkit/widgets/text/UiTextLocalizer.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void TrackedProperties::LocalizedAsset::Describe(FieldTable<LocalizedAsset>& table) {
    table.Field("languageCode", &LocalizedAsset::LanguageCode);
    table.Field("material", &LocalizedAsset::Material);
    table.Field("materialReference", &LocalizedAsset::MaterialReference);
    table.Field("font", &LocalizedAsset::Font);
    table.Field("fontReference", &LocalizedAsset::FontReference);
}

void TrackedProperties::Describe(FieldTable<TrackedProperties>& table) {
    table.Field("localizedAssets", &TrackedProperties::localizedAssets).Required();
}

const TrackedProperties::LocalizedAsset& TrackedProperties::GetLocalizedAssets() {
    if (localizedAssets.empty())
        throw ArgumentOutOfRangeException("The text style has no localized assets");
    // Before localization is up, English is assumed. A language without an entry gets the first
    // one, which makes the order of the list matter.
    const std::string language = L10n::IsLocalizationManagerInitialised() ? L10n::GetLanguage() : "en";
    const auto match = std::ranges::find(localizedAssets, language, &LocalizedAsset::LanguageCode);
    LocalizedAsset& entry = match != localizedAssets.end() ? *match : localizedAssets.front();
    // Entries with both assets already set never load. If either is missing, both are replaced by
    // what the references yield.
    if (!entry.Font || !entry.Material)
        Load(entry);
    return entry;
}

void TrackedProperties::Load(LocalizedAsset& entry) {
    UnloadFontAssets();
    assetLoader = AssetLoader::Create();
    for (const AssetReference& reference : {entry.FontReference, entry.MaterialReference})
        if (reference.RuntimeKeyIsValid())
            assetLoader->AddAssetReference(reference);
    assetLoader->Load();
    entry.Font = assetLoader->GetAsset<Font>(entry.FontReference);
    entry.Material = assetLoader->GetAsset<FontMaterial>(entry.MaterialReference);
    // Points into localizedAssets, so the list must not move its entries while one is loaded.
    loadedEntry = &entry;
}

void TrackedProperties::UnloadFontAssets() {
    // Clears the entry before its loader is disposed, so it does not go on pointing to released
    // assets. Entries filled in by content are left alone. Both members end up null, so a second
    // call does nothing.
    if (LocalizedAsset* entry = std::exchange(loadedEntry, nullptr)) {
        entry->Font = nullptr;
        entry->Material = nullptr;
    }
    if (const std::shared_ptr<AssetLoader> loader = std::move(assetLoader))
        loader->Dispose();
}

void UiTextLocalizer::Describe(FieldTable<UiTextLocalizer>& table) {
    table.Field("textComponent", &UiTextLocalizer::textComponent);
}

RichText& UiTextLocalizer::GetTextComponent() const {
    // Falls back to the text on the same object, looked up on each call. One of the two must
    // exist, since the result is dereferenced.
    return *(textComponent ? textComponent : GetOwner().GetComponent<RichText>());
}

std::string UiTextLocalizer::GetTextContent() const {
    return GetTextComponent().GetText();
}

void UiTextLocalizer::SetTextContent(const std::string& text) {
    GetTextComponent().SetText(text);
}

void HyperlinkTextEventDispatcher::Describe(FieldTable<HyperlinkTextEventDispatcher>& table) {
    table.Field("uiText", &HyperlinkTextEventDispatcher::uiText);
}

void HyperlinkTextEventDispatcher::WhenClicked(const PointerEvent& pointer) {
    if (!uiText)
        return;
    // A tap beside the links, or on one with an empty id, raises nothing.
    if (const std::optional<std::string> link = uiText->FindLinkAt(pointer.Position); link && !link->empty())
        OnLinkClicked.Raise(*link);
}

} // namespace Quenlo::Vantrel
