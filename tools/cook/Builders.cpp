#include "cook/Builder.h"
#include "cook/files/FileBuilders.h"
#include "cook/film/FilmBuilder.h"
#include "cook/model/ModelAssets.h"
#include "cook/model/ModelDescription.h"
#include "cook/picture/PictureBuilders.h"
#include "cook/sound/ClipBuilder.h"
#include "shell/boot/GameTypes.h"

namespace Quenlo::Cook {

std::span<const Builder> GetBuilders() {
    static const std::vector<std::string_view> modelSources{"tools/cook/model/",
                                                            "src/engine/assets/loading/PackedList"};
    static const Builder builders[] = {
        {"atlas", {"tools/cook/picture/"}, BuildAtlas},
        {"bytes", {"tools/cook/files/"}, BuildBytes},
        {"chunkedModel", modelSources, BuildChunkedModel},
        {"clip", {"tools/cook/sound/", "tools/cook/media/", "src/engine/audio/SoundBank"}, BuildClip},
        {"film", {"tools/cook/film/", "tools/cook/sound/", "tools/cook/media/", "tools/cook/picture/Svg"}, BuildFilm},
        {"mesh", modelSources, BuildMesh},
        {"picture", {"tools/cook/picture/"}, BuildPicture},
        {"shader", {"tools/cook/files/", "src/engine/render/assets/Shader"}, BuildShader},
    };
    return builders;
}

void RegisterCookTypes() {
    Vantrel::RegisterGameTypes();
    RegisterShapeTypes();
}

} // namespace Quenlo::Cook
