/*
 * Lists the builders by the name that content asks for, each with its function and the beginnings
 * of its source paths, and registers the types that cooking needs. A source that a builder relies
 * on but does not list would leave stale results in the cache when it changes.
 */
#include "boot/GameTypes.h"
#include "cook/Builder.h"
#include "cook/files/FileBuilders.h"
#include "cook/film/FilmBuilder.h"
#include "cook/model/ModelAssets.h"
#include "cook/model/ModelDescription.h"
#include "cook/picture/PictureBuilders.h"
#include "cook/sound/ClipBuilder.h"

namespace Quenlo::Cook {

std::span<const Builder> GetBuilders() {
    // A beginning without an extension covers a header and its source file alike.
    static const std::vector<std::string_view> modelSources{"tools/cook/model/",
                                                            "src/engine/assets/loading/PackedList"};
    static const std::vector<std::string_view> pictureSources{"tools/cook/picture/", "src/engine/render/assets/Image",
                                                              "src/engine/render/assets/PictureBands"};
    // Static, because the returned span only points to the table.
    static const Builder builders[] = {
        {"atlas", pictureSources, BuildAtlas},
        {"bytes", {"tools/cook/files/"}, BuildBytes},
        {"chunkedModel", modelSources, BuildChunkedModel},
        {"clip",
         {"tools/cook/sound/", "tools/cook/media/", "src/engine/audio/SoundBank", "src/engine/codec/PackedSamples"},
         BuildClip},
        {"film", {"tools/cook/film/", "tools/cook/sound/", "tools/cook/media/", "tools/cook/picture/Svg"}, BuildFilm},
        {"mesh", modelSources, BuildMesh},
        {"picture", pictureSources, BuildPicture},
        {"png", {"tools/cook/files/", "tools/cook/picture/Svg", "src/engine/render/assets/Image"}, BuildPng},
        {"shader", {"tools/cook/files/", "src/engine/render/assets/Shader"}, BuildShader},
    };
    return builders;
}

void RegisterCookTypes() {
    Vantrel::RegisterGameTypes();
    RegisterShapeTypes();
}

} // namespace Quenlo::Cook
