/*
 * Ties each currency type to its wire text and its catalog entry. WhenLoaded builds a map from
 * wire text to entry, and the lookups by text or by type read that map, so they work only once the
 * catalog is loaded. CheckCurrencies approaches from the other side, through the entries' own ids,
 * and so holds the ids, the types and the wire texts together.
 */
#include "model/config/catalogs/CurrencyCatalog.h"

namespace Quenlo::Vantrel {

void CurrencyCatalogEntry::Describe(FieldTable<CurrencyCatalogEntry>& table) {
    table.Field("type", &CurrencyCatalogEntry::Type);
    table.Field("startingBalance", &CurrencyCatalogEntry::StartingBalance);
    table.Field("viewConfig", &CurrencyCatalogEntry::ViewConfig);
    table.Field("collectUiView", &CurrencyCatalogEntry::CollectUiView);
    table.Field("textSpriteCode", &CurrencyCatalogEntry::TextSpriteCode);
}

bool CurrencyCatalog::ContainsEntryWithBackendId(std::string_view backendId) const {
    return currencyIdEntryMap.Contains(backendId);
}

const CurrencyCatalog::Entry& CurrencyCatalog::GetByBackendId(std::string_view backendId) const {
    const Entry* entry = currencyIdEntryMap.Find(backendId);
    // Two cases end here: the text belongs to no currency type, or WhenLoaded stored null because
    // no entry has that type.
    if (!entry || !*entry)
        throw KeyNotFoundException("There is no currency \"" + std::string(backendId) + "\"");
    return *entry;
}

const CurrencyCatalog::Entry& CurrencyCatalog::GetByCurrencyType(CurrencyType type) const {
    return GetByBackendId(EnumText(type));
}

CurrencyType CurrencyCatalog::GetCurrencyTypeByBackendId(std::string_view backendId) const {
    return GetByBackendId(backendId)->Type;
}

std::string CurrencyCatalog::GetBackendIdByCurrencyType(CurrencyType type) const {
    return std::string(EnumText(type));
}

std::vector<const Orvane::ICurrency*> CurrencyCatalog::GetCurrencies() const {
    std::vector<const Orvane::ICurrency*> currencies;
    // The pointers are borrowed from the shared entries, so they are good only while something
    // still owns those entries.
    for (const Entry& entry : entries)
        currencies.push_back(entry.get());
    return currencies;
}

void CurrencyCatalog::WhenLoaded() {
    // The keys are views that copy no text, so the map needs the texts from EnumText to outlive
    // it.
    for (const CurrencyType type : EnumValues<CurrencyType>())
        currencyIdEntryMap[EnumText(type)] = FindIn(entries, type, &CurrencyCatalogEntry::Type);
}

void CurrencyCatalog::CheckCurrencies() const {
    for (const CurrencyType type : EnumValues<CurrencyType>()) {
        const std::string id = GetBackendIdByCurrencyType(type);
        // Comes before the lines that dereference the entry.
        RequireEntry(id);
        RequireOfConfig(GetEntry(id)->Type == type, "\"" + id + "\" has the type of another currency");
        RequireOfConfig(GetEntry(id)->StartingBalance == 0, "\"" + id + "\" must start at 0, as the tutorial expects");
    }
}

void CurrencyCatalog::Describe(FieldTable<CurrencyCatalog>& table) {
    table.Check(&CurrencyCatalog::CheckCurrencies);
}

} // namespace Quenlo::Vantrel
