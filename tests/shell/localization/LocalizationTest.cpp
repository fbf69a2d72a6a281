/*
 * Checks language code parsing, the loading and switching of text tables, fallback for missing
 * texts, Arabic shaping and localizer components. Most tests hand a fake loader to
 * `L10n::InitAsync`, let frames pass until the load is over and then compare looked-up texts. The
 * loader's key table sets the order of the texts: the value at an index in a language table
 * belongs to the key at the same index. One test reads the game's own tables through the resource
 * loader instead.
 */
#include "engine/application/EnginePreferences.h"
#include "engine/scene/SceneObject.h"
#include "shell/localization/BaseLocalizer.h"
#include "shell/localization/L10n.h"
#include "shell/localization/LanguageCodes.h"
#include "support/EngineTest.h"

#include <map>

namespace Quenlo {
namespace {

/// Serves each table a frame after it is asked for.
struct Shelf : ILocalizationLoader {
    TableLoad LoadKeysAsync() override { return Serve("key"); }
    TableLoad LoadTranslationsAsync(const std::string& code) override { return Serve(code); }
    void UnloadTranslations(const std::string& code) override { Unloaded.push_back(code); }

    TableLoad Serve(std::string name) {
        // The wait keeps a load unfinished when the call returns, which the tests of early lookups
        // and of superseded switches rely on.
        co_await NextFrame();
        if (!Tables.contains(name))
            co_return nullptr;
        auto table = std::make_shared<LocalizationAsset>();
        table->Values = Tables.at(name);
        co_return table;
    }

    // Empty strings are the gaps that the fallback test needs. The "de" row has one value for
    // three keys, so loading it must fail.
    std::map<std::string, std::vector<std::string>> Tables{
        {"key", {"hello", "keys", "nowhere"}}, {"en", {"Hello", "{0} keys", ""}}, {"ru", {"Привет", "", ""}},
        {"es", {"Hola", "{0} llaves", "-"}},   {"ar", {"لا\nبب", "", ""}},        {"de", {"Hallo"}}};
    std::vector<std::string> Unloaded;
};

class Label : public BaseLocalizer {
    QN_TYPE(Label, BaseLocalizer);

    std::string Text = "hello";

    std::string GetTextContent() const override { return Text; }
    void SetTextContent(const std::string& text) override { Text = text; }
};

class LocalizationTest : public EngineTest {
protected:
    // Two frames are enough for the shelf's tables. `GetResult` rethrows the error of a failed
    // load, so callers can wrap this in `EXPECT_THROW`.
    void Finish(const Task<>& load) {
        Frames(2);
        load.GetResult();
    }

    std::shared_ptr<Shelf> shelf = std::make_shared<Shelf>();
};

TEST_F(LocalizationTest, DeviceCodesMapOntoSupportedOnes) {
    const std::pair<const char*, const char*> cases[] = {{" EN-us ", "en"},    {"pt_BR", "pt"},           {"", "en"},
                                                         {"zh-TW", "zh-hant"}, {"zh-Hant-CN", "zh-hant"}, {"sv", "en"},
                                                         {"zh-Hans-HK", "zh"}};
    for (const auto& [raw, code] : cases)
        EXPECT_EQ(LanguageCodes::Parse(raw), code) << raw;
    // With "zh-hant" gone from the list, the code that gave "zh-hant" above now ends at "en".
    LanguageCodes::Supported() = {"en", "ru", "es"};
    EXPECT_EQ(LanguageCodes::Parse("zh-TW"), "en");
}

TEST_F(LocalizationTest, TheStoredChoiceWinsAndGapsFallBackToEnglishThenToTheKey) {
    EXPECT_THROW(L10n::GetText("hello"), InvalidOperationException);
    // Stored before the init, so that "ru" beats the "es" passed in below.
    Engine::EnginePreferences::SetString("LocalizationManager.OverriddenLanguage", "ru");
    const Task<> load = L10n::InitAsync(shelf, "es");
    EXPECT_THROW(L10n::GetText("hello"), InvalidOperationException);
    Finish(load);

    EXPECT_EQ(L10n::GetText("hello"), "Привет");
    // The Russian value is empty, so the English "{0} keys" is taken and filled with 3. "nowhere"
    // is empty in both tables and comes back as its own key.
    EXPECT_EQ(L10n::GetText("keys", 3), "3 keys");
    EXPECT_EQ(L10n::GetText("nowhere"), "nowhere");
    EXPECT_EQ(L10n::GetText("unknown {0}", 3), "unknown {0}");
    // The code matches the current language whatever its case, so the task is done without a frame
    // passing.
    EXPECT_TRUE(L10n::SwitchLanguageAsync("RU").IsDone());
}

TEST_F(LocalizationTest, ALaterSwitchSupersedesARunningOneAndBadTablesFailTheirs) {
    const Task<> russian = L10n::InitAsync(shelf, "ru");
    // The Russian load has had no frame yet, so this switch cancels it.
    Finish(L10n::SwitchLanguageAsync("es"));
    EXPECT_EQ(russian.GetStatus(), TaskStatus::Canceled);
    EXPECT_EQ(L10n::GetText("keys", 2), "2 llaves");

    EXPECT_THROW(Finish(L10n::SwitchLanguageAsync("de")), ArgumentOutOfRangeException);
    EXPECT_THROW(Finish(L10n::SwitchLanguageAsync("fr")), MissingReferenceException);
    // Neither the canceled "ru" nor the failed "de" and "fr" are unloaded, only the table that had
    // been in use.
    EXPECT_THAT(shelf->Unloaded, testing::ElementsAre("es"));
}

TEST_F(LocalizationTest, TheCookedTablesServeEveryLanguageOfTheGame) {
    RegisterTypes<LocalizationAsset>();
    L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "en").Detach();
    for (const char* language : {"es", "ru", "en"}) {
        const Task<> load = L10n::SwitchLanguageAsync(language);
        ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
        EXPECT_EQ(L10n::GetText("value_currency", "$", 5), "$ 5") << language;
    }
}

TEST_F(LocalizationTest, ArabicIsShapedLineByLine) {
    Finish(L10n::InitAsync(shelf, "ar"));
    // The first line becomes a single ligature. The second holds the final form before the initial
    // one, so letters are in visual order while the lines keep theirs.
    EXPECT_EQ(L10n::GetText("hello"), "\uFEFB\n\uFE90\uFE91");
    EXPECT_EQ(L10n::GetUnshapedText("hello"), "لا\nبب");
}

TEST_F(LocalizationTest, OnlyAStaticLocalizerTranslatesItsDesignedTextWhenItStarts) {
    Finish(L10n::InitAsync(shelf, "ru"));
    const Ref<Engine::SceneObject> object = Engine::SceneObject::Create("Labels");
    const Ref<Label> fixed = object->AddComponent<Label>(), changing = object->AddComponent<Label>();
    fixed->AllCaps = true;
    changing->Dynamic = true;
    // The Russian table has a gap here, so the English text is used, while `fixed` finds its
    // designed text "hello" as a key and gets it in capitals.
    changing->Localize("keys", 5);
    Frames();
    EXPECT_EQ(fixed->Text, "ПРИВЕТ");
    EXPECT_EQ(changing->Text, "5 keys");
}

} // namespace
} // namespace Quenlo
