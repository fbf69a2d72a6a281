#include "cook/Builder.h"
#include "cook/files/FileBuilders.h"
#include "cook/picture/PictureBuilders.h"
#include "shell/boot/GameTypes.h"

namespace Quenlo::Cook {

std::span<const Builder> GetBuilders() {
    static const Builder builders[] = {
        {"atlas", {"tools/cook/picture/"}, BuildAtlas},
        {"bytes", {"tools/cook/files/"}, BuildBytes},
        {"picture", {"tools/cook/picture/"}, BuildPicture},
        {"shader", {"tools/cook/files/", "src/engine/render/assets/Shader"}, BuildShader},
    };
    return builders;
}

void RegisterCookTypes() {
    Vantrel::RegisterGameTypes();
}

} // namespace Quenlo::Cook
