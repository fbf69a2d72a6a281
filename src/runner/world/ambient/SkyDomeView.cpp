/*
 * Passes the colours of a mood on to the materials of the sky and ground halves. OnSpawn takes
 * both materials from the renderers, and the setters then write shader properties into them. Until
 * that has happened, the setters do nothing.
 */
#include "runner/world/ambient/SkyDomeView.h"

#include "engine/render/MeshRenderer.h"
#include "model/config/settings/LightingSettingsAsset.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

const PropertyId OverbrightId = "_Overbright";
const PropertyId SkyColorId = "_SkyColor";
const PropertyId HorizonColorId = "_HorizonColor";
const PropertyId HorizonPositionId = "_HorizonPosition";
const PropertyId GradientSizeId = "_GradientSize";

// Both halves use the same five properties, so one function serves them. ColorStart becomes the
// sky colour and ColorEnd the horizon colour.
void SetMaterialSettings(const std::shared_ptr<Material>& material, const DomeColorSettings& settings) {
    if (!material)
        return;
    material->SetFloat(OverbrightId, settings.OverBright);
    material->SetColor(SkyColorId, settings.ColorStart);
    material->SetColor(HorizonColorId, settings.ColorEnd);
    material->SetFloat(HorizonPositionId, settings.GradientPosition);
    material->SetFloat(GradientSizeId, settings.GradientSize);
}

} // namespace

void SkyDomeView::Describe(FieldTable<SkyDomeView>& table) {
    table.Field("skyRenderer", &SkyDomeView::skyRenderer).Required();
    table.Field("groundRenderer", &SkyDomeView::groundRenderer).Required();
}

void SkyDomeView::OnSpawn() {
    // These are shared materials, so whatever else draws with them changes colour as well.
    skyMaterial = skyRenderer->GetSharedMaterial();
    groundMaterial = groundRenderer->GetSharedMaterial();
}

void SkyDomeView::SetSkySettings(const DomeColorSettings& settings) {
    SetMaterialSettings(skyMaterial, settings);
}

void SkyDomeView::SetGroundSettings(const DomeColorSettings& settings) {
    SetMaterialSettings(groundMaterial, settings);
}

// Writes the same property as OverBright does in SetSkySettings, so the later of the two calls
// wins. The ground keeps its value.
void SkyDomeView::SetSkyIntensity(float intensity) {
    if (skyMaterial)
        skyMaterial->SetFloat(OverbrightId, intensity);
}

} // namespace Quenlo::Vantrel::Runner
