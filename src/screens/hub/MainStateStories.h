#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Vectors.h"
#include "engine/assets/Asset.h"
#include "runner/characters/views/parts/BodyPart.h"

#include <span>
#include <vector>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterMainWorldView;
}

/// A prop that a character at the table holds.
struct StoryAttachment {
    /// The place at the table, from 1.
    int CharacterPosition = 1;
    Runner::BodyPart BodyPart = Runner::BodyPart::RightWrist;
    std::shared_ptr<Engine::SceneObject> AttachmentPrefab;

    static void Describe(FieldTable<StoryAttachment>& table);
};

/// A little scene at the table: who acts in it, and with what.
class MainStateTableStory final : public Engine::Asset {
    QN_TYPE(MainStateTableStory, Engine::Asset);

    std::vector<StoryAttachment> StoryAttachments;
    /// For each of those that need not act.
    float AnimateCharacterProbability = 0;
    /// Places at the table, from 1.
    std::vector<int> MustAnimateCharacters;

    /// `position` counts from 0.
    bool MustCharacterBeAnimated(int position) const;

    static void Describe(FieldTable<MainStateTableStory>& table);
};

/// How lively the hub's characters are. Probabilities run from 0 to 1; timers are the least and the most seconds.
class MainStateStoriesConfig final : public Engine::Asset {
    QN_TYPE(MainStateStoriesConfig, Engine::Asset);

    struct Story {
        /// A weight.
        float Probability = 1;
        std::shared_ptr<MainStateTableStory> TableStory;

        static void Describe(FieldTable<Story>& table);
    };

    float MainCharacterProbability = 0;
    int MaxPortalActionsInSequence = 0;
    int MaxTableActionsInSequence = 0;
    float PortalIdleBreakProbability = 0;
    float TableStoryProbability = 0;
    float TableIdleBreakProbability = 0;
    float RandomTableCharacterIdleBreakProbability = 0;
    float RandomTableCharacterBlinkProbability = 0;
    Vector2 ActionRandomizerTimer;
    Vector2 IntroBlinkRandomizerTimer;
    Vector2 BlinkRandomizerTimer;
    /// The characters' animator knows a story by its position here.
    std::vector<Story> TableStories;

    static void Describe(FieldTable<MainStateStoriesConfig>& table);
};

/// Directs the hub's characters: they blink, and every few seconds the one at the portal or those at the table act.
class MainStateCharacterStoryController {
public:
    using Character = Ref<Runner::CharacterMainWorldView>;

    /// By slot; the first stands at the portal. Empty slots are left out of everything. Throws when there is no slot.
    void Init(std::span<const Character> characters, std::shared_ptr<const MainStateStoriesConfig> config);
    /// Does nothing before `Init`.
    void OnUpdate(float deltaTime);
    void ShowStoryTouchFeedback(int slot) const;
    /// At once, since the rigs that hold the props are about to be used elsewhere.
    void RemoveStoryAttachments();

private:
    struct Actor {
        Character View;
        float BlinkTimer = 0;
    };

    std::span<Actor> GetTable() { return std::span(actors).subspan(1); }
    void Attach(const StoryAttachment& attachment);
    void Act();
    void ActAtPortal();
    void ActAtTable();
    void TellStory();
    void PutOffBlink(Actor& actor) const;
    void Blink(Actor& actor) const;

    std::vector<Actor> actors;
    std::shared_ptr<const MainStateStoriesConfig> storyConfig;
    std::vector<Ref<Engine::SceneObject>> storyAttachments;
    float actionTimer = 0;
    /// The acts in a row on either side.
    int mainCharacterActionsCounter = 0;
    int tableCharactersActionsCounter = 0;
};

} // namespace Quenlo::Vantrel
