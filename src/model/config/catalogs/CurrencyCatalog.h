#pragma once

#include "core/containers/OrderedMap.h"
#include "model/config/CurrencyType.h"
#include "model/config/catalogs/Catalog.h"
#include "services/orvane/persistence/currency/ICurrency.h"

namespace Quenlo::Vantrel {

class CurrencyCatalogEntry final : public CatalogEntry, public Orvane::ICurrency {
    QN_TYPE(CurrencyCatalogEntry, CatalogEntry);

    CurrencyType Type{};
    int StartingBalance = 0;
    Engine::AssetReference ViewConfig;
    Engine::AssetReference CollectUiView;
    /// The markup that shows the currency's icon inside a text.
    std::string TextSpriteCode;

    std::string GetId() const override { return Id; }
    int64_t GetInitialBalance() const override { return StartingBalance; }

    static void Describe(FieldTable<CurrencyCatalogEntry>& table);
};

/// One entry for each `CurrencyType`. A backend id is the type's wire text, such as "gold-bars".
class CurrencyCatalog final : public Catalog<CurrencyCatalogEntry> {
    QN_TYPE(CurrencyCatalog, Catalog<CurrencyCatalogEntry>);

    using Entry = std::shared_ptr<CurrencyCatalogEntry>;

    /// True for the id of every `CurrencyType`. Ask this first about an id that comes from outside.
    bool ContainsEntryWithBackendId(std::string_view backendId) const;

    /// These three throw `KeyNotFoundException` when there is no such entry.
    const Entry& GetByBackendId(std::string_view backendId) const;
    const Entry& GetByCurrencyType(CurrencyType type) const;
    CurrencyType GetCurrencyTypeByBackendId(std::string_view backendId) const;

    std::string GetBackendIdByCurrencyType(CurrencyType type) const;
    /// Every entry, as the currency manager takes them.
    std::vector<const Orvane::ICurrency*> GetCurrencies() const;

    void WhenLoaded() override;

    static void Describe(FieldTable<CurrencyCatalog>& table);

private:
    void CheckCurrencies() const;

    OrderedMap<std::string_view, Entry> currencyIdEntryMap;
};

} // namespace Quenlo::Vantrel
