/*
 * Lists, for each section of the shop and web page configuration, its fields with a long name, a
 * short key and the member that holds the value. The keys need to be unique only within one type:
 * "pC" is the popup content of a shop section and also the price currency of an offline offer.
 * `LocalizedStringConfiguration` searches its own table at run time as well, so there the keys
 * serve as language codes for lookups.
 */
#include "model/config/remote/StoreSections.h"

namespace Quenlo::Vantrel {

void ShopSection::Describe(FieldTable<ShopSection>& table) {
    table.Field("Type", "t", &ShopSection::Type);
    table.Field("LocalizationKey", "lK", &ShopSection::LocalizationKey);
    table.Field("Items", "i", &ShopSection::Items);
    table.Field("PopupTitle", "pT", &ShopSection::PopupTitle);
    table.Field("PopupContent", "pC", &ShopSection::PopupContent);
    table.Field("PopupContentArgs", "pCA", &ShopSection::PopupContentArgs);
}

void ShopLayoutConfiguration::Describe(FieldTable<ShopLayoutConfiguration>& table) {
    table.Field("Sections", "s", &ShopLayoutConfiguration::Sections);
}

void OfflineIap::Describe(FieldTable<OfflineIap>& table) {
    table.Field("ViewId", "vI", &OfflineIap::ViewId);
    table.Field("PriceCurrency", "pC", &OfflineIap::PriceCurrency);
    table.Field("PriceAmount", "pA", &OfflineIap::PriceAmount);
    table.Field("OfflineRewards", "oR", &OfflineIap::OfflineRewards);
}

void OfflineIapConfiguration::Describe(FieldTable<OfflineIapConfiguration>& table) {
    table.Field("OfflineIaps", "oI", &OfflineIapConfiguration::OfflineIaps);
}

void AddressConfiguration::Describe(FieldTable<AddressConfiguration>& table) {
    // The key is "v", not an initial of the name, so it can't be worked out from the member.
    table.Field("URL", "v", &AddressConfiguration::URL);
}

// The code must equal a key exactly, so "zh_TW" gives `TwString`, while "zh-TW" or "DE" falls
// through to English. The result refers to a member of this object and must not outlive it.
const LocalizedStringConfiguration::Text&
LocalizedStringConfiguration::GetStringForLanguage(std::string_view code) const {
    // The keys of the table are the language codes.
    for (const FieldInfo& field : TypeOf<LocalizedStringConfiguration>().GetFields())
        if (field.Key == code)
            return *ValueCast<Text>(field.In(ValueOf(*this).Address));
    return EnString;
}

void LocalizedStringConfiguration::Describe(FieldTable<LocalizedStringConfiguration>& table) {
    // A new language needs only a member and a row here, since the lookup walks these rows. Every
    // row must hold a `Text`, because the lookup casts whichever member matches to that type.
    table.Field("DeString", "de", &LocalizedStringConfiguration::DeString);
    table.Field("RuString", "ru", &LocalizedStringConfiguration::RuString);
    table.Field("KoString", "ko", &LocalizedStringConfiguration::KoString);
    table.Field("PtString", "pt", &LocalizedStringConfiguration::PtString);
    table.Field("EnString", "en", &LocalizedStringConfiguration::EnString);
    table.Field("ItString", "it", &LocalizedStringConfiguration::ItString);
    table.Field("FrString", "fr", &LocalizedStringConfiguration::FrString);
    table.Field("ZhString", "zh", &LocalizedStringConfiguration::ZhString);
    table.Field("EsString", "es", &LocalizedStringConfiguration::EsString);
    table.Field("ArString", "ar", &LocalizedStringConfiguration::ArString);
    table.Field("TwString", "zh_TW", &LocalizedStringConfiguration::TwString);
    table.Field("JaString", "ja", &LocalizedStringConfiguration::JaString);
    table.Field("TrString", "tr", &LocalizedStringConfiguration::TrString);
}

void SettingsURLConfiguration::Describe(FieldTable<SettingsURLConfiguration>& table) {
    table.Field("ContactURL", "cU", &SettingsURLConfiguration::ContactURL);
    table.Field("PrivacyPolicyURL", "pU", &SettingsURLConfiguration::PrivacyPolicyURL);
    table.Field("ThirdPartyURL", "tPU", &SettingsURLConfiguration::ThirdPartyURL);
    table.Field("FooterURL", "fU", &SettingsURLConfiguration::FooterURL);
}

void PreRegistrationDatesConfig::Describe(FieldTable<PreRegistrationDatesConfig>& table) {
    table.Field("From", "f", &PreRegistrationDatesConfig::From);
    table.Field("DayCount", "d", &PreRegistrationDatesConfig::DayCount);
}

} // namespace Quenlo::Vantrel
