/*
 * Gives a test its own content folder, cooks what it writes there and opens the bundles that come
 * out. The constructor registers the types, links the real library into the content and points the
 * engine at the output; after that a test writes sources, cooks, then loads. The sample asset and
 * component name their fields here, and the content uses those names.
 */
#include "support/CookTest.h"

#include "common/ProjectFolders.h"
#include "cook/Builder.h"
#include "cook/pipeline/SourceTree.h"
#include "core/bytes/Files.h"
#include "engine/application/Application.h"
#include "engine/assets/BundleLayout.h"

namespace Quenlo {

void Crate::WhenLoaded() {
    // Adds to the inner totals, not the inner weights, so nesting adds up: 2 holding 3 that holds
    // 4 gives 9 when loaded from the inside out, but 2 if the outer one comes first.
    TotalWeight += Weight;
    for (const std::shared_ptr<Crate>& inner : Holds)
        TotalWeight += inner->TotalWeight;
}

void Crate::Describe(FieldTable<Crate>& table) {
    table.Field("weight", &Crate::Weight);
    table.Field("label", &Crate::Label).Names("text key");
    table.Field("holds", &Crate::Holds);
    table.Field("spare", &Crate::Spare);
    table.Field("lid", &Crate::Lid);
}

void Winch::Describe(FieldTable<Winch>& table) {
    table.Field("turns", &Winch::Turns);
    table.Field("load", &Winch::Load);
    table.Field("hook", &Winch::Hook);
    table.Field("partner", &Winch::Partner);
    table.Field("onRaised", &Winch::OnRaised);
    table.Method("Turn", &Winch::Turn);
}

CookTest::CookTest()
    : settings{.Content = dataFolder / "content",
               .TestContent = dataFolder / "test-content",
               .Output = dataFolder / "assets",
               .TestOutput = dataFolder / "test-assets",
               .Work = dataFolder / "work",
               .Cache = dataFolder / "cache"} {
    Cook::RegisterCookTypes();
    RegisterTypes<Crate, Winch>();
    create_directories(settings.Content);
    // The parent folder must exist before the link. Removing the data folder later deletes only
    // the link, not the library behind it.
    create_directory_symlink(Tools::ProjectFolder() / "content" / "lib", settings.Content / "lib");
    // Replaces the path set at launch, so this must come after the base constructor.
    Engine::Application::GetSettings().StreamingAssetsPath = settings.Output;
}

void CookTest::Write(const std::string& file, std::string_view text) const {
    WriteFileAtomically(Cook::SourceTree(settings).Locate(file), text, Durability::Cached);
}

Cook::CookReport CookTest::CookAll() const {
    return Cook::CookContent(settings);
}

std::string CookTest::CookFault() const {
    try {
        CookAll();
        return {};
    } catch (const Cook::ContentException& error) {
        return error.what();
    }
}

std::filesystem::path CookTest::GetBundlePath(std::string_view name) const {
    return Engine::BundleLayout::GetBundlePath(settings.Output, name);
}

std::shared_ptr<Engine::AssetBundle> CookTest::OpenBundle(std::string_view name) const {
    return Engine::AssetBundle::Open(GetBundlePath(name));
}

} // namespace Quenlo
