#pragma once

#include "core/tasks/Task.h"
#include "engine/scene/Scenes.h"

#include <filesystem>
#include <memory>
#include <unordered_map>

namespace Quenlo::Engine {

class BundleFile;

/// An open bundle file and the assets that have been loaded from it. Opening reads only its table of contents; an
/// asset is decoded when first asked for, together with all it links to, whose bundles must be open by then.
///
/// Letting go of the last handle unloads the bundle: every `Ref` to its assets and templates reads as destroyed, while
/// a `shared_ptr` keeps its asset usable. Main thread only.
class AssetBundle final : public std::enable_shared_from_this<AssetBundle> {
public:
    /// A file that is open already gives the same bundle. Throws IOException, naming the file, when it is missing,
    /// cut off, damaged or no bundle at all.
    static std::shared_ptr<AssetBundle> Open(const std::filesystem::path& path);
    ~AssetBundle();

    const std::filesystem::path& GetFilePath() const;

    /// Always the same object for one GUID; of a template, its root (see `AssetCast`). Null when there is no such
    /// asset.
    std::shared_ptr<Object> LoadAsset(const std::string& guid);
    /// Decodes on the workers and spreads the rest over frames. Never ends inside this call.
    Task<std::shared_ptr<Object>> LoadAssetAsync(std::string guid);

    /// A scene's name is the last part of its path. Each scene has a bundle of its own.
    std::vector<std::string> GetScenePaths() const;
    /// Makes a live copy of the bundle's scene. Throws InvalidOperationException when it holds none.
    Ref<Scene> LoadScene(LoadSceneMode mode);
    Task<> LoadSceneAsync(LoadSceneMode mode);

private:
    class Registry;
    struct Slot;

    explicit AssetBundle(const std::filesystem::path& path);
    Slot* FindSlot(const std::string& guid) const;
    std::string GetSceneGuid() const;

    /// Shared with the workers that read from it.
    std::shared_ptr<const BundleFile> file;
    std::unordered_map<std::string, std::unique_ptr<Slot>> slotsByGuid;
};

/// Unloads the scene in the next frame, if it is still there.
Task<> UnloadSceneAsync(Ref<Scene> scene);

} // namespace Quenlo::Engine
