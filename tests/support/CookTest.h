#pragma once

#include "cook/Cooker.h"
#include "core/fields/MethodCall.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

namespace Quenlo {

/// An asset with one field of each kind that links.
class Crate : public Engine::Asset {
    QN_TYPE(Crate, Asset);

    int Weight = 0;
    std::string Label;
    std::vector<std::shared_ptr<Crate>> Holds;
    Engine::AssetReference Spare;
    Ref<Engine::SceneObject> Lid;
    /// Its own weight and that of all it holds, as far as those were loaded first.
    int TotalWeight = 0;

    void WhenLoaded() override;
    static void Describe(FieldTable<Crate>& table);
};

/// A component with one field of each kind that links.
class Winch : public Engine::Component {
    QN_TYPE(Winch, Component);

    int Turns = 0;
    std::shared_ptr<Crate> Load;
    Ref<Engine::SceneObject> Hook;
    Ref<Winch> Partner;
    std::optional<MethodCall> OnRaised;

    void Turn() { ++Turns; }
    static void Describe(FieldTable<Winch>& table);
};

/// Cooks content that the test writes, with the real library, into folders of its own, where `Resources` then looks.
class CookTest : public EngineTest {
protected:
    CookTest();

    /// By its path in the content, or by "tests/" and its path in the tests' content.
    void Write(const std::string& file, std::string_view text) const;
    Cook::CookReport CookAll() const;
    /// What cooking complains of; empty when it succeeds.
    std::string CookFault() const;

    std::filesystem::path GetBundlePath(std::string_view name) const;
    std::shared_ptr<Engine::AssetBundle> OpenBundle(std::string_view name) const;

    Cook::CookSettings settings;
};

} // namespace Quenlo
