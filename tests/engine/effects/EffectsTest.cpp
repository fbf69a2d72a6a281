/*
 * Runs particle systems, trails, lines and debug lines for known times and compares counts,
 * positions, bounds and captured pixels with values worked out by hand. The fixture's helpers
 * build stopped systems; a test sets the fields it cares about, then plays the system, simulates
 * it to a time or has it followed. Playing advances with the frames that are run, while simulating
 * goes straight to a time, so the same state can be reached both ways.
 */
#include "engine/effects/DebugLines.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbons.h"
#include "engine/render/assets/Mesh.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

class EffectsTest : public DrawingTest {
protected:
    /// Stopped, and with nothing to emit yet.
    static Ref<ParticleSystem> AddSystem(const Ref<SceneObject>& parent = nullptr) {
        const Ref<ParticleSystem> system = SceneObject::Create("particles", parent)->AddComponent<ParticleSystem>();
        system->StopAndClear();
        return system;
    }

    static Ref<ParticleSystem> AddFountain(const Ref<SceneObject>& parent = nullptr) {
        const Ref<ParticleSystem> system = AddSystem(parent);
        system->Emission = {.Loops = true, .PerSecond = 10};
        system->Source.Shape = SourceShape::Cone;
        // Births fall on whole tenths of a second and deaths, 0.95 s later, between them, so no
        // count hangs on which of the two is handled first.
        system->Life = {.Seconds = 0.95f, .Speed = {2, 4}, .Gravity = {0, -3, 0}, .Drag = 2};
        return system;
    }

    static Ref<ParticleSystem> AddBurst(int count, const Ref<SceneObject>& parent = nullptr) {
        const Ref<ParticleSystem> system = AddSystem(parent);
        system->Emission = {.Duration = 0, .Bursts = {{0, count}}};
        return system;
    }

    static int CountOf(const Ref<ParticleSystem>& system) { return static_cast<int>(system->GetParticles().size()); }
};

TEST_F(EffectsTest, EmitsByRateAndBurstsAfterTheDelayAndUpToTheLimit) {
    struct Case {
        ParticleEmission Emission;
        float Seconds;
        int Count;
    };
    // Life outlasts every case, so the count is the number emitted. The first particle comes a
    // full interval after the start: 10 a second for 0.55 s gives 5, not 6. The looping burst of 3
    // fires at 0, 0.5 and 1, which makes 9, and a burst at 0 needs some time to pass before it
    // shows.
    for (const Case& test : std::vector<Case>{
             {{.PerSecond = 10}, 0.55f, 5},
             {{.Duration = 0.55f, .PerSecond = 10}, 3, 5},
             {{.Delay = 1, .PerSecond = 10}, 1.25f, 2},
             {{.Loops = true, .HeadStart = 2, .PerSecond = 10}, 0.05f, 20},
             {{.Bursts = {{0, 3}}}, 0, 0},
             {{.Bursts = {{0, 3}, {0.5f, 4}, {1, 5}}}, 3, 12},
             {{.Duration = 0.5f, .Loops = true, .Bursts = {{0, 3}}}, 1.25f, 9},
             {{.PerSecond = 100, .Limit = 7}, 1, 7},
         }) {
        const Ref<ParticleSystem> system = AddSystem();
        system->Emission = test.Emission;
        system->Life.Seconds = 10;
        system->SimulateFromStart(test.Seconds);
        EXPECT_EQ(CountOf(system), test.Count) << "after " << test.Seconds;
    }
}

TEST_F(EffectsTest, ASeededRunLooksTheSamePlayedSimulatedOrFollowed) {
    const Ref<ParticleSystem> played = AddFountain();
    played->Seed = 7;
    played->PlaysOnActivation = false;
    // Copied after the seed and PlaysOnActivation are set, so the copies share the seed and do not
    // start by themselves.
    const Ref<ParticleSystem> simulated = Instantiate(played);
    const Ref<ParticleSystem> followed = Instantiate(played);

    played->Play();
    simulated->SimulateFromStart(1.42f);
    followed->BeginControl();
    // The step from 2.0 back to 1.0 checks that going backwards does not change what is reached at
    // 1.42.
    for (const double time : {0.3, 2.0, 1.0, 1.42})
        followed->Follow(time, {});
    Frames(71, 0.02f);

    // By 1.42 s 14 particles are born, and the 10 born after 0.47 s are still alive.
    ASSERT_EQ(CountOf(played), 10);
    for (const Ref<ParticleSystem>& other : {simulated, followed}) {
        ASSERT_EQ(CountOf(other), 10);
        for (size_t index = 0; index < 10; ++index)
            EXPECT_LT(glm::distance(other->GetParticles()[index].Position, played->GetParticles()[index].Position),
                      0.01f);
    }
    followed->EndControl();
    EXPECT_EQ(CountOf(followed), 0);
}

TEST_F(EffectsTest, CommandsReachTheSystemsBelow) {
    const Ref<ParticleSystem> flash = AddBurst(1);
    flash->Life.Seconds = 0.1f;
    // The object between has no system, so commands must pass through it to reach the smoke.
    const Ref<ParticleSystem> smoke = AddFountain(SceneObject::Create("between", flash->GetOwner()));

    flash->Play();
    Seconds(0.55f);
    EXPECT_EQ(CountOf(flash), 0);
    // The flash itself is long over; it counts as playing because the smoke below it still is.
    EXPECT_TRUE(flash->IsPlaying());

    flash->Pause();
    Seconds(2);
    EXPECT_FALSE(flash->IsPlaying());
    flash->Resume();
    Frames();
    EXPECT_EQ(CountOf(flash), 0) << "what was over stays over";
    EXPECT_EQ(CountOf(smoke), 5);

    flash->Stop();
    // Stop ends emission but lets the living finish: 0.2 s later the five are still there, and a
    // further second outlasts their 0.95 s.
    Seconds(0.2f);
    EXPECT_EQ(CountOf(smoke), 5);
    Seconds(1);
    EXPECT_FALSE(flash->IsPlaying());
}

TEST_F(EffectsTest, ActivationStartsItAfreshAndOnlyUnscaledTimeRunsAtScaleZero) {
    const Ref<ParticleSystem> system = AddBurst(4);
    system->Play();
    Frames();
    system->GetOwner().SetActive(false);
    system->Play();
    EXPECT_EQ(CountOf(system), 0);
    EXPECT_FALSE(system->IsPlaying());

    Time::SetTimeScale(0);
    system->GetOwner().SetActive(true);
    Frames(2);
    // Activation has started the system, but at scale 0 no time passes, and even a burst at 0
    // waits for time.
    EXPECT_EQ(CountOf(system), 0);
    system->UsesUnscaledTime = true;
    Frames();
    EXPECT_EQ(CountOf(system), 4);
}

TEST_F(EffectsTest, WorldParticlesAreStrewnEvenlyAlongTheWayButNotAlongATeleport) {
    const Ref<ParticleSystem> system = AddSystem();
    system->Space = ParticleSpace::World;
    system->Emission = {.Loops = true, .PerUnit = 1};
    system->GetOwner().SetLocalScale(Vector3(2));
    system->Play();
    // At scale 2, one particle per unit means one every 2 world units: the 6.5 travelled give
    // three, at 2, 4 and 6, and the jump to 900 gives none.
    for (const float z : {0.f, 6.5f, 900.f}) {
        system->GetOwner().SetPosition({0, 0, z});
        Frames();
    }

    ASSERT_EQ(CountOf(system), 3);
    for (int index = 0; index < 3; ++index) {
        EXPECT_NEAR(system->GetParticles()[index].Position.z, 2.f * static_cast<float>(index + 1), 0.001f);
        EXPECT_EQ(system->GetParticles()[index].Size, 2);
    }

    system->GetOwner().Layer = 3;
    ParticleSystem::MoveWithWorld({0, 0, -900}, MaskOf(4));
    EXPECT_NEAR(system->GetParticles().front().Position.z, 2, 0.001f);
    ParticleSystem::MoveWithWorld({0, 0, -900}, MaskOf(3));
    EXPECT_NEAR(system->GetParticles().front().Position.z, -898, 0.001f);
    // The world's move shifted the remembered place from 900 to 0, so going to 2 is a way of 2 and
    // adds one particle.
    system->GetOwner().SetPosition({0, 0, 2});
    Frames();
    EXPECT_EQ(CountOf(system), 4) << "the way is counted from where the world has put its start";
}

TEST_F(EffectsTest, DrawsQuadsStretchedQuadsAndMeshes) {
    const Ref<ParticleSystem> system = AddBurst(1);
    system->Materials = {MakeMaterial("particles")};
    system->GetOwner().SetPosition({0, -1, 5});
    system->Source.Shape = SourceShape::Box;
    system->Source.Size = {};
    system->Life = {.Speed = 2,
                    .Size = 4,
                    .Colors = {{1, 1, 0}},
                    .SizeOverLife = Curve::Linear(0, 1, 1, 0),
                    .ColorOverLife = {{{0, {0, 1, 1}}}}};
    // In half a second at speed 2 the particle rises from -1 to the centre, its size falls from 4
    // to 2, and its colours multiply, yellow by cyan, to green.
    system->SimulateFromStart(0.5f);
    const auto isLitAt = [](float x, float y) { return PixelAt(Rendering::Capture(), x, y) == PackedColor(0, 255, 0); };

    EXPECT_TRUE(isLitAt(0.57f, 0.57f));
    EXPECT_FALSE(isLitAt(0.5f, 0.75f));

    // The motion is upwards, so the stretched quad reaches further above the centre but gets no
    // wider.
    system->Look = {.Facing = ParticleFacing::Motion, .Stretch = 2};
    EXPECT_TRUE(isLitAt(0.5f, 0.75f));
    EXPECT_FALSE(isLitAt(0.75f, 0.5f));

    system->Look = {.Mesh = Mesh::MakeQuad()};
    EXPECT_TRUE(isLitAt(0.57f, 0.57f));
    EXPECT_FALSE(isLitAt(0.5f, 0.75f));
}

TEST_F(EffectsTest, ATrailCoversItsLifetimeAndShrinksAwayAtRest) {
    const Ref<TrailRenderer> trail = SceneObject::Create("trail")->AddComponent<TrailRenderer>();
    trail->Width = 0;
    trail->Spacing = 0.7f;
    for (int frame = 0; frame <= 60; ++frame) {
        trail->GetOwner().SetPosition({static_cast<float>(frame) / 6, 0, 0});
        Frames();
    }
    // Width 0 leaves only the path itself in the bounds, so the minimum is where the tail ends: 30
    // frames of 1/6 unit behind the head at 10.
    EXPECT_NEAR(trail->GetBounds().Min.x, 5, 0.01f);
    EXPECT_NEAR(trail->GetBounds().Max.x, 10, 0.01f);

    trail->Lifetime = std::numeric_limits<float>::infinity();
    Seconds(1);
    EXPECT_NEAR(trail->GetBounds().Min.x, 5, 0.01f);
    trail->Lifetime = 0.5f;
    Frames();
    EXPECT_TRUE(trail->GetBounds().IsEmpty());
}

TEST_F(EffectsTest, ALineTapersAndChangesColourAlongItsLength) {
    const Ref<LineRenderer> line = SceneObject::Create("line")->AddComponent<LineRenderer>();
    line->Materials = {MakeMaterial("particles")};
    line->GetOwner().SetPosition({0, 0, 5});
    // The doubled first point adds no length, so colour and width still run evenly over the 10
    // units from end to end.
    line->Points = {{-5, 0, 0}, {-5, 0, 0}, {0, 0, 0}, {5, 0, 0}};
    line->Width = 4;
    line->WidthAlong = Curve::Linear(0, 1, 1, 0);
    line->ColorAlong = {{{0, {1, 0, 0}}, {1, {0, 0, 1}}}};

    const Image picture = Rendering::Capture();
    // A quarter along, the line is 3 wide and covers this height; three quarters along it is 1
    // wide, so the same height is black.
    EXPECT_THAT(PixelAt(picture, 0.25f, 0.6f), IsAbout({0.75f, 0, 0.25f}));
    EXPECT_THAT(PixelAt(picture, 0.75f, 0.5f), IsAbout({0.25f, 0, 0.75f}));
    EXPECT_THAT(PixelAt(picture, 0.75f, 0.6f), IsAbout(Color::Black));
}

TEST_F(EffectsTest, DebugLinesLastOneFrameAndOnlyWhileShown) {
    camera->IsMain = true;
    const auto countTriangles = [] {
        Rendering::DrawFrame();
        return Rendering::GetStatistics().Triangles;
    };
    // Drawn before a material is set, this line is dropped: only the second one's two triangles
    // are counted.
    DebugLines::Draw({-1, 0, 5}, {1, 0, 5});
    DebugLines::ShowWith(MakeMaterial("particles"));
    DebugLines::Draw({-1, 1, 5}, {1, 1, 5});
    EXPECT_EQ(countTriangles(), 2);
    Frames();
    EXPECT_EQ(countTriangles(), 0);
}

} // namespace
} // namespace Quenlo::Engine
