/*
 * Feeds picture files to a news button and reads the width of the texture it shows. The pictures
 * are 3 and 8 pixels wide, so the width alone tells which one is on display. A file that cannot be
 * decoded or found leaves the last good picture in place.
 */
#include "screens/hub/NewsImageComponent.h"

#include "core/bytes/Files.h"
#include "engine/render/assets/Texture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using NewsImageComponentTest = EngineTest;

TEST_F(NewsImageComponentTest, TheNewsButtonShowsEachSoundPictureUntilTheNewsIsWithdrawn) {
    const Ref<SceneObject> object = SceneObject::Create("News");
    object->AddComponent<RectTransform>();
    const auto news = object->AddComponent<NewsImageComponent>();
    news->NewsIcon = object->AddComponent<UiRawImage>();
    // The icon starts disabled to show that the first good picture switches it on.
    news->NewsIcon->SetEnabled(false);
    Orvane::ManualNewsInteraction interaction;
    news->Initialize(interaction);
    const auto offer = [&](const char* file) {
        interaction.SetButtonImage(dataFolder / file);
        EXPECT_TRUE(RunUntil([&] { return interaction.GetButtonHandler() != nullptr; }));
        news->UpdateImage();
        return news->NewsIcon->GetTexture()->Width;
    };
    Image(3, 3).SavePng(dataFolder / "small.png");
    Image(8, 8).SavePng(dataFolder / "large.png");
    WriteFileAtomically(dataFolder / "broken.png", "no picture");

    EXPECT_EQ(offer("small.png"), 3);
    EXPECT_TRUE(news->NewsIcon->IsEnabled());
    EXPECT_EQ(offer("broken.png"), 3);
    EXPECT_EQ(offer("missing.png"), 3);

    interaction.SetButtonImage("");
    news->UpdateImage();
    // Once the news has been taken back and the image updated, even a good picture leaves the old
    // width of 3. The component takes new pictures again only after another Initialize.
    EXPECT_EQ(offer("large.png"), 3);
    news->Initialize(interaction);
    EXPECT_EQ(offer("large.png"), 8);
}

} // namespace
} // namespace Quenlo::Vantrel
