#pragma once

namespace Quenlo::Vantrel::Runner {
class CharacterRunnerModel;
}

/// How a run begins, and begins again behind a portal, at the speed of the character's block. In world units.
namespace Quenlo::Vantrel::Runner::RunnerStartData {

/// 0 before the character is on the track.
int GetStep(const CharacterRunnerModel& model);

/// How far along the first block the character lands.
float GetPlayerStartDistance(const CharacterRunnerModel& model);
/// How far ahead of it Gorvo appears, and how far ahead he runs.
float GetGorvoIntroDistance(const CharacterRunnerModel& model);
float GetGorvoRunDistance(const CharacterRunnerModel& model);

} // namespace Quenlo::Vantrel::Runner::RunnerStartData
