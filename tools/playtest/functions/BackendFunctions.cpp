/*
 * Stands in for the game's backend in a playtest. "serve" puts an answer on a loopback server and
 * returns where to find it and its hash, "keep_on_backend" changes where the game's persistence
 * goes, and "configuration" shows what the game holds, for comparison with what was served.
 */
#include "common/LoopbackServer.h"
#include "core/bytes/Digests.h"
#include "core/bytes/Files.h"
#include "core/bytes/Hex.h"
#include "core/json/Json.h"
#include "engine/application/Application.h"
#include "host/services/ConfigurationService.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"
#include "screen_base/Context.h"
#include "wiring/GamePersistence.h"

namespace Quenlo::Playtest {

using namespace Vantrel;

namespace {

// The bundled text comes straight from its file, while the others are what the provider holds at
// the time of the call. Before the game has loaded, GetContext throws.
JsonValue DescribeConfiguration() {
    const ConfigurationProvider& provider = GetContext().GetConfigurationProvider();
    const std::filesystem::path folder = Engine::Application::GetSettings().StreamingAssetsPath;
    return JsonValue::Members{
        {"bundled", ReadTextFile(folder / Host::ConfigurationService::BundledFile)},
        {"sections", ToJson(provider.GameExtConfiguration)},
        {"levels", ToJson(*provider.GetTimeMachineLevelsConfig())},
        {"rewards", ToJson(*provider.GetDefaultRewardsConfig())},
        {"stickers", ToJson(*provider.GetStickersConfig())},
    };
}

} // namespace

void DefineBackendFunctions(Session& session) {
    // Empty until the first "serve", after which one server answers for all the paths.
    const auto server = std::make_shared<std::optional<LoopbackServer>>();
    session.DefineQuery("serve", [server](const Arguments& given) -> JsonValue {
        if (!*server)
            server->emplace();
        const std::string& path = given[0].AsText();
        const std::string& body = given[1].AsText();
        (*server)->Serve(path, {.Body = body});
        // The hash is taken over the same bytes that are served.
        return JsonValue::Members{{"url", (*server)->GetUrl(path)}, {"sha", ToHex(Sha256(AsBytes(body)))}};
    });
    session.DefineCommand("keep_on_backend", [](const Arguments&) {
        // Replaces the whole set of flags, so after "keep_in_cloud" the cloud is dropped.
        GamePersistenceType = Orvane::PersistenceType::Disk | Orvane::PersistenceType::QnBackend;
    });
    session.DefineQuery("configuration", [](const Arguments&) { return DescribeConfiguration(); });
}

} // namespace Quenlo::Playtest
