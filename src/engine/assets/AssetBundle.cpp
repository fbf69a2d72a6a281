/*
 * Opens bundle files and loads their assets, following links into any other open bundle. The
 * registry finds slots by guid and is the source that ReadAsset works from; a slot supplies its
 * document, decoded ahead or read on the spot, and keeps the loaded asset. Asynchronous loading
 * lists what is missing, has it decoded by workers, and then builds the assets one by one within
 * the loading allowance.
 */
#include "engine/assets/AssetBundle.h"

#include "core/object/ProcessWide.h"
#include "core/tasks/Workers.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/IStreamedAsset.h"
#include "engine/assets/Template.h"
#include "engine/assets/UnusedAssets.h"
#include "engine/assets/loading/AssetReader.h"
#include "engine/assets/loading/BundleFile.h"
#include "engine/assets/loading/LoadingAllowance.h"

#include <fmt/format.h>

#include <unordered_set>

namespace Quenlo::Engine {
namespace {

struct DecodedAsset {
    JsonValue Document;
    // Worked out where the asset is decoded, so the worker bears that cost too. It reads Document,
    // which must therefore be declared before it.
    size_t Effort = LoadingAllowance::EffortOf(Document);
};

} // namespace

/// One asset of a bundle: still in the file, being decoded, or loaded.
struct AssetBundle::Slot {
    AssetBundle& Bundle;
    const BundleEntry& Entry;
    Task<std::shared_ptr<DecodedAsset>> Decoding;
    LoadedAsset Loaded;

    // The task holds the file, which owns the entry, and not the bundle. The bundle may thus close
    // while a worker is still reading.
    void StartDecoding() {
        if (!Decoding.IsSet())
            Decoding = Workers::Run(
                [file = Bundle.file, &entry = Entry] { return std::make_shared<DecodedAsset>(file->Read(entry)); });
    }

    // Gives out a decoded document once and forgets the task, since the document is moved from. If
    // decoding was never started or is not finished, the file is read here and now.
    JsonValue TakeDocument() {
        const Task<std::shared_ptr<DecodedAsset>> decoding = std::exchange(Decoding, {});
        if (decoding.IsSet() && decoding.IsDone())
            return std::move(decoding.GetResult()->Document);
        return Bundle.file->Read(Entry);
    }

    void Keep(LoadedAsset asset) {
        Loaded = std::move(asset);
        // The reader holds the file as well, so a streamed asset can go on reading after its
        // bundle has closed.
        if (auto* streamed = dynamic_cast<IStreamedAsset*>(Loaded.Main.get()))
            streamed->StreamFrom([file = Bundle.file, &entry = Entry] { return file->Read(entry); });
    }
};

/// The open bundles, across which links are followed.
class AssetBundle::Registry final : public AssetSource {
public:
    /// A slot that stays valid, because its bundle is held open.
    using HeldSlot = std::shared_ptr<Slot>;

    // Plain pointers, so the registry keeps no bundle open; each bundle takes itself out in its
    // destructor.
    std::vector<AssetBundle*> Bundles;

    std::shared_ptr<Asset> FindLoaded(const std::string& path) override { return GetSlot(path).Loaded.Main; }
    JsonValue ReadDocument(const std::string& path) override { return GetSlot(path).TakeDocument(); }
    void Keep(LoadedAsset asset) override { GetSlot(asset.Path).Keep(std::move(asset)); }

    /// What loading an asset would read, each after what it links to as far as cycles allow.
    std::vector<HeldSlot> ListMissing(Slot& slot) {
        std::unordered_set<const Slot*> seen;
        std::vector<HeldSlot> missing;
        AddMissing(slot, seen, missing);
        return missing;
    }

private:
    // Searches all open bundles, so a link may lead out of its own. If the target's bundle is not
    // open, this throws.
    Slot& GetSlot(const std::string& path) const {
        const std::string guid = GuidOfPath(path);
        for (const AssetBundle* bundle : Bundles)
            if (Slot* slot = bundle->FindSlot(guid))
                return *slot;
        throw InvalidOperationException(fmt::format("the bundle that holds \"{}\" is not open", path));
    }

    void AddMissing(Slot& slot, std::unordered_set<const Slot*>& seen, std::vector<HeldSlot>& missing) const {
        // Stops at loaded assets and at slots already visited, which ends cycles. If A and B link
        // to each other, starting at A lists B and then A.
        if (slot.Loaded.Main || !seen.insert(&slot).second)
            return;
        for (const std::string& link : slot.Entry.Links)
            AddMissing(GetSlot(link), seen, missing);
        // Points to the slot but shares ownership of its bundle, so the bundle stays open as long
        // as the list exists.
        missing.emplace_back(slot.Bundle.shared_from_this(), &slot);
    }
};

std::shared_ptr<AssetBundle> AssetBundle::Open(const std::filesystem::path& path) {
    std::vector<AssetBundle*>& open = ProcessWide<Registry>().Bundles;
    // A path that is already open gives the same bundle again, so its assets are not loaded twice.
    for (AssetBundle* bundle : open)
        if (bundle->GetFilePath() == path)
            return bundle->shared_from_this();
    const std::shared_ptr<AssetBundle> bundle(new AssetBundle(path));
    // Registered only after the file was opened, so a failing constructor leaves no entry behind.
    open.push_back(bundle.get());
    return bundle;
}

AssetBundle::AssetBundle(const std::filesystem::path& path) : file(std::make_shared<BundleFile>(path)) {
    // Each slot is allocated by itself and keeps its address for the life of the bundle, which the
    // pointers handed out by FindSlot depend on.
    for (const BundleEntry& entry : file->GetEntries())
        slotsByGuid.emplace(GuidOfPath(entry.Path), std::make_unique<Slot>(*this, entry));
}

AssetBundle::~AssetBundle() {
    // Taken out first, so that links no longer lead into a bundle that is being destroyed.
    std::erase(ProcessWide<Registry>().Bundles, this);
    for (const auto& [guid, slot] : slotsByGuid)
        if (slot->Loaded.Main)
            RetireAsset(std::move(slot->Loaded));
}

const std::filesystem::path& AssetBundle::GetFilePath() const {
    return file->GetPath();
}

AssetBundle::Slot* AssetBundle::FindSlot(const std::string& guid) const {
    const auto found = slotsByGuid.find(guid);
    return found == slotsByGuid.end() ? nullptr : found->second.get();
}

// A guid that this bundle lacks gives null, even if another open bundle has it; only links are
// followed across bundles.
std::shared_ptr<Object> AssetBundle::LoadAsset(const std::string& guid) {
    const Slot* slot = FindSlot(guid);
    return slot ? ReadAsset(ProcessWide<Registry>(), slot->Entry.Path) : nullptr;
}

Task<std::shared_ptr<Object>> AssetBundle::LoadAssetAsync(std::string guid) {
    // Holds every bundle involved open across the waits below.
    std::vector<Registry::HeldSlot> missing;
    std::exception_ptr error;
    // A link into a bundle that is not open is noted here and thrown after the first wait, so a
    // failure comes no earlier than a success could.
    try {
        if (Slot* wanted = FindSlot(guid))
            missing = ProcessWide<Registry>().ListMissing(*wanted);
    } catch (const Exception&) {
        error = std::current_exception();
    }
    // All decoding is started before anything is waited for, so the workers can share it out.
    for (const Registry::HeldSlot& slot : missing)
        slot->StartDecoding();
    co_await NextFrame();
    if (error)
        std::rethrow_exception(error);

    // Everything is decoded first, because one asset of a cycle pulls in all the others.
    for (const Registry::HeldSlot& slot : missing)
        while (slot->Decoding.IsSet() && !slot->Decoding.IsDone())
            co_await NextFrame();
    for (const Registry::HeldSlot& slot : missing) {
        // The task may be gone by now, because reading an earlier asset of the list, or another
        // load, took the document. Then nothing is left to pay for. Otherwise the asset waits for
        // a frame whose allowance covers its effort.
        while (slot->Decoding.IsSet() && !LoadingAllowance::TrySpend(slot->Decoding.GetResult()->Effort))
            co_await NextFrame();
        ReadAsset(ProcessWide<Registry>(), slot->Entry.Path);
    }
    co_return LoadAsset(guid);
}

std::vector<std::string> AssetBundle::GetScenePaths() const {
    std::vector<std::string> paths;
    for (const BundleEntry& entry : file->GetEntries())
        if (entry.IsScene)
            paths.push_back(entry.Path);
    return paths;
}

std::string AssetBundle::GetSceneGuid() const {
    const std::vector<std::string> paths = GetScenePaths();
    // A bundle with several scenes answers with the first one in its file.
    if (paths.empty())
        throw InvalidOperationException(GetFilePath().string() + " holds no scene");
    return GuidOfPath(paths.front());
}

Ref<Scene> AssetBundle::LoadScene(LoadSceneMode mode) {
    // The hooks of the scene that leaves may let go of this bundle.
    const std::shared_ptr<AssetBundle> self = shared_from_this();
    // The guid comes from an entry marked as a scene, which is what the unchecked cast relies on.
    const auto scene = std::static_pointer_cast<SceneAsset>(LoadAsset(GetSceneGuid()));
    return Scenes::Load(scene->Objects, mode);
}

Task<> AssetBundle::LoadSceneAsync(LoadSceneMode mode) {
    // Spreads the loading over frames, so that LoadScene, which loads without waiting, finds the
    // asset ready.
    const Task<std::shared_ptr<Object>> loading = LoadAssetAsync(GetSceneGuid());
    co_await loading;
    LoadScene(mode);
}

Task<> UnloadSceneAsync(Ref<Scene> scene) {
    // The scene stays for at least the rest of this frame, so the caller's code can finish before
    // its objects go.
    co_await NextFrame();
    Scenes::Unload(scene);
}

} // namespace Quenlo::Engine
