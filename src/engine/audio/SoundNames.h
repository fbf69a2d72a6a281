#pragma once

#include "core/fields/CustomValue.h"
#include "core/object/Ref.h"

#include <string>
#include <string_view>

namespace Quenlo::Engine {

class SceneObject;

/// The base of the fields that name something in a sound bank. Content writes one as plain text, which `cook` checks.
/// One that is left unset does nothing.
struct SoundName {
    std::string Name;

    bool IsValid() const { return !Name.empty(); }
    bool operator==(const SoundName&) const = default;

    /// What precedes the slash in the name of a state or a switch.
    std::string_view GetGroup() const { return std::string_view(Name).substr(0, Name.find('/')); }
};

struct SoundEvent : SoundName {
    static constexpr std::string_view Vocabulary = "sound event";

    void Post(const Ref<SceneObject>& emitter = nullptr) const;
    /// Ends what the event started on the emitter; without one, wherever it was posted.
    void Stop(const Ref<SceneObject>& emitter = nullptr, float fadeSeconds = 0) const;
};

/// "Group/Value". The whole game has one value of each group at a time.
struct SoundState : SoundName {
    static constexpr std::string_view Vocabulary = "sound state";

    void Set() const;
};

/// "Group/Value". Each emitter has one value of each group at a time.
struct SoundSwitch : SoundName {
    static constexpr std::string_view Vocabulary = "sound switch";

    void Set(const Ref<SceneObject>& emitter) const;
};

struct SoundBankName : SoundName {
    static constexpr std::string_view Vocabulary = "sound bank";

    void Load() const;
    void Unload() const;
};

} // namespace Quenlo::Engine

namespace Quenlo {

template <std::derived_from<Engine::SoundName> Name>
struct CustomValue<Name> {
    static constexpr std::string_view Vocabulary = Name::Vocabulary;

    static Name Read(const JsonValue& json) { return {{CustomValue<std::string>::Read(json)}}; }
    static JsonValue Write(const Name& name) { return name.Name; }
};

} // namespace Quenlo
