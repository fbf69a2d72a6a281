/*
 * Attaches shadow, quality, collision and audio components to the fixture's object, drives them by
 * direct calls or by running frames, and checks the effects that a scene would see. Results are
 * read from shared state, such as the global shader values, the active flags of scene objects and
 * the current listener, or from return values and callbacks. The tests change one input at a time,
 * so the order of calls within a test matters.
 */
#include "engine/application/Application.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/assets/RenderTexture.h"
#include "engine/render/assets/Shader.h"
#include "model/config/ShadowConfig.h"
#include "support/TimelineTest.h"
#include "support/VectorMatchers.h"
#include "toolkit/effects/AudioComponents.h"
#include "toolkit/effects/ColliderComponents.h"
#include "toolkit/effects/QualityAssetSelector.h"
#include "toolkit/effects/ShadowCameraComponent.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

class SceneComponentsTest : public TimelineTest {
protected:
    // The camera sits on the same object as the component, so moving that object moves the
    // projection too. The intensity of 0.8 is the full strength against which the fades are
    // measured.
    Ref<ShadowCameraComponent> AddShadow() {
        const auto shadow = object->AddComponent<ShadowCameraComponent>();
        shadow->ShadowCamera = object->AddComponent<Camera>();
        shadow->ShadowCamera->Orthographic = true;
        shadow->ShadowCamera->TargetTexture = std::make_shared<RenderTexture>();
        shadow->ShadowConfig = std::make_shared<ShadowConfig>();
        shadow->ShadowConfig->ShadowIntensity = 0.8f;
        return shadow;
    }

    static float GetShadowIntensity() { return Shader::Globals().GetVector("_ShadowParams").x; }
};

TEST_F(SceneComponentsTest, TheShadowIsProjectedFromItsCameraAndFadesForTheJetpack) {
    const auto shadow = AddShadow();
    shadow->ShadowTransitionToJetpackDuration = 0.25f;
    object->SetPosition({10, 0, 2});
    shadow->SetCameraShot(RunnerCameraType::Front);
    // Repeating the same shot must not mirror the object again: z goes from 2 to -2 once and stays
    // there.
    shadow->SetCameraShot(RunnerCameraType::Front);
    Frames();
    EXPECT_THAT(object->GetPosition(), IsNear(10, 0, -2));
    EXPECT_EQ(Shader::Globals().GetTexture("_ShadowMapColor"), shadow->ShadowCamera->TargetTexture);
    EXPECT_EQ(Shader::Globals().GetVector("_ShadowParams"), Vector4(0.8f, 5, 0.2f, 0));
    // The camera is at x = 10, so a point at x = 15 and at the same height lands on the right
    // edge, u = 1, at half height, v = 0.5.
    const Vector2 uv(TransformPoint(*Shader::Globals().FindMatrix("_ShadowCameraView"), {15, 0, 3}));
    EXPECT_THAT(Vector3(uv, 0), IsNear(1, 0.5f, 0));

    shadow->SetIsUsingJetpack(true);
    Run(0.125);
    // Repeating true must not restart the fade: after 0.125 + 0.0625 = 0.1875 of 0.25 seconds a
    // quarter of 0.8 is left, which is 0.2. The way back is slower, as half a second restores just
    // 0.2.
    shadow->SetIsUsingJetpack(true);
    Run(0.0625);
    EXPECT_NEAR(GetShadowIntensity(), 0.2f, 1e-5f);
    shadow->SetIsUsingJetpack(false);
    Run(0.5);
    EXPECT_NEAR(GetShadowIntensity(), 0.4f, 1e-5f);
}

TEST_F(SceneComponentsTest, ThereIsNoShadowOnTheLowestQuality) {
    const auto shadow = AddShadow();
    // Going back to 0 proves that a shadow that was on is switched off again.
    for (const int level : {0, 1, 0}) {
        Application::GetSettings().QualityLevel = level;
        Frames();
        EXPECT_EQ(shadow->ShadowCamera->IsEnabled(), level != 0);
        EXPECT_EQ(GetShadowIntensity() > 0, level != 0);
    }
}

TEST_F(SceneComponentsTest, CheapVersionsAreSwappedInOnceAndOnlyOnLow) {
    const Ref<SceneObject> fine = SceneObject::Create("Fine");
    const Ref<SceneObject> cheap = SceneObject::Create("Cheap");
    const Ref<SceneObject> extra = SceneObject::Create("Extra");
    cheap->SetActive(false);
    const Track& body = AddTrack<MarkerTrack>(fine, "Body");
    const Track& sparks = AddTrack<MarkerTrack>(nullptr, "Sparks");
    const auto selector = object->AddComponent<QualityAssetSelector>();
    selector->DisableList = {nullptr, extra};
    selector->EnableList = {cheap};
    // The second entry has no replacement and names a track that does not exist, and its object
    // has to stay active.
    selector->TimelineElementsList = {{fine, cheap, "Body", director}, {object, nullptr, "Missing", director}};
    selector->TimelineTrackGroups = {{director, {{"Sparks", false}}}};

    selector->PrepareForQuality(QualityType::Mid);
    EXPECT_TRUE(extra->IsActiveSelf());
    selector->PrepareForQuality(QualityType::Low);
    EXPECT_FALSE(extra->IsActiveSelf() || fine->IsActiveSelf());
    EXPECT_TRUE(cheap->IsActiveSelf() && object->IsActiveSelf() && sparks.IsMuted);
    EXPECT_EQ(director->GetBinding(body), cheap);

    // The swap is done once, so an object reactivated afterwards is not switched off by another
    // call for Low.
    extra->SetActive(true);
    selector->PrepareForQuality(QualityType::Low);
    EXPECT_TRUE(extra->IsActiveSelf());
}

TEST_F(SceneComponentsTest, MovementDecidesOnlyAListedCrashFromTheFront) {
    struct Cart final : IMovingPlaceable, Trackable {
        bool IsMoving() const override { return Moves; }
        bool Moves = true;
    } cart;
    using enum CollisionType;
    using enum CollisionAction;
    const auto reactions = object->AddComponent<CollisionReactionsComponent>();
    EXPECT_EQ(reactions->GetCollisionAction(FrontMoving), BigCrash);

    reactions->CollisionReactions = {{Front, SplashCrash}, {Left, SideCrash}, {Left, BigCrash}};
    EXPECT_EQ(reactions->GetCollisionAction(Front), SplashCrash);
    // With the cart moving, Front gives BigCrash although SplashCrash is listed, and the unlisted
    // FrontMoving gives Crash. Once the cart stands still, Front gives Crash. Left ignores the
    // cart and takes the first of its two entries.
    reactions->PlaceableMovingTimeline = cart;
    for (const auto& [type, action] : {std::pair(Front, BigCrash), {FrontMoving, Crash}, {Left, SideCrash}})
        EXPECT_EQ(reactions->GetCollisionAction(type), action);
    cart.Moves = false;
    EXPECT_EQ(reactions->GetCollisionAction(Front), Crash);
}

TEST_F(SceneComponentsTest, TriggerVisitsArePassedOn) {
    Physics::SetFiredLayers(0, MaskOf(0));
    object->AddComponent<BoxCollider>()->IsTrigger = true;
    const auto events = object->AddComponent<CollisionEventsComponent>();
    std::string visits;
    const auto note = [&](const char* verb) {
        // The verb is captured by value because the returned handler outlives the call to note,
        // while both handlers append to the one string.
        return [&visits, verb](const Ref<BoxCollider>& other, const Ref<SceneObject>& own) {
            visits += fmt::format("{} {} {}. ", other->GetName(), verb, own->Name);
        };
    };
    events->OnTriggerEnterAction = note("enters");
    events->OnTriggerExitAction = note("leaves");

    const Ref<BoxCollider> runner = SceneObject::Create("Runner")->AddComponent<BoxCollider>();
    Frames();
    runner->GetOwner().SetPosition({0, 0, 3});
    Frames();
    EXPECT_EQ(visits, "Runner enters Object. Runner leaves Object. ");
}

TEST_F(SceneComponentsTest, TheHearingGoesToTheCharacterAndComesBack) {
    const Ref<SoundListener> character = SceneObject::Create("Character")->AddComponent<SoundListener>();
    const auto listeners = object->AddComponent<AudioListenerOperator>();
    listeners->DefaultAudioListener = object->AddComponent<SoundListener>();

    listeners->SetAudioListener(character);
    EXPECT_EQ(SoundListener::FindCurrent()->Name, "Character");
    listeners->SetDefaultAudioListener();
    EXPECT_EQ(SoundListener::FindCurrent(), object);
}

} // namespace
} // namespace Quenlo::Vantrel
