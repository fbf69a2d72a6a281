/*
 * Moves followers along the track and answers questions about lanes and distances ahead. A move is
 * used up segment by segment: AdvanceForward and AdvanceBackwards stop in the segment that can
 * hold the rest, and otherwise PassSegmentEnd or PassSegmentStart puts the follower on the
 * neighbouring segment, a connected sub-path, or the child or parent block. WorldBlock, Path,
 * Segment and Distance have to change together, since the helpers look up the samples through
 * them. Where the track ends, the result is a default point that is not valid.
 */
#include "runner/game_path/WorldPathUtils.h"

#include "runner/game_path/PathCreator.h"
#include "runner/world/generator/WorldBlock.h"

#include <bit>

namespace Quenlo::Vantrel::Runner::WorldPathUtils {
namespace {

/// Within this distance of its target lane, a switch counts as done when a connection is chosen.
constexpr float NearlySwitched = 0.5f;
/// From this far off the centre line, a position is in an outer lane.
constexpr float OuterLaneOffset = 1;

/// A follower that has outstayed its era has none.
bool HasTrack(const WorldBlock* block) {
    return block && block->IsEnvironmentReady && block->Path;
}

const SinglePath& GetSubPath(const PathFollower& follower) {
    return follower.WorldBlock->Path->GetGraph().at(follower.Path);
}

const VertexPath& GetSamples(const PathFollower& follower) {
    return GetSubPath(follower).Vertex.value();
}

// An anchor that begins no segment, such as the end of the road, gets the mask of the last
// segment.
int GetLaneMaskFrom(const SinglePath& path, int anchorId) {
    const PathSegment* segment = path.Bezier.GetSegmentForAnchor(anchorId);
    return segment ? segment->LaneMask : path.Bezier.Segments.back().LaneMask;
}

// At the path's end no segment matches, hence the last one. A distance below 0 counts as the
// start.
int GetSegmentIndexAt(const VertexPath& path, float distance) {
    const VertexPathSegment* segment = path.GetSegmentAtDistance(std::max(distance, 0.f));
    return (segment ? *segment : path.GetSegments().back()).Idx;
}

void TakeLanes(PathFollower& follower, int laneMask) {
    follower.LaneMask = laneMask;
    follower.Lane = FixLane(laneMask, follower.Lane);
}

void EnterBlock(PathFollower& follower, std::shared_ptr<WorldBlock> block) {
    // Has to be read before the move, which leaves block empty.
    follower.Speed = block->FlowState.Speed.GetValue();
    follower.WorldBlock = std::move(block);
}

void GoToStartOf(PathFollower& follower, int pathIndex) {
    follower.Path = pathIndex;
    follower.Distance = 0;
    follower.Segment = 0;
}

void GoToEndOf(PathFollower& follower, int pathIndex) {
    follower.Path = pathIndex;
    // GetSamples reads WorldBlock and Path, so the follower must be in its new block and Path set
    // by now.
    follower.Distance = GetSamples(follower).GetLength();
    follower.Segment = GetSamples(follower).GetSegments().back().Idx;
}

/// Signed, to the right.
float GetWayToTargetLane(const PathFollower& follower) {
    return follower.TargetLane * Lanes::Width - follower.LateralOffset;
}

bool IsSwitchNearlyDone(const PathFollower& follower) {
    return follower.SwitchingLanes && std::abs(GetWayToTargetLane(follower)) < NearlySwitched;
}

/// Restates a lane switch in the lanes of the sub-path that the follower has just entered, which begins in `fromLane`
/// of the old one. It goes on from the same place, unless its target stays behind.
void CarrySwitchOver(PathFollower& follower, int fromLane) {
    // Lane fromLane of the old road is the middle lane of the new one, so everything shifts by it.
    // Through a connection in lane 1, a switch from lane 0 to 1 becomes one from -1 to 0, at the
    // same place in the world.
    follower.LateralOffset -= static_cast<float>(fromLane) * Lanes::Width;
    follower.CurrentLane -= fromLane;
    follower.TargetLane -= fromLane;
    if (IsLaneValid(follower, follower.TargetLane))
        return;
    // The new road lacks the target, so the switch heads for the follower's fitted lane. If that
    // lies to the left, the follower comes from the right, and CurrentLane becomes the neighbour
    // on that side.
    follower.TargetLane = follower.Lane;
    follower.CurrentLane = follower.Lane + (GetWayToTargetLane(follower) < 0 ? 1 : -1);
}

/// At the end of a sub-path any connection will do: there is nowhere else to go.
const PathConnection* FindConnectionAhead(const PathFollower& follower, bool isLastSegment) {
    const SinglePath& path = GetSubPath(follower);
    const int lane = IsSwitchNearlyDone(follower) ? follower.TargetLane : follower.Lane;
    const int anchor = path.Bezier.Segments.at(follower.Segment).PointB;
    // The list also holds connections that arrive at the anchor, so before the last segment the
    // origin is compared as well as the lane.
    for (const PathConnection& connection : follower.WorldBlock->Path->GetConnectionsForPoint(anchor))
        if (isLastSegment || (connection.OriginPathId == path.Id && connection.Lane == lane))
            return &connection;
    return nullptr;
}

const PathConnection* FindConnectionBehind(const PathFollower& follower) {
    const SinglePath& path = GetSubPath(follower);
    const int anchor = path.Bezier.Segments.at(follower.Segment).PointA;
    for (const PathConnection& connection : follower.WorldBlock->Path->GetConnectionsForPoint(anchor))
        if (connection.DestPathId == path.Id && connection.Lane == follower.Lane)
            return &connection;
    return nullptr;
}

void TakeConnection(PathFollower& follower, const PathConnection& connection) {
    // The order matters: TakeLanes needs the mask of the new sub-path, and CarrySwitchOver needs
    // the mask and lane that TakeLanes sets. Taking off the connection's lane turns lane 1 into 0
    // for a connection in lane 1.
    GoToStartOf(follower, follower.WorldBlock->Path->GetSubPathIndex(connection.DestPathId));
    follower.Lane -= connection.Lane;
    TakeLanes(follower, GetLaneMaskFrom(GetSubPath(follower), connection.DestPointId));
    follower.IsCrossroad = true;
    follower.IsOffset = connection.Lane != 0;
    if (follower.SwitchingLanes)
        CarrySwitchOver(follower, connection.Lane);
}

bool EnterChildBlock(PathFollower& follower) {
    std::shared_ptr<WorldBlock> child = follower.WorldBlock->GetChildBlock(follower.Path);
    // Tested before anything changes, so a follower that cannot go on stays as it was.
    if (!HasTrack(child.get()))
        return false;
    EnterBlock(follower, std::move(child));
    GoToStartOf(follower, 0);
    // Only the mask is set here. AdvanceForward fits the lane to it when the move ends in this
    // segment.
    follower.LaneMask = GetSamples(follower).GetSegmentAt(0).LaneMask;
    follower.IsCrossroad = false;
    return true;
}

bool EnterParentBlock(PathFollower& follower) {
    std::shared_ptr<WorldBlock> parent = follower.WorldBlock->GetParent();
    if (!HasTrack(parent.get()))
        return false;
    // Asked while the follower is still in the child, as EnterBlock replaces that. A child whose
    // index has no sub-path is taken to follow the first one.
    const int pathIndex = parent->GetChildBlockIdx(*follower.WorldBlock);
    const bool hasPath = pathIndex < parent->Path->GetNumPaths();
    EnterBlock(follower, std::move(parent));
    GoToEndOf(follower, hasPath ? pathIndex : 0);
    follower.LaneMask = GetSamples(follower).GetSegments().back().LaneMask;
    return true;
}

/// False where the track ends.
bool PassSegmentEnd(PathFollower& follower) {
    const std::vector<VertexPathSegment>& segments = GetSamples(follower).GetSegments();
    const bool isLastSegment = follower.Segment + 1 >= std::ssize(segments);
    // A connection goes before both the next segment and the child block. Taking it changes the
    // sub-path, so segments must not be used for the follower afterwards.
    if (const PathConnection* connection = FindConnectionAhead(follower, isLastSegment)) {
        TakeConnection(follower, *connection);
        return true;
    }
    if (isLastSegment)
        return EnterChildBlock(follower);

    const VertexPathSegment& next = segments[++follower.Segment];
    follower.Distance = next.StartDistance;
    follower.IsCrossroad = false;
    TakeLanes(follower, next.LaneMask);
    return true;
}

bool PassSegmentStart(PathFollower& follower) {
    if (follower.Segment == 0)
        return EnterParentBlock(follower);

    if (const PathConnection* connection = FindConnectionBehind(follower)) {
        GoToEndOf(follower, follower.WorldBlock->Path->GetSubPathIndex(connection->OriginPathId));
        TakeLanes(follower, GetLaneMaskFrom(GetSubPath(follower), connection->PointId));
    } else {
        const VertexPathSegment& previous = GetSamples(follower).GetSegmentAt(--follower.Segment);
        // The follower stands at the end of the segment before, from where the caller takes off
        // the rest of the move.
        follower.Distance = previous.EndDistance;
        TakeLanes(follower, previous.LaneMask);
    }
    return true;
}

/// Rounding can leave a move on the very end of its sub-path, which must not be taken for the start.
PathPoint GetPointReached(const PathFollower& follower) {
    return GetSamples(follower).GetPointAtDistance(follower.Distance, EndOfPathInstruction::Stop);
}

bool IsBranchAhead(const PathFollower& follower) {
    const PathCreator& graph = *follower.WorldBlock->Path;
    if (graph.GetNumPaths() == 1 || follower.Path != 0)
        return false;
    const std::vector<PathSegment>& segments = GetSubPath(follower).Bezier.Segments;
    const int current = GetSegmentIndexAt(GetSamples(follower), follower.Distance);
    // Begins with the current segment, as its end is still ahead. Connections that arrive at an
    // anchor count too.
    return std::any_of(segments.begin() + current, segments.end(), [&](const PathSegment& segment) {
        return !graph.GetConnectionsForPoint(segment.PointB).empty();
    });
}

} // namespace

PathPoint GetPathPoint(const PathFollower& follower) {
    if (!HasTrack(follower.WorldBlock.get()))
        return {};
    return GetSamples(follower).GetPointAtDistance(follower.Distance);
}

PathPoint Advance(PathFollower& follower, float distance) {
    // A move of 0 goes forward: backwards, a follower at the very start of a segment would step
    // into the one before.
    return distance >= 0 ? AdvanceForward(follower, distance) : AdvanceBackwards(follower, -distance);
}

PathPoint AdvanceForward(PathFollower& follower, float distance) {
    if (!HasTrack(follower.WorldBlock.get()))
        return {};
    do {
        const VertexPathSegment& segment = GetSamples(follower).GetSegmentAt(follower.Segment);
        const float remaining = segment.EndDistance - follower.Distance;
        // From 8 in a segment that ends at 10, a move of 5 uses 2 here and takes 3 on. A move that
        // lands exactly on the end also passes it.
        if (remaining > distance) {
            follower.Distance += distance;
            TakeLanes(follower, segment.LaneMask);
            return GetPointReached(follower);
        }
        distance -= remaining;
    } while (PassSegmentEnd(follower));
    // The follower stays where the last completed step left it; it is not brought to the end of
    // the track.
    return {};
}

PathPoint AdvanceBackwards(PathFollower& follower, float distance) {
    if (!HasTrack(follower.WorldBlock.get()))
        return {};
    do {
        const VertexPathSegment& segment = GetSamples(follower).GetSegmentAt(follower.Segment);
        const float covered = follower.Distance - segment.StartDistance;
        if (covered > distance) {
            follower.Distance -= distance;
            follower.LaneMask = segment.LaneMask;
            return GetPointReached(follower);
        }
        distance -= covered;
    } while (PassSegmentStart(follower));
    return {};
}

// Tries the lane itself, then its right and its left neighbour: with mask 0b101, lane 0 becomes 1.
// If none of them exists the lane stays, so the result can still be invalid.
int FixLane(int laneMask, int currentLane) {
    for (const int lane : {currentLane, currentLane + 1, currentLane - 1})
        if (Lanes::Has(laneMask, lane))
            return lane;
    return currentLane;
}

bool IsLaneValid(const PathFollower& follower, int desiredLane) {
    return Lanes::Has(follower.LaneMask, desiredLane);
}

bool IsLaneChangePossible(const PathFollower& follower, int changeDirection) {
    return IsLaneValid(follower, follower.Lane + changeDirection);
}

int GetNumberOfLanes(int laneMask) {
    // A mask of -1 gives 3, because only the three lane bits are kept; 0b101 gives 2.
    return std::popcount(static_cast<unsigned>(laneMask & Lanes::All));
}

float GetRemainingDistanceInPath(const PathFollower& follower) {
    // Past a branch the way depends on the connection taken, so no length is given. The block must
    // have been laid: unlike GetPathPoint, this does not check.
    return IsBranchAhead(follower) ? UnknownDistance : GetSamples(follower).GetLength() - follower.Distance;
}

float GetBlockDistance(const WorldBlock& block) {
    return block.Path->GetGraph().front().Vertex.value().GetLength();
}

PathFollower GetPathFollowerInPosition(const Vector3& position, std::shared_ptr<WorldBlock> block) {
    // Path stays 0, so the position is measured against the first sub-path only. LaneMask and
    // Speed stay 0 as well, until a move sets the mask and entering a block sets the speed.
    PathFollower follower{.WorldBlock = std::move(block)};
    const VertexPath& path = GetSamples(follower);
    follower.Distance = path.GetDistanceOfPointOnPath(position);
    follower.Segment = GetSegmentIndexAt(path, follower.Distance);

    const PathPoint abreast = GetPointReached(follower);
    // Height is left out, so a position above the road counts by the place below it.
    const Vector3 offset(position.x - abreast.Position.x, 0, position.z - abreast.Position.z);
    if (glm::length(offset) >= OuterLaneOffset)
        follower.Lane = glm::dot(abreast.Right, offset) < 0 ? Lanes::Left : Lanes::Right;
    return follower;
}

// Looks at most two blocks ahead. With 3 left in the player's sub-path, a block of 20 between and
// the object 5 into its own, the result is 28. Within the player's block an object behind gives a
// negative distance, but one in a block behind gives none.
std::optional<float> CalculateDistanceFromPlayer(const PathFollower& player, const PathFollower& object) {
    if (!player.WorldBlock || !object.WorldBlock)
        return std::nullopt;
    if (object.WorldBlock == player.WorldBlock)
        return object.Distance - player.Distance;

    const std::shared_ptr<WorldBlock> parent = object.WorldBlock->GetParent();
    // A missing parent cannot match, since the player's block is known to be set.
    if (parent == player.WorldBlock)
        return GetRemainingDistanceInPath(player) + object.Distance;
    if (parent && parent->GetParent() == player.WorldBlock)
        return GetRemainingDistanceInPath(player) + object.Distance + GetBlockDistance(*parent);
    return std::nullopt;
}

int GetNumBranches(PathShapeType shape) {
    using enum PathShapeType;
    if (shape == Straight || shape == SideOutroLeft || shape == SideOutroRight)
        return 1;
    // A shape that is not named in this function counts as having two branches.
    return shape == CrossroadOpen || shape == CrossroadUnlock ? 3 : 2;
}

} // namespace Quenlo::Vantrel::Runner::WorldPathUtils
