// The parts of the engine at work together, from cooked content. With KQ_PICTURES set, these write the pictures of
// docs/effects.md.

#include "engine/effects/ParticleSystem.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/render/Atmosphere.h"
#include "engine/ui/controls/UiButton.h"
#include "support/CookedAssets.h"
#include "support/DrawingTest.h"
#include "support/VirtualDesktop.h"

namespace Quenlo::Engine {
namespace {

// The second image must be at least as large as the first, whose size sets the loops.
int CountDifferences(const Image& first, const Image& second) {
    int count = 0;
    for (int y = 0; y < first.Height; ++y)
        for (int x = 0; x < first.Width; ++x)
            count += first.GetPixel(x, y) != second.GetPixel(x, y);
    return count;
}

// Holds the cooked parade scene and moves its runner. StartParade must come first, since RunOn and
// Get go through parade, which is empty until then.
class ParadeTest : public DrawingTest {
protected:
    static constexpr float RunningSpeed = 8;

    void StartParade() {
        camera->SetEnabled(false);
        parade = InstantiateCooked("tests/effects/parade");
        for (const float start : {0.f, 120.f}) {
            const Ref<SceneObject> piece = InstantiateCooked("eras/prehistoric/pieces/waterfall_valley");
            piece->SetPosition({0, 0, start});
            piece->SetActive(true);
        }
        Atmosphere::Current().Fog = true;
        Atmosphere::Current().FogEnd = 135;
        Shader::Globals().SetVector("_BendingFactor", {0.003f, -0.008f, 0, 0});
    }

    void RunOn(int frames) {
        SceneObject& runner = *parade->Find("Runner");
        for (int frame = 0; frame < frames; ++frame) {
            runner.SetPosition(runner.GetPosition() + Axis::Forward * (RunningSpeed * FrameTime));
            Frames();
        }
        // The sky and the bending pivot are set once after the last frame, from the camera's final
        // place. With 0 frames this still happens, which lets a caller that advances frames by
        // other means keep them up to date.
        parade->Find("Sky")->SetPosition(Camera::GetMain()->GetPosition());
        Shader::Globals().SetVector("_BendingPivot", {Camera::GetMain()->GetPosition(), 0});
    }

    template <class T>
    T& Get(std::string_view name) const {
        return *parade->FindDescendant(name)->GetComponent<T>();
    }

    Ref<SceneObject> parade;
};

TEST_F(ParadeTest, TheFigureItsDustTheTextAndTheConfettiAllShow) {
    Screen::SetSize({540, 960});
    StartParade();
    RunOn(2);
    Get<UiButton>("Button").Click();
    RunOn(52);
    SavePicture("parade");

    // No frames run from here on, so nothing moves between captures and a difference can come only
    // from the object just hidden.
    Image before = Rendering::Capture();
    for (const char* name : {"Confetti", "Button", "Title", "Dust", "Brolo"}) {
        parade->FindDescendant(name)->SetActive(false);
        const Image after = Rendering::Capture();
        // The exchange hands over the previous picture and keeps the new one for the next round.
        // Objects stay hidden, so each comparison shows the effect of one more object going.
        EXPECT_GT(CountDifferences(std::exchange(before, after), after), 500) << name;
    }
}

constexpr float Cell = 3.4f;

/// Sets a gallery out as one row of the picture, at an age in frames. What needs motion to show goes round in a circle.
void Direct(SceneObject& gallery, int row, int age) {
    // Negative ages wait at the start of the circle. At 0.25 radians a frame, a full turn takes
    // about 25 frames, the age of the oldest row.
    const float turn = 0.25f * static_cast<float>(std::max(age, 0));
    for (int column = 0; column < gallery.GetChildCount(); ++column) {
        SceneObject& effect = *gallery.GetChild(column);
        const bool moves = effect.Name == "dust" || effect.Name == "trail";
        effect.SetPosition(Vector3(column, -row, 0) * Cell +
                           (moves ? Vector3(std::sin(turn), std::cos(turn), 0) : Vector3()));
        // A row's age is 0 in a single frame, so its systems are started once and not restarted
        // later.
        if (const Ref<ParticleSystem> system = effect.GetComponent<ParticleSystem>(); system && age == 0)
            system->Play();
    }
}

TEST_F(ParadeTest, EveryReadyMadeEffectShowsAndEnds) {
    constexpr std::array Ages{5, 13, 25};
    Screen::SetSize({1500, 500});
    camera->Orthographic = true;
    // Half the height of three rows: 3.4 * 3 / 2 = 5.1. The picture is three times as wide as
    // high, so nine columns fit, centred on column 4.
    camera->OrthographicSize = Cell * Ages.size() / 2;
    camera->GetOwner().SetPosition({4 * Cell, 0.3f - Cell, -10});
    camera->BackgroundColor = {0.2f, 0.36f, 0.72f};

    // Each row starts later than the one below it, so the picture shows every effect at three ages.
    std::vector<Ref<SceneObject>> rows;
    for (size_t row = 0; row < Ages.size(); ++row)
        rows.push_back(InstantiateCooked("tests/effects/gallery"));
    // Counting down makes all rows finish together: row 0 reaches age 0 when 5 frames are left,
    // row 1 at 13 and row 2 at 25, and each then runs for exactly its age.
    for (int framesLeft = Ages.back(); framesLeft > 0; --framesLeft) {
        for (size_t row = 0; row < Ages.size(); ++row)
            Direct(*rows[row], static_cast<int>(row), Ages[row] - framesLeft);
        Frames();
    }
    SavePicture("effects");

    for (const Ref<SceneObject>& effect : rows.back()->CopyChildren())
        EXPECT_FALSE(effect->GetComponent<Renderer>()->GetBounds().IsEmpty()) << effect->Name;
    // Stopping ends emission only; the four seconds let living particles and the resting trail run
    // out before the bounds must be empty.
    for (const Ref<ParticleSystem>& system : rows.back()->GetComponentsInChildren<ParticleSystem>())
        system->Stop();
    Seconds(4);
    for (const Ref<Renderer>& renderer : rows.back()->GetComponentsInChildren<Renderer>())
        EXPECT_TRUE(renderer->GetBounds().IsEmpty()) << renderer->GetName();
}

class SlowParadeTest : public ParadeTest {
protected:
    // Made with the fixture, so it exists before a test opens its window and outlives that window.
    VirtualDesktop desktop;
};

TEST_F(SlowParadeTest, ARealClickInARealWindowPressesTheButton) {
    Window window("Parade", {360, 640});
    StartParade();
    Rendering::SetEnabled(true);
    const auto showUntil = [&](const std::function<bool()>& condition) {
        return RunUntil([&] {
            window.Present();
            window.PollEvents();
            RunOn(0);
            return condition();
        });
    };
    int frames = 0;
    ASSERT_TRUE(showUntil([&] { return ++frames > 5; }));
    EXPECT_GT(Rendering::GetStatistics().Triangles, 10'000);
    // Nothing plays before the click, so the particles found afterwards can be put down to it.
    EXPECT_FALSE(Get<ParticleSystem>("Confetti").IsPlaying());

    desktop.Click("Parade", {180, 577});
    EXPECT_TRUE(showUntil([&] { return !Get<ParticleSystem>("Confetti").GetParticles().empty(); }));
}

} // namespace
} // namespace Quenlo::Engine
