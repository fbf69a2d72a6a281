/*
 * Checks loading assets and scenes from bundles, and the counting that decides when a bundle
 * closes. A loader takes references, loads them at once or through a task, hands out the assets
 * and gives up its share on Dispose. Open() lists the bundles still loaded after each step, which
 * shows whether a share was lost or released twice. The failure tests swap in a catalog of their
 * own.
 */
#include "shell/asset_bundles/AssetLoader.h"

#include "core/bytes/Files.h"
#include "engine/application/Application.h"
#include "engine/assets/BundleLayout.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "shell/asset_bundles/BundleResources.h"
#include "support/EngineTest.h"

namespace Quenlo {
namespace {

using namespace Engine;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

/// The paints and the varnishes are two bundles that both need the shaders.
class AssetLoaderTest : public EngineTest {
protected:
    static std::shared_ptr<AssetLoader> Loaded(const AssetReference& reference) {
        const std::shared_ptr<AssetLoader> loader = AssetLoader::Create(reference);
        loader->Load();
        return loader;
    }

    static std::vector<std::string> Open() { return BundleResources::GetLoadedBundleNames(); }

    /// Points the game at a folder whose catalog is this text, beside the real bundles.
    void UseCatalog(const std::string& text) {
        // A reference to the setting itself, so the assignment at the end redirects the game.
        // Until then it still names the real folder, which the link needs as its target.
        std::filesystem::path& cooked = Application::GetSettings().StreamingAssetsPath;
        WriteFileAtomically(BundleLayout::GetCatalogPath(dataFolder), text, Durability::Cached);
        // The name "any" only serves to build a path whose parent is the bundle folder; no such
        // bundle has to exist.
        std::filesystem::create_directory_symlink(BundleLayout::GetBundlePath(cooked, "any").parent_path(),
                                                  BundleLayout::GetBundlePath(dataFolder, "any").parent_path());
        cooked = dataFolder;
    }

    const AssetReference red = AssetReference::FromPath("tests/paints/tins/red");
    const AssetReference brush = AssetReference::FromPath("tests/paints/tins/brush");
    const AssetReference gloss = AssetReference::FromPath("tests/varnishes/gloss");
};

TEST_F(AssetLoaderTest, ABundleGoesWhenItsLastUserDoesAndItsDependencyWhenNoBundleNeedsIt) {
    const auto first = Loaded(red), second = Loaded(red), other = Loaded(gloss);
    const std::shared_ptr<Material> paint = first->GetAsset<Material>(red);
    EXPECT_EQ(paint, second->GetAsset<Material>(red));
    EXPECT_THAT(Open(), ElementsAre("shaders", HasSubstr("paints"), HasSubstr("varnishes")));

    first->Dispose();
    // A repeated Dispose must not give up a second share, or the paints would close while the
    // second loader still uses them.
    first->Dispose();
    EXPECT_EQ(Open().size(), 3u);
    second->Dispose();
    EXPECT_THAT(Open(), ElementsAre("shaders", HasSubstr("varnishes")));
    // The shared pointer is still held, but the asset went with its bundle, so a Ref made from it
    // tests as false.
    EXPECT_FALSE(Ref<Material>(paint));
    other->Dispose();
    EXPECT_THAT(Open(), IsEmpty());
    // The asset is a material, so asking for a scene object fails and must leave no count behind
    // for UnloadAsset to release.
    EXPECT_THROW(BundleResources::LoadAsset<SceneObject>(red), ArgumentException);
    EXPECT_THROW(BundleResources::UnloadAsset(red), InvalidOperationException) << "a failed load is not counted";
}

TEST_F(AssetLoaderTest, ABatchArrivesLaterAndATemplateCanBeTakenByItsComponent) {
    AssetLoaderFactory factory;
    const auto loader = factory.NewLoader();
    // A loader made by the factory refuses to load synchronously.
    EXPECT_THROW(loader->Load(), NotSupportedException);
    // The brush is added twice but loaded once, hence two assets below.
    for (const AssetReference& reference : {brush, gloss, brush})
        loader->AddAssetReference(reference);
    int completions = 0;
    loader->OnComplete.Add([&](AssetLoader&) { ++completions; });
    const Task<> load = loader->LoadAsync();
    // While loading, assets cannot be read and references cannot be added.
    EXPECT_THROW(loader->GetAsset(brush), InvalidOperationException);
    EXPECT_THROW(loader->AddAssetReference(red), NotSupportedException);

    ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(loader->GetLoadedAssets().size(), 2u);
    // The brush is a template: asked for by component type, it gives the component that belongs to
    // the same scene object.
    EXPECT_EQ(&loader->GetAsset<MeshRenderer>(brush)->GetOwner(), loader->GetAsset<SceneObject>(brush).get());
    EXPECT_THAT([&] { loader->GetAsset<Material>(brush); },
                ThrowsMessage<ArgumentException>(HasSubstr("is not the type")));

    // Disposing the factory also disposes the loaders it made, so this one no longer knows the
    // brush.
    factory.Dispose();
    EXPECT_THAT(Open(), IsEmpty());
    EXPECT_THROW(loader->GetAsset(brush), ArgumentOutOfRangeException);
}

TEST_F(AssetLoaderTest, ALoaderDisposedAndDroppedWhileLoadingUnloadsWhatStillArrives) {
    auto loader = AssetLoader::Create(red);
    loader->AddAssetReference(gloss);
    loader->OnComplete.Add([](AssetLoader&) { ADD_FAILURE(); });
    const Task<> load = loader->LoadAsync();
    // Moves the test's pointer into a temporary that dies at the end of this statement, so the
    // loader is disposed and dropped while its load is under way.
    std::exchange(loader, nullptr)->Dispose();
    EXPECT_EQ(load.GetStatus(), TaskStatus::Canceled);
    // The task is cancelled at once, but bundles may still arrive later and have to be unloaded
    // then, with no loader left in the test's hands.
    EXPECT_TRUE(RunUntil([] { return Open().empty(); }));
}

TEST_F(AssetLoaderTest, AFailedLoadFailsItsTaskAndIsStillReleased) {
    // Two ways to fail: "ghost" is listed in a bundle that opens but does not contain it, and
    // "lost" is in a bundle that has no file.
    UseCatalog(R"({"assets":[{"guid":"ghost","bundle":1},{"guid":"lost","bundle":2}],
                   "bundles":[{"id":1,"name":"shaders"},{"id":2,"name":"gone"}]})");
    const auto loader = AssetLoader::Create(AssetReference("ghost"));
    const Task<> load = loader->LoadAsync();
    ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
    EXPECT_EQ(loader->GetStatus(), AssetLoaderStatus::Failed);
    EXPECT_THAT([&] { load.GetResult(); }, ThrowsMessage<ArgumentException>("Asset ghost not found in its bundle"));
    // A failed loader still holds the bundle it opened until it is disposed.
    loader->Dispose();
    EXPECT_THAT(Open(), IsEmpty());

    EXPECT_THAT([] { Loaded(AssetReference("lost")); },
                ThrowsMessage<IOException>(AllOf(HasSubstr("Unable to load bundle gone"), HasSubstr("gone.bundle"))));
    // The replaced catalog does not list the red paint, so the lookup fails before any bundle is
    // opened.
    EXPECT_THAT([&] { Loaded(red); }, ThrowsMessage<ArgumentException>(HasSubstr("Invalid to find asset with guid")));
}

TEST_F(AssetLoaderTest, ADamagedCatalogIsAnErrorThatNamesIt) {
    // The text breaks off inside the list; the error has to name the catalog file, not just the
    // parsing problem.
    UseCatalog(R"({"assets":[)");
    EXPECT_THAT([&] { Loaded(red); }, ThrowsMessage<IOException>(HasSubstr("catalog.json")));
}

TEST_F(AssetLoaderTest, ASceneTakesItsBundleWithIt) {
    const AssetReference studio = AssetReference::FromPath("tests/paints/studio");
    const Task<> load = BundleResources::LoadSceneAsync(studio, LoadSceneMode::Additive);
    ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
    EXPECT_TRUE(Scenes::FindObject("easel"));

    BundleResources::UnloadSceneAsync(studio).Detach();
    // The bundle is closed as soon as unloading starts, while the scene's objects are gone only
    // after the frames have run.
    EXPECT_THAT(Open(), IsEmpty());
    Frames();
    EXPECT_FALSE(Scenes::FindObject("easel"));
}

} // namespace
} // namespace Quenlo
