#pragma once

#include "core/json/JsonValue.h"

#include <functional>

namespace Quenlo::Engine {

/// An asset that is mostly bytes which are needed only now and then. Once loaded it lets go of them, and reads them
/// from its bundle again each time.
class IStreamedAsset {
public:
    /// Gives the asset's document, even after the bundle was unloaded. Throws as `AssetBundle::Open` does.
    using DocumentSource = std::function<JsonValue()>;

    virtual void StreamFrom(DocumentSource source) = 0;

protected:
    ~IStreamedAsset() = default;
};

} // namespace Quenlo::Engine
