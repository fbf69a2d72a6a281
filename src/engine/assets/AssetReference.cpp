/*
 * Turns content paths into asset identities by hashing them, and reads and writes references as
 * JSON text. A reference made from a path carries that path beside the GUID, so writing gives the
 * path back; one made from a bare GUID can only write the GUID.
 */
#include "engine/assets/AssetReference.h"

#include "core/bytes/Digests.h"
#include "core/bytes/Hex.h"
#include "engine/assets/loading/Link.h"

namespace Quenlo {
namespace {

// SHA-1 gives 40 hexadecimal digits, of which a GUID keeps the first 32.
constexpr size_t GuidDigits = 32;

} // namespace

namespace Engine {

AssetReference AssetReference::FromPath(std::string_view path) {
    AssetReference reference(GuidOfPath(path));
    reference.path = path;
    return reference;
}

std::string AssetReference::ToString() const {
    return "[" + guid + "]";
}

std::string GuidOfPath(std::string_view path) {
    return ToHex(Sha1(AsBytes(path))).substr(0, GuidDigits);
}

} // namespace Engine

Engine::AssetReference CustomValue<Engine::AssetReference>::Read(const JsonValue& json) {
    const std::string text = CustomValue<std::string>::Read(json);
    // Empty text names nothing, and 32 hexadecimal digits are taken as a GUID. Any other text is
    // read as a path.
    if (text.empty() || (text.size() == GuidDigits && TryFromHex(text)))
        return Engine::AssetReference(text);
    return Engine::AssetReference::FromPath(Engine::Link::Parse(text, Engine::Link::Start::Assets).AssetPath);
}

JsonValue CustomValue<Engine::AssetReference>::Write(const Engine::AssetReference& value) {
    return value.GetPath().empty() ? value.RuntimeKey() : value.GetPath();
}

} // namespace Quenlo
