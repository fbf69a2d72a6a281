#pragma once

#include "engine/ui/graphics/UiImage.h"

namespace Quenlo::Vantrel {

/// The fill of a bar: an image that keeps its borders and, unless `fill` says otherwise, grows to the right.
class SlicedFilledImage final : public Engine::UiImage {
    QN_TYPE(SlicedFilledImage, UiImage);

    SlicedFilledImage() {
        SetSliced(true);
        SetFill(Engine::ImageFill::Right);
    }
};

} // namespace Quenlo::Vantrel
