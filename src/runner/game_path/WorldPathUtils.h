#pragma once

#include "model/config/levels/LevelVocabulary.h"
#include "runner/game_path/PathFollower.h"
#include "runner/game_path/VertexPath.h"

#include <optional>

/// The only way to move along the track: through segments, across connections and from block to block.
/// Where the track ends, or has not been laid yet, a move stops short and gives a point that is not `Valid`.
namespace Quenlo::Vantrel::Runner::WorldPathUtils {

/// What `GetRemainingDistanceInPath` answers while a branch lies ahead.
inline constexpr float UnknownDistance = 10000;

PathPoint GetPathPoint(const PathFollower& follower);

/// Backwards for a negative distance.
PathPoint Advance(PathFollower& follower, float distance);
/// The follower's lane decides which way it goes at a connection.
PathPoint AdvanceForward(PathFollower& follower, float distance);
PathPoint AdvanceBackwards(PathFollower& follower, float distance);

/// The lane itself if it exists, else the one to its right, else the one to its left, else the lane all the same.
int FixLane(int laneMask, int currentLane);
bool IsLaneValid(const PathFollower& follower, int desiredLane);
bool IsLaneChangePossible(const PathFollower& follower, int changeDirection);
int GetNumberOfLanes(int laneMask);

/// To the end of the follower's block.
float GetRemainingDistanceInPath(const PathFollower& follower);
/// The length of the block's main path.
float GetBlockDistance(const WorldBlock& block);
/// On the block's main path, abreast of the position. It searches the whole path: not for every frame.
PathFollower GetPathFollowerInPosition(const Vector3& position, std::shared_ptr<WorldBlock> block);
/// Negative behind the player. None unless the object is on the player's block, or one or two blocks further on.
std::optional<float> CalculateDistanceFromPlayer(const PathFollower& player, const PathFollower& object);

/// How many paths leave a block of that shape.
int GetNumBranches(PathShapeType shape);

} // namespace Quenlo::Vantrel::Runner::WorldPathUtils
