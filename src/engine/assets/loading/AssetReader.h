#pragma once

#include "engine/assets/loading/LoadedAsset.h"

namespace Quenlo::Engine {

/// The member under which the document of a scene or a scene object lists its components and children.
inline constexpr std::string_view PartsKey = "$parts";

/// An asset's document is wrong. The message leads to the value: "screens/shop: Shop/Buy:Button: onClick.1: ...".
struct AssetException : FormatException {
    AssetException(const std::string& path, const std::string& reason)
        : FormatException(path + ": " + reason), Path(path) {}

    std::string Path;
};

/// Runs an action on one part of an asset. What it throws leaves as an `AssetException` that names the part.
void AtPart(const std::string& assetPath, const Object& part, const std::function<void()>& action);

/// Where documents come from and loaded assets stay: the open bundles, or the files that `cook` is checking.
class AssetSource {
public:
    /// Null when the asset is not loaded yet. Throws when there is none at that path.
    virtual std::shared_ptr<Asset> FindLoaded(const std::string& path) = 0;
    virtual JsonValue ReadDocument(const std::string& path) = 0;
    /// Sees each new asset once all links are resolved, before any hook runs, and may throw to refuse the whole load.
    virtual void Inspect(const LoadedAsset&) {}
    virtual void Keep(LoadedAsset asset) = 0;

protected:
    ~AssetSource() = default;
};

/// Loads an asset with everything that it links to; a fault in any document loads nothing. An object is made before its
/// fields are read, so links may form cycles; `WhenLoaded` comes last, for linked assets first. A template is given as
/// its root.
std::shared_ptr<Object> ReadAsset(AssetSource& source, const std::string& path);

} // namespace Quenlo::Engine
