/*
 * Keeps the hub's characters moving through two kinds of countdown: one blink timer for each actor
 * and one shared timer for acts. Init must come first, since it fills the actors, keeps the config
 * and hangs the props on the characters' joints. From then on OnUpdate runs the timers down, and
 * an act goes either to the first actor or to the others, steered by probabilities and by two
 * counters of consecutive acts. The config is only read here, while the actors, timers and
 * counters are the controller's own state.
 */
#include "screens/hub/MainStateStories.h"

#include "core/containers/IsListed.h"
#include "core/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr int PortalIdleBreakCount = 5;

// The comparison is strict, so a probability of 0 fails for a draw of 0 as well.
bool Chance(float probability) {
    return Random::Shared().NextFloat() < probability;
}

float Draw(Vector2 range) {
    return Random::Shared().Range(range.x, range.y);
}

} // namespace

void StoryAttachment::Describe(FieldTable<StoryAttachment>& table) {
    table.Field("characterPosition", &StoryAttachment::CharacterPosition);
    table.Field("bodyPart", &StoryAttachment::BodyPart);
    table.Field("attachmentPrefab", &StoryAttachment::AttachmentPrefab).Required();
}

void MainStateTableStory::Describe(FieldTable<MainStateTableStory>& table) {
    table.Field("storyAttachments", &MainStateTableStory::StoryAttachments);
    table.Field("animateCharacterProbability", &MainStateTableStory::AnimateCharacterProbability);
    table.Field("mustAnimateCharacters", &MainStateTableStory::MustAnimateCharacters);
}

// Table positions count from 0 but the list counts from 1, so position 0 looks for a 1 in
// MustAnimateCharacters.
bool MainStateTableStory::MustCharacterBeAnimated(int position) const {
    return IsListed(MustAnimateCharacters, position + 1);
}

void MainStateStoriesConfig::Story::Describe(FieldTable<Story>& table) {
    table.Field("probability", &Story::Probability);
    // Init and TellStory follow this pointer without a null check, hence the field is required.
    table.Field("tableStory", &Story::TableStory).Required();
}

void MainStateStoriesConfig::Describe(FieldTable<MainStateStoriesConfig>& table) {
    using Config = MainStateStoriesConfig;
    table.Field("mainCharacterProbability", &Config::MainCharacterProbability);
    table.Field("maxPortalActionsInSequence", &Config::MaxPortalActionsInSequence);
    table.Field("maxTableActionsInSequence", &Config::MaxTableActionsInSequence);
    // The table's name and the member differ here: this value decides whether ActAtPortal plays an
    // idle break or just a blink.
    table.Field("mainCharacterIdleBreakProbability", &Config::PortalIdleBreakProbability);
    table.Field("tableCharactersStoryProbability", &Config::TableStoryProbability);
    table.Field("tableCharactersIdleBreakProbability", &Config::TableIdleBreakProbability);
    table.Field("randomTableCharacterIdleBreakProbability", &Config::RandomTableCharacterIdleBreakProbability);
    table.Field("randomTableCharacterBlinkProbability", &Config::RandomTableCharacterBlinkProbability);
    table.Field("actionRandomizerTimer", &Config::ActionRandomizerTimer);
    table.Field("introBlinkRandomizerTimer", &Config::IntroBlinkRandomizerTimer);
    table.Field("blinkRandomizerTimer", &Config::BlinkRandomizerTimer);
    table.Field("tableStories", &Config::TableStories);
}

// Call it once for each controller, because the slots are appended to the actors and not replaced.
void MainStateCharacterStoryController::Init(std::span<const Character> characters,
                                             std::shared_ptr<const MainStateStoriesConfig> config) {
    // ActAtPortal takes the front actor and GetTable skips one, so both need at least one slot,
    // even if that slot holds no character.
    if (characters.empty())
        throw ArgumentException("To initialize MainStateStoryController you need at least 1 character");
    storyConfig = std::move(config);

    // Empty slots get an actor too, which keeps the indexes equal to the slots. The actors must
    // all exist before the props are attached, as Attach looks them up.
    for (const Character& character : characters) {
        actors.push_back({character, Draw(storyConfig->IntroBlinkRandomizerTimer)});
        if (const auto feedback = character ? character->GetOwner().GetComponent<TouchFeedbackComponent>() : nullptr)
            feedback->Init();
    }
    for (const MainStateStoriesConfig::Story& story : storyConfig->TableStories)
        for (const StoryAttachment& attachment : story.TableStory->StoryAttachments)
            Attach(attachment);
    actionTimer = Draw(storyConfig->ActionRandomizerTimer);
}

void MainStateCharacterStoryController::Attach(const StoryAttachment& attachment) {
    // No 1 is subtracted: slot 0 is the portal, so place 1 at the table is already index 1. A
    // place beyond the last slot makes `at` throw, and an empty slot gets no prop.
    if (const Character& holder = actors.at(attachment.CharacterPosition).View) {
        const Ref<SceneObject> joint = holder->GetCharacterJoint(attachment.BodyPart);
        storyAttachments.push_back(Instantiate(attachment.AttachmentPrefab, joint));
    }
}

void MainStateCharacterStoryController::RemoveStoryAttachments() {
    // The list is emptied before the props are destroyed, so a second call finds nothing left to
    // destroy.
    for (const Ref<SceneObject>& prop : std::exchange(storyAttachments, {}))
        DestroyImmediate(prop);
}

void MainStateCharacterStoryController::ShowStoryTouchFeedback(int slot) const {
    if (const Character& character = actors.at(slot).View)
        if (const auto feedback = character->GetOwner().GetComponent<TouchFeedbackComponent>())
            feedback->PlayAnimation();
}

void MainStateCharacterStoryController::OnUpdate(float deltaTime) {
    if (!storyConfig)
        return;
    for (Actor& actor : actors) {
        actor.BlinkTimer -= deltaTime;
        if (actor.BlinkTimer < 0)
            Blink(actor);
    }
    actionTimer -= deltaTime;
    // However long the frame was, at most one act starts in it, and the new wait is drawn afresh
    // without the overshoot.
    if (actionTimer < 0) {
        actionTimer = Draw(storyConfig->ActionRandomizerTimer);
        Act();
    }
}

void MainStateCharacterStoryController::Act() {
    const bool mayPortalAct = mainCharacterActionsCounter <= storyConfig->MaxPortalActionsInSequence;
    // With a table limit of 2, two table acts bring the counter to 2 and the portal gets the next
    // one without a draw. The table's acts have set the portal's own counter to 0 by then.
    const bool hasTableHadItsTurn = tableCharactersActionsCounter >= storyConfig->MaxTableActionsInSequence;
    if (mayPortalAct && (hasTableHadItsTurn || Chance(storyConfig->MainCharacterProbability)))
        ActAtPortal();
    else
        ActAtTable();
}

void MainStateCharacterStoryController::ActAtPortal() {
    ++mainCharacterActionsCounter;
    tableCharactersActionsCounter = 0;

    Actor& hero = actors.front();
    // The turn counts even if it ends in a mere blink. For an empty slot, Blink only renews the
    // timer.
    if (!hero.View || !Chance(storyConfig->PortalIdleBreakProbability))
        return Blink(hero);
    // Everyone's timer is drawn again, those at the table included, so that no blink that was
    // nearly due cuts into the idle break.
    for (Actor& actor : actors)
        PutOffBlink(actor);
    hero.View->SetStoryIndex(Random::Shared().Next(PortalIdleBreakCount));
    hero.View->IdleBreak();
}

void MainStateCharacterStoryController::ActAtTable() {
    mainCharacterActionsCounter = 0;
    ++tableCharactersActionsCounter;
    if (Chance(storyConfig->TableStoryProbability))
        return TellStory();

    // One draw settles the kind of act for the whole table, then each actor draws for itself. An
    // actor that misses its idle break draw does not blink instead.
    const bool isIdleBreak = Chance(storyConfig->TableIdleBreakProbability);
    for (Actor& actor : GetTable()) {
        if (!isIdleBreak) {
            if (Chance(storyConfig->RandomTableCharacterBlinkProbability))
                Blink(actor);
        } else if (actor.View && Chance(storyConfig->RandomTableCharacterIdleBreakProbability)) {
            PutOffBlink(actor);
            actor.View->IdleBreak();
        }
    }
}

void MainStateCharacterStoryController::TellStory() {
    const auto& stories = storyConfig->TableStories;
    float weightSum = 0;
    for (const MainStateStoriesConfig::Story& story : stories)
        weightSum += story.Probability;

    // Picks a story by weight. With weights 1, 2 and 1 the sum is 4; a draw of 2.5 falls to 1.5
    // after the first story and to -0.5 after the second, which is chosen. The weights need not
    // add up to 1.
    float left = Random::Shared().Range(0, weightSum);
    const auto chosen =
        std::ranges::find_if(stories, [&](const auto& story) { return (left -= story.Probability) <= 0; });
    // Reached with an empty list, or if rounding leaves a tiny remainder after the last story.
    if (chosen == stories.end())
        return;

    const MainStateTableStory& story = *chosen->TableStory;
    for (int position = 0; position < std::ssize(GetTable()); ++position) {
        const Character& character = GetTable()[position].View;
        if (character && (story.MustCharacterBeAnimated(position) || Chance(story.AnimateCharacterProbability))) {
            // The index is the story's place in TableStories, so reordering that list changes
            // which number the animator gets.
            character->SetStoryIndex(static_cast<int>(chosen - stories.begin()));
            character->Story();
        }
    }
}

void MainStateCharacterStoryController::PutOffBlink(Actor& actor) const {
    actor.BlinkTimer = Draw(storyConfig->BlinkRandomizerTimer);
}

// The timer is renewed even without a character, otherwise an empty slot would come due again on
// every frame.
void MainStateCharacterStoryController::Blink(Actor& actor) const {
    PutOffBlink(actor);
    if (actor.View)
        actor.View->Blink();
}

} // namespace Quenlo::Vantrel
