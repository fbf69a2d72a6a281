/*
 * Finds the assets whose earlier check no longer counts and loads those again to validate them.
 * CheckAssets first carries over the results that still hold, then hands every other asset to one
 * CheckingSource, which ReadAsset loads through. What passes is recorded in the state, with the
 * links and names that the next cook needs to judge it. Faults are gathered along the way and
 * thrown together at the end.
 */
#include "cook/pipeline/AssetChecker.h"

#include "cook/pipeline/Faults.h"
#include "core/containers/IsListed.h"
#include "engine/assets/UnusedAssets.h"
#include "engine/assets/loading/AssetReader.h"
#include "engine/assets/loading/PackedList.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

/// Ends a load that leads to an asset whose fault has been told already.
struct ToldAlready {};

// Shared by all checks of one run: `loaded` keeps what has been loaded, so that a later asset can
// link to it, and `faulty` keeps the paths that must not be tried again.
class CheckingSource final : public AssetSource {
public:
    CheckingSource(const AssetIndex& assets, const DocumentStore& documents, CookState& state)
        : assets(assets), documents(documents), state(state) {}

    ~CheckingSource() {
        for (auto& [path, asset] : loaded)
            RetireAsset(std::move(asset));
    }

    void Check(const std::string& path, Faults& faults) {
        try {
            ReadAsset(*this, path);
        } catch (const AssetException& error) {
            // The fault may lie in an asset that `path` leads to, so it is filed under that
            // asset's file. If "a" fails because of "b", both become faulty, and anything else
            // that asks for "b" ends in ToldAlready instead of a second report.
            faults.Add(assets.GetAll().at(error.Path).File, error.what());
            faulty.insert({path, error.Path});
        } catch (const ToldAlready&) {
            faulty.insert(path);
        }
    }

private:
    std::shared_ptr<Asset> FindLoaded(const std::string& path) override {
        // This comes first so that a link to nowhere gets a message of its own; ReadDocument and
        // Inspect look paths up with at().
        if (!assets.GetAll().contains(path))
            throw JsonException(fmt::format("there is no asset \"{}\"", path));
        if (faulty.contains(path))
            throw ToldAlready();
        const auto found = loaded.find(path);
        return found == loaded.end() ? nullptr : found->second.Main;
    }

    JsonValue ReadDocument(const std::string& path) override {
        return DecodeDocument(documents.GetEncoded(assets.GetAll().at(path).Cooked.Document));
    }

    void Inspect(const LoadedAsset& asset) override {
        CheckedAsset checked{.Document = assets.GetAll().at(asset.Path).Cooked.Document,
                             .Links = {asset.Links.begin(), asset.Links.end()}};
        for (const std::string& link : asset.Links)
            if (!assets.CanLink(asset.Path, link))
                throw AssetException(asset.Path, fmt::format("\"{}\" is only for tests", link));

        const NameLookUp exists = [&](std::string_view vocabulary, std::string_view name) {
            // The name is noted before it is known to exist, and once however often it is asked
            // for. StillHolds asks the same questions again in the next cook.
            std::vector<std::string>& used = checked.Uses[std::string(vocabulary)];
            if (!IsListed(used, name))
                used.emplace_back(name);
            return assets.CanName(asset.Path, vocabulary, name);
        };
        const auto validate = [&](const Object& part) {
            AtPart(asset.Path, part, [&] { ValidateValue(part.AsValue(), exists); });
        };
        for (const std::shared_ptr<Asset>& inner : asset.Inline)
            validate(*inner);
        for (const Object* part : ListPartsOf(*asset.Main))
            validate(*part);
        // Reached only when nothing above has thrown, so a faulty asset gets no entry and is
        // checked again next time.
        state.Checked[asset.Path] = std::move(checked);
    }

    void Keep(LoadedAsset asset) override { loaded[asset.Path] = std::move(asset); }

    const AssetIndex& assets;
    const DocumentStore& documents;
    CookState& state;
    std::map<std::string, LoadedAsset> loaded;
    std::set<std::string> faulty;
};

// Looks at the asset alone. Changes in what it links to are left to KeepWhatStillHolds, and
// changes in the code to CheckAssets.
bool StillHolds(const std::string& path, const CheckedAsset& checked, const AssetIndex& assets) {
    const auto asset = assets.GetAll().find(path);
    if (asset == assets.GetAll().end() || asset->second.Cooked.Document != checked.Document)
        return false;
    for (const auto& [vocabulary, names] : checked.Uses)
        for (const std::string& name : names)
            if (!assets.CanName(path, vocabulary, name))
                return false;
    return true;
}

std::map<std::string, CheckedAsset> KeepWhatStillHolds(std::map<std::string, CheckedAsset> checked,
                                                       const AssetIndex& assets) {
    std::multimap<std::string, std::string> linkedFrom;
    std::vector<std::string> stale;
    for (const auto& [path, asset] : checked) {
        for (const std::string& link : asset.Links)
            linkedFrom.emplace(link, path);
        if (!StillHolds(path, asset, assets))
            stale.push_back(path);
    }
    // The list grows while it is walked, hence the index. If "a" links to "b", "b" links to "c"
    // and only "c" has changed, "c" is erased and adds "b", which adds "a". A path that was erased
    // before adds nothing, so circular links come to an end.
    for (size_t index = 0; index < stale.size(); ++index)
        if (checked.erase(stale[index]) > 0)
            for (auto [user, end] = linkedFrom.equal_range(stale[index]); user != end; ++user)
                stale.push_back(user->second);
    return checked;
}

} // namespace

size_t CheckAssets(const AssetIndex& assets, const DocumentStore& documents, const CookState& before,
                   CookState& state) {
    // Field tables and loading code are part of the program, so a new version voids every earlier
    // result.
    if (before.ProgramVersion == state.ProgramVersion)
        state.Checked = KeepWhatStillHolds(before.Checked, assets);
    std::vector<std::string> unchecked;
    for (const auto& [path, asset] : assets.GetAll())
        if (!state.Checked.contains(path))
            unchecked.push_back(path);

    Faults faults;
    CheckingSource source(assets, documents, state);
    for (const std::string& path : unchecked)
        source.Check(path, faults);
    faults.ThrowIfAny();
    return unchecked.size();
}

} // namespace Quenlo::Cook
