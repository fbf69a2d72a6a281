#pragma once

#include <memory>
#include <string>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

class Context;

struct CharacterSelectionStateArgs {
    /// Whose skins are shown first. The exit record names this character as the entry point.
    std::string CharacterId;
    /// One of that character's, to put on first.
    std::string SkinToTry;
};

/// What a screen presents to go to the showcase.
std::shared_ptr<IStateBase> MakeCharacterSelectionState(Context& context, CharacterSelectionStateArgs args);

} // namespace Quenlo::Vantrel
