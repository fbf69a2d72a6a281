#include "cook/sound/ClipBuilder.h"

#include "cook/media/MediaWriter.h"
#include "cook/sound/ClipSource.h"
#include "core/json/Json.h"
#include "engine/audio/SoundBank.h"

namespace Quenlo::Cook {

JsonValue BuildClip(const JsonValue& description, BuildContext&) {
    const auto source = FromContent<ClipSource>(description);
    const Recording sound = source.Render();

    Engine::SoundClip clip{.IsStreamed = source.Score.has_value(), .Loop = source.IsLoop()};
    clip.Data = clip.IsStreamed ? std::make_shared<std::vector<std::byte>>(EncodeOgg(sound))
                                : Engine::SoundClip::Pack(sound.front());
    return WriteValue(ValueOf(clip), DocumentForm::Content);
}

} // namespace Quenlo::Cook
