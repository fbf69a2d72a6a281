/*
 * Implements four scene components that work independently of one another: one loads the main
 * scene, one shows and crops the splash picture, one decides when the device may sleep, and one
 * shows the frame rate. Their Describe methods list the fields that content supplies, and the
 * callbacks for creation, frames and destruction work on those fields.
 */
#include "boot/BootComponents.h"

#include "core/math/Scalars.h"
#include "engine/application/Application.h"
#include "engine/assets/Resources.h"
#include "engine/platform/Input.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "engine/ui/text/UiText.h"
#include "model/data/VtVantrelUser.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "shell/asset_bundles/BundleResources.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Loading and unloading both go by this path, so they have to share it to mean the same picture.
constexpr const char* SplashPath = "SplashScreen/SplashScreen";

} // namespace

void BootstrapComponent::Describe(FieldTable<BootstrapComponent>& table) {
    table.Field("mainScene", &BootstrapComponent::mainScene).Required();
}

void BootstrapComponent::WhenCreated() {
    // Detached because nothing here waits for the load to finish.
    BundleResources::LoadSceneAsync(mainScene, LoadSceneMode::Single).Detach();
}

void SplashImageComponent::Describe(FieldTable<SplashImageComponent>& table) {
    table.Field("rawImage", &SplashImageComponent::rawImage).Required();
    table.Field("destroySharedTextureOnObjectDestroy", &SplashImageComponent::destroySharedTextureOnObjectDestroy);
}

void SplashImageComponent::WhenCreated() {
    rawImage->SetTexture(Resources::Load<Texture>(SplashPath));
}

void SplashImageComponent::WhenDestroyed() {
    if (destroySharedTextureOnObjectDestroy)
        Resources::Unload(SplashPath);
}

void SplashImageComponent::LateUpdate() {
    const std::shared_ptr<Texture>& picture = rawImage->GetTexture();
    const Rect area = rawImage->GetRectTransform().GetRect();
    // Without a picture there is no size to divide by, and an empty area could make the larger
    // zoom 0.
    if (!picture || area.IsEmpty())
        return;
    // Dividing by the larger zoom gives the share of the picture that fits the area undistorted,
    // and the crop is centred. A 1000 by 2000 picture in a 500 by 500 area has a zoom of (0.5,
    // 0.25) and shows (1, 0.5) of itself, so the UVs run from (0, 0.25) to (1, 0.75).
    const Vector2 zoom = area.GetSize() / Vector2(picture->Width, picture->Height);
    const Vector2 shown = zoom / std::max(zoom.x, zoom.y);
    rawImage->SetUvRect(Rect::FromCorners((1.f - shown) / 2.f, (1.f + shown) / 2.f));
}

void SleepTimeComponent::Describe(FieldTable<SleepTimeComponent>& table) {
    table.Field("minutesBeforeAllowingSleep", &SleepTimeComponent::minutesBeforeAllowingSleep);
}

void SleepTimeComponent::WhenCreated() {
    Application::GetSettings().IsSleepAllowed = false;
}

void SleepTimeComponent::Update() {
    constexpr int SecondsPerMinute = 60;
    const bool isTouched = !Input::GetTouches().empty();
    elapsedTime = isTouched ? 0 : elapsedTime + Time::GetDeltaTime();
    // With a setting of 2 the limit is 120 seconds. The touch is tested as well because with a
    // setting of 0 an elapsed time of 0 would already reach the limit.
    Application::GetSettings().IsSleepAllowed =
        !isTouched && elapsedTime >= static_cast<float>(minutesBeforeAllowingSleep * SecondsPerMinute);
}

void FpsCounter::Describe(FieldTable<FpsCounter>& table) {
    table.Field("canvasRoot", &FpsCounter::canvasRoot);
    table.Field("fpsText", &FpsCounter::fpsText).Required();
    table.Field("updateFrequency", &FpsCounter::updateFrequency);
}

void FpsCounter::Update() {
    if (isDisplayingFps)
        return CountFrame();
    // There may be no persistence manager yet, so the setting is polled every frame until it is
    // found to be on. After that it is not read again.
    const auto& persistence = OrvaneContext::Get().PersistenceManager;
    isDisplayingFps = persistence && persistence->GetUserEntity().Settings.DisplayFps;
    if (isDisplayingFps && canvasRoot)
        canvasRoot->SetActive(true);
}

void FpsCounter::CountFrame() {
    // The meter returns a number only when a read-out is due. On other frames the text stays as it
    // is.
    if (const std::optional<int> fps = meter.CountFrame(updateFrequency))
        UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*fpsText, *fps);
}

} // namespace Quenlo::Vantrel
