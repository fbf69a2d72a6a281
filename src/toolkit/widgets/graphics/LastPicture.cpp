/*
 * Freezes the last frame on an image and plays a timeline over it; the stop handler set up at
 * creation drops the frame.
 */
#include "toolkit/widgets/graphics/LastPicture.h"

#include "engine/render/Rendering.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void LastPicture::Describe(FieldTable<LastPicture>& table) {
    table.Field("image", &LastPicture::image).Required();
    table.Field("change", &LastPicture::change).Required();
}

void LastPicture::WhenCreated() {
    change->OnStopped.Add(this, [this](Director&) {
        // It also stops when its screen is torn down.
        if (image)
            image->SetTexture(nullptr);
    });
}

void LastPicture::Show() {
    // Stopping comes first: the stop handler clears the image, so a later stop would wipe the new
    // copy.
    change->Stop();
    image->SetTexture(Rendering::CopyFrame());
    Timeline::TimelineDirectorExtensions::PlayFromStart(*change);
}

} // namespace Quenlo::Vantrel
