/*
 * Drives the buttons, badges and texts of the widget gallery by touches and direct calls, then
 * checks what they report and how they look. Callbacks made by Note add names to a shared event
 * list, and TakeEvents returns that list and empties it, so a check sees what happened since the
 * one before. The number, countdown and currency formatters are tested as plain functions, without
 * the gallery.
 */
#include "core/text/Culture.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/controls/UiToggle.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "toolkit/widgets/GalleryTest.h"
#include "toolkit/widgets/buttons/ButtonLooks.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"
#include "toolkit/widgets/text/TextStyleComponent.h"
#include "toolkit/widgets/text/TrackedProperties.h"
#include "toolkit/widgets/text/UiTextLocalizer.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

// All three phases of a press are noted from the start, so a test can check their order and also
// which of them stayed away.
class ButtonTest : public GalleryTest {
protected:
    ButtonTest() {
        button.AddPressedListener(Note("pressed"));
        button.AddReleaseListener(Note("released"));
        button.AddClickedListener(Note("clicked"));
    }

    float GetHeightScale() const { return Find("buy/face").GetLocalScale().y; }

    ButtonComponent& button = Get<ButtonComponent>("buy");
    // Taken once, before a test presses, pads or restyles the button.
    const Vector2 center = CenterOf("buy");
};

TEST_F(ButtonTest, APressMovesAndSoundsEvenWhileTimeStandsStill) {
    // The press animation must not depend on scaled time, or a button in a paused game would seem
    // dead.
    Time::SetTimeScale(0);
    Finger(TouchPhase::Began, center);
    Frames(10);
    EXPECT_FLOAT_EQ(GetHeightScale(), 0.88f);
    EXPECT_TRUE(button.IsPressing);

    Finger(TouchPhase::Ended, center);
    EXPECT_THAT(TakeEvents(), ElementsAre("pressed", "released", "clicked"));
    EXPECT_TRUE(Audio::IsPlaying("Ui_Press"));
    Frames(20);
    EXPECT_EQ(GetHeightScale(), 1);

    Get<UiButton>("buy").OnClicked.Add(Note("plain"));
    // Runs the whole sequence without a touch. The plain button's own listener comes last, after
    // the component's clicked.
    button.TriggerPointerClickEvent();
    EXPECT_THAT(TakeEvents(), ElementsAre("pressed", "released", "clicked", "plain"));
}

TEST_F(ButtonTest, OneThatIsNotInteractableRefusesAndAnInterruptedPressIsNeverReleased) {
    Get<UiButton>("buy").SetInteractable(false);
    Tap(center);
    // A refused tap still goes down and up but brings no click, and it has a sound of its own.
    EXPECT_THAT(TakeEvents(), ElementsAre("pressed", "released"));
    EXPECT_TRUE(Audio::IsPlaying("Ui_Denied"));

    Finger(TouchPhase::Began, center);
    // Losing the focus comes before the cancelled touch. Neither step may report a release or a
    // click, so pressed stands alone.
    Application::RequestFocus(false);
    Finger(TouchPhase::Canceled, center);
    EXPECT_THAT(TakeEvents(), ElementsAre("pressed"));
}

TEST_F(ButtonTest, DisablingGreysItAndLetsItUpAndEnablingRestoresIt) {
    const UiText& label = Get<UiText>("buy/label");
    // Gathers everything that disabling may change, so that one comparison can prove the look
    // fully restored.
    const auto getLook = [&] {
        return std::tuple(Get<UiImage>("buy/face").GetMaterial(), label.GetFontMaterial(), label.GetSpriteSheet(),
                          label.GetColor());
    };
    const auto normal = getLook();
    Finger(TouchPhase::Began, center);
    Frames(10);

    // Disabled in the middle of a press: the face is back at full height without another frame,
    // and neither the lifted finger nor the new tap is reported.
    button.SetEnabled(false);
    Finger(TouchPhase::Ended, center);
    Tap(center);
    EXPECT_THAT(TakeEvents(), ElementsAre("pressed"));
    EXPECT_EQ(GetHeightScale(), 1);
    using testing::Ne;
    EXPECT_THAT(getLook(),
                testing::FieldsAre(Ne(get<0>(normal)), Ne(get<1>(normal)), Ne(get<2>(normal)), Ne(get<3>(normal))));

    button.SetEnabled(true);
    EXPECT_EQ(getLook(), normal);
}

TEST_F(ButtonTest, WhileItIsDisabledTheControlsBesideItDoNothingEither) {
    // The plain button, the toggle and the component share one object, so a tap reaches them all
    // unless the component holds the others back.
    Get<UiButton>("music").OnClicked.Add(Note("plain"));
    Get<UiToggle>("music").OnValueChanged.Add(Note("flipped"));
    Get<ButtonComponent>("music").SetEnabled(false);
    Tap(CenterOf("music"));
    EXPECT_THAT(TakeEvents(), IsEmpty());

    Get<ButtonComponent>("music").SetEnabled(true);
    Tap(CenterOf("music"));
    // The toggle has already changed when the click is reported.
    EXPECT_THAT(TakeEvents(), ElementsAre("flipped", "plain"));
}

TEST_F(ButtonTest, ItCanBePaddedAndRestyled) {
    button.SetPadding({10, 20});
    // Padding counts on both sides around the face: 300 + 2 * 10 = 320 and 150 + 2 * 20 = 190.
    EXPECT_EQ(Get<RectTransform>("buy").GetSize(), Vector2(320, 190));
    EXPECT_EQ(Get<RectTransform>("buy/face").GetSize(), Vector2(300, 150));

    button.RemoveStyle();
    EXPECT_THROW(button.GetText(), InvalidOperationException);
    // Has no expectation of its own: the tap merely has to get through while there is no style.
    Tap(center);

    SceneObject& style = AddImage({0, 0, 10, 10}, Color::White, Find("buy"))->GetOwner();
    // The button reads its text through the style's TextComponent, so a new style needs this set
    // before GetText can answer.
    style.AddComponent<ButtonBaseStyleComponent>()->TextComponent = AddText({}, "New", {}, style);
    button.SetStyle(style);
    EXPECT_EQ(button.GetText(), "New");
}

TEST_F(GalleryTest, TogglesAndStateButtonsSwitchTheirLooks) {
    Tap(CenterOf("music"));
    EXPECT_FALSE(Get<UiToggle>("music").IsOn());
    EXPECT_TRUE(Audio::IsPlaying("Ui_Toggle"));

    Get<ButtonStateComponent>("quality").SetState(true);
    EXPECT_TRUE(Find("quality/on").IsActiveSelf());
    EXPECT_FALSE(Find("quality/off").IsActiveSelf());
}

TEST_F(GalleryTest, ABadgeIsShownByItsIntroAndRestsAtFullSizeAfterARewind) {
    auto& badge = Get<SimpleButtonNotificationComponent>("simple");
    const SceneObject& dot = Find("simple/dot");
    badge.EnableNotification(true, false);
    Frames(8);
    // Asking again while the intro runs must not send it back to its start: the dot is still above
    // 1.2 right afterwards.
    badge.EnableNotification(true, false);
    EXPECT_TRUE(dot.IsActiveSelf());
    EXPECT_GT(dot.GetLocalScale().x, 1.2f);
    EXPECT_TRUE(Get<Director>("simple/loop").IsPlaying());

    badge.EnableNotification(false, false);
    Frames(2);
    EXPECT_FALSE(dot.IsActiveSelf());
    EXPECT_FALSE(Get<Director>("simple/loop").IsPlaying());

    // With true as the second argument the intro is skipped, and the dot has its resting size at
    // once, even though the last intro was cut short while it was larger.
    badge.EnableNotification(true, true);
    EXPECT_TRUE(dot.IsActiveSelf());
    EXPECT_EQ(dot.GetLocalScale().x, 1);
}

TEST_F(GalleryTest, AButtonsBadgeDelaysItsLoopAndComesBackFromAPause) {
    auto& badge = Get<ButtonNotificationComponent>("swapping");
    const Director& loop = Get<Director>("swapping/loop");
    // Has to precede EnableNotification, which would otherwise start the loop. The badge shows,
    // but its loop waits to be released.
    badge.EnableDelayedNotificationLoopTimeline();
    badge.EnableNotification(true, true);
    EXPECT_TRUE(Find("eager").IsActiveSelf());
    EXPECT_FALSE(Find("calm").IsActiveSelf());
    EXPECT_FALSE(loop.IsPlaying());

    // Releases the loop before the pause hides the badge. Unpausing then brings back the dot, the
    // loop and the return timeline together.
    badge.PlayNotificationLoopIfDelayed();
    badge.PauseNotification(false);
    EXPECT_FALSE(Find("swapping/dot").IsActiveSelf());
    EXPECT_FALSE(loop.IsPlaying());

    badge.UnpauseNotification();
    EXPECT_TRUE(Find("swapping/dot").IsActiveSelf());
    EXPECT_TRUE(loop.IsPlaying());
    EXPECT_TRUE(Get<Director>("swapping/return").IsPlaying());
}

TEST_F(GalleryTest, ANumberBadgeReportsOneEndForAnIntroThatSpansTwoChanges) {
    auto& badge = Get<NumberNotificationComponent>("counting");
    badge.OnIntroTimelineFinished.Add(Note("finished"));
    badge.EnableNotification(1, false);
    // Comes without a frame in between, so the first intro is still running. The number changes,
    // but the listener hears of one end.
    badge.EnableNotification(1200, false);
    Seconds(1);
    EXPECT_THAT(TakeEvents(), ElementsAre("finished"));
    EXPECT_EQ(Get<UiText>("counting/number").GetText(), "1,200");

    badge.EnableNotification(0, false);
    EXPECT_FALSE(Find("counting/dot").IsActiveSelf());
}

TEST_F(GalleryTest, OnlyATapOnALinkIsReported) {
    Get<HyperlinkTextEventDispatcher>("terms").OnLinkClicked.Add([&](const std::string& id) { events.push_back(id); });
    // The link lies in the right part of the text: 50 to the left of the center is plain text, 50
    // to the right is the link.
    Tap(CenterOf("terms") - Vector2(50, 0));
    EXPECT_THAT(TakeEvents(), IsEmpty());
    Tap(CenterOf("terms") + Vector2(50, 0));
    EXPECT_THAT(TakeEvents(), ElementsAre("terms"));
}

TEST_F(GalleryTest, AStyleComesFromItsModelAndItsFontFollowsTheLanguage) {
    const Ref<SceneObject> texts = InstantiateCooked("tests/widgets/lettering", Find("screen"));
    const UiText& styled = Get<UiText>("styled");
    // The extra parentheses keep the macro from splitting its argument at the commas inside the
    // braces.
    EXPECT_EQ(styled.GetColor(), (Color{1, 0, 0}));
    EXPECT_EQ(styled.GetFormat().Align, Alignment::Left);
    EXPECT_EQ(styled.GetFontMaterial()->OutlineWidth, 0) << "English before there is a language";
    EXPECT_EQ(Get<UiText>("golden").GetColor(), Color::White);
    EXPECT_TRUE(Get<UiText>("golden").UsesGradient());

    const Task<> load = L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "ru");
    // Loading needs frames to go by, and everything below depends on the language being there.
    ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
    // Setting the color applies the style anew, and the font material checked next is the one for
    // the new language.
    Get<TextStyleComponent>("styled").SetBaseStyleColor({});
    EXPECT_GT(styled.GetFontMaterial()->OutlineWidth, 0);
    EXPECT_EQ(Get<TrackedProperties>("model").GetAllLocalizedAssets().front().Material, nullptr);

    Get<UiTextLocalizer>("translated").Localize("value_currency", "a", 2);
    EXPECT_EQ(Get<UiText>("translated").GetText(), "a 2");
    Culture::SetCurrent("ru");
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(Get<UiText>("translated"), 2500);
    EXPECT_EQ(Get<UiText>("translated").GetText(), "2\u00A0500");
    EXPECT_EQ(StringFormatter::GetLocalizedCurrencyValue(TextSprite::GetText(TextSprite::Icon::HardCurrency), 2500),
              "<sprite index=2> 2\u00A0500");
    // The culture is set for the whole program, so it goes back to English for the tests that
    // expect commas.
    Culture::SetCurrent("en");
}

TEST(Formatters, NumbersAreGroupedAndNeverOverrunTheirBuffer) {
    // The smallest 64-bit value has no positive counterpart in its type, so code that simply
    // negates a number fails on it.
    const std::pair<int64_t, const char*> cases[] = {
        {0, "0"}, {999, "999"}, {-1000, "-1,000"}, {1234567, "1,234,567"}, {INT64_MIN, "-9,223,372,036,854,775,808"}};
    for (const auto& [value, text] : cases)
        EXPECT_EQ(StringFormatter::ToStringFormat(value), text);

    using UiTextNumberHelper::WriteLongDigitsToCharArrayBufferNoAlloc;
    std::array<char, 8> buffer;
    // Fills the buffer to the last character: the prefix "x+", then 1, the separator "ab" and 042
    // are 2 + 1 + 2 + 3 = 8.
    EXPECT_EQ(WriteLongDigitsToCharArrayBufferNoAlloc(1042, buffer, "ab", "x+"), "x+1ab042");
    // The minus sign would be the ninth character, and the call throws instead of writing past the
    // end.
    EXPECT_THROW(WriteLongDigitsToCharArrayBufferNoAlloc(-1042, buffer, "ab", "x+"), ArgumentOutOfRangeException);
}

TEST(Formatters, ACountdownShowsHoursOnlyWhenThereAreSomeAndCountsDaysAmongThem) {
    // 93909 seconds are 26 * 3600 + 5 * 60 + 9, so a day and two hours read as 26 hours.
    const std::pair<int, const char*> cases[] = {
        {0, "00:00"}, {3599, "59:59"}, {3600, "01:00:00"}, {93909, "26:05:09"}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(StringFormatter::ToKeyStringFormat(TimeSpan::FromSeconds(seconds)), text);
}

TEST(Formatters, EveryCurrencyHasAnInlineIcon) {
    std::string icons;
    for (const CurrencyType currency : EnumValues<CurrencyType>())
        icons += std::to_string(static_cast<int>(TextSprite::GetIconFromCurrency(currency)));
    // One digit for each of the 21 currencies, in the order of EnumValues. A new currency or a
    // changed icon has to be entered here too.
    EXPECT_EQ(icons, "011111112111133331111");
    EXPECT_THROW(TextSprite::GetIconFromCurrency(static_cast<CurrencyType>(21)), ArgumentOutOfRangeException);
}

TEST_F(GalleryTest, TheKitHasAnIconUnderEveryCurrencysId) {
    // The asset's name is built from the currency's text, so a new currency needs an icon cooked
    // under that name.
    for (const CurrencyType currency : EnumValues<CurrencyType>())
        EXPECT_NO_THROW(LoadCookedObject("ui/kit/icon_" + std::string(EnumText(currency))));
}

} // namespace
} // namespace Quenlo::Vantrel
