/*
 * Plays cooked timelines that drive a particle effect and judges them by the age of the effect's
 * first particle. Play picks one director on the stage and starts it, so it has to run before a
 * test pauses, seeks or stops that director. GetAge then tells whether the effect is showing and
 * how far it has run.
 */
#include "engine/effects/ParticleSystem.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;

class ParticleTracksTest : public TimelineTest {
protected:
    ParticleTracksTest() { object = InstantiateCooked("tests/timeline/particles/stage"); }

    SceneObject& Get(std::string_view name) const { return *object->FindDescendant(name); }

    void Play(std::string_view name) {
        director = Get(name).GetComponent<Director>();
        director->Play();
    }

    /// How long the effect at or below the object has run; -1 when it shows nothing.
    float GetAge(std::string_view name = "puff") const {
        const Ref<ParticleSystem> effect = Get(name).GetComponentInChildren<ParticleSystem>();
        return !effect || effect->GetParticles().empty() ? -1 : effect->GetParticles().front().Age;
    }

    static constexpr float Tolerance = 0.02f;
};

TEST_F(ParticleTracksTest, AnEffectFollowsPlaybackPausesAndSeeksAndIsEmptyOutsideItsClips) {
    for (const char* name : {"bound", "controlled"}) {
        SCOPED_TRACE(name);
        Play(name);
        Run(0.25);
        EXPECT_EQ(GetAge(), -1);
        Run(0.5);
        director->Pause();
        Run(0.5);
        // The clip starts at 0.5, so 0.25 + 0.5 seconds of play make the effect 0.25 old. The half
        // second after the pause adds nothing.
        EXPECT_NEAR(GetAge(), 0.25, Tolerance);
        ShowAt(1.25);
        EXPECT_NEAR(GetAge(), 0.75, Tolerance);
        ShowAt(1.75);
        EXPECT_EQ(GetAge(), -1);
        ShowAt(2.5);
        EXPECT_NEAR(GetAge(), 0.5, Tolerance);
        director->Stop();
        EXPECT_EQ(GetAge(), -1);
    }
}

TEST_F(ParticleTracksTest, AnEffectThatIsNotResetGoesOnAfterASeek) {
    Play("carriedOn");
    Run(0.25);
    director->SetTime(1.5);
    Run(0.25);
    // The seek skips from 0.25 to 1.5 but adds no age: only the two played quarters count.
    EXPECT_NEAR(GetAge(), 0.5, Tolerance);
}

TEST_F(ParticleTracksTest, AnAttachedEffectFollowsItsAnchorAndACopyLastsAsLongAsItsClip) {
    Play("attached");
    Run(0.25);
    Get("hand").SetPosition({5, 0, 0});
    Run(0.25);
    EXPECT_THAT(Get("puff").GetPosition(), IsNear(5, 1, 0));
    // Stops the test here on failure, because the next line reads the first child.
    ASSERT_EQ(Get("copies").GetChildCount(), 1);
    EXPECT_THAT(Get("copies").GetChild(0)->GetPosition(), IsNear(0, 0, 3));
    EXPECT_NEAR(GetAge("copies"), 0.5, Tolerance);

    ShowAt(0.125);
    EXPECT_NEAR(GetAge("copies"), 0.125, Tolerance);
    Run(1);
    EXPECT_EQ(Get("copies").GetChildCount(), 0);
    // The copy went with its clip, while the attached effect runs on to 0.125 + 1.
    EXPECT_NEAR(GetAge(), 1.125, Tolerance);
    Run(1);
    EXPECT_EQ(GetAge(), -1);
}

} // namespace
} // namespace Quenlo::Timeline
