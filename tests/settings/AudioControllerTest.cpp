/*
 * Checks that muting for a dialog remembers the state it found and that enabling sound again
 * restores that state.
 */
#include "settings/AudioController.h"

#include "engine/audio/Audio.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using AudioControllerTest = EngineTest;

bool IsMuted() {
    return Engine::Audio::IsInState("Global_State/Global_Mute");
}

TEST_F(AudioControllerTest, ADialogRestoresWhatTheLastMuteFound) {
    // Some dialogs restore without having muted.
    AudioController::EnableGlobalAudioOnDialog(true);
    AudioController::EnableGlobalAudioOnDialog(false);
    EXPECT_TRUE(IsMuted());
    AudioController::EnableGlobalAudioOnDialog(true);
    EXPECT_FALSE(IsMuted());

    // The second mute finds the sound already muted and remembers that, so both restores leave it
    // muted.
    for (const bool enabled : {false, false, true, true})
        AudioController::EnableGlobalAudioOnDialog(enabled);
    EXPECT_TRUE(IsMuted());
}

} // namespace
} // namespace Quenlo::Vantrel
