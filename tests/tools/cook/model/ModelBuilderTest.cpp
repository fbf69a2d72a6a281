/*
 * Builds models from short descriptions and measures the surfaces that come out. Build returns
 * chunks, each with one surface for every level of detail, and BuildFinest picks the last level of
 * the first chunk. The helpers then judge volume, closedness or the vertex nearest to a point. Red
 * paint, recognised by a green value of 0, marks the part a test is looking for.
 */
#include "cook/model/ModelBuilder.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <numbers>

namespace Quenlo::Cook {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::ThrowsMessage;

constexpr float Pi = std::numbers::pi_v<float>;

/// Takes the members of a description, as JSON with single quotes and "Kind:" for the type of a shape.
auto Build(std::string members) {
    std::ranges::replace(members, '\'', '"');
    // Each search starts at the front again, which ends because the replacement does not contain
    // the text searched for. The lower-case 'kind' of a deformation does not match and stays an
    // ordinary member.
    for (std::size_t at = 0; (at = members.find("Kind:")) != std::string::npos;)
        members.replace(at, 5, "\"$type\":");
    // The shape types have to be known before reading, since the description names them.
    RegisterShapeTypes();
    ModelDescription model;
    ReadValue(ValueOf(model), JsonValue::Parse("{" + members + "}"), {.Form = DocumentForm::Content});
    return BuildModel(model);
}

// The shapes get the larger of the two triangle budgets. Shading is off by default so that colours
// stay as painted, but a caller that passes its own members replaces that default and gets shading
// back unless it turns it off again.
Surface BuildFinest(const std::string& shapes, const std::string& members = "'shading': {'strength': 0}") {
    return Build("'triangles': [100, 2500], 'children': [" + shapes + "], " + members).at(0).Levels.back();
}

// Adds up the signed volumes of the tetrahedra between the origin and each triangle. An area
// normal is twice as long as the triangle's area, hence the 6 instead of 3. A centred cube of size
// 2 has normals adding up to 8 on each side at distance 1, so it gives 6 * 8 / 6 = 8. The surface
// must be closed, and faces that point inwards make the result negative.
float VolumeOf(const Surface& surface) {
    float volume = 0;
    for (const Triangle& triangle : surface.Triangles)
        volume += glm::dot(surface.GetAreaNormal(triangle), surface.GetCentre(triangle)) / 6;
    return volume;
}

// Counts each edge up in the direction it is walked and down in the opposite one, so everything
// cancels only if neighbours meet along whole edges in opposite directions. Edges are keyed by
// exact position rather than by index, because vertices may be doubled where normals or colours
// change. A vertex in the middle of a neighbour's edge leaves a remainder.
bool IsWatertight(const Surface& surface) {
    std::map<std::array<float, 6>, int> balance;
    for (const Triangle& triangle : surface.Triangles) {
        for (int edge = 0; edge < 3; ++edge) {
            const Vector3 from = surface.Vertices[triangle[edge]].Position;
            const Vector3 to = surface.Vertices[triangle[(edge + 1) % 3]].Position;
            ++balance[{from.x, from.y, from.z, to.x, to.y, to.z}];
            --balance[{to.x, to.y, to.z, from.x, from.y, from.z}];
        }
    }
    return std::ranges::all_of(balance, [](const auto& edge) { return edge.second == 0; });
}

// The surface must have at least one vertex and outlive the returned reference. Of equally near
// vertices the first one wins.
const SurfaceVertex& NearestTo(const Surface& surface, Vector3 point) {
    return *std::ranges::min_element(
        surface.Vertices, {}, [&](const SurfaceVertex& vertex) { return glm::distance(vertex.Position, point); });
}

TEST(ModelBuilder, SolidsAreWatertightFaceOutwardsAndHaveTheirTrueVolumeWhetherTessellatedOrBlended) {
    // The volumes come from plain geometry. The rounded box is a core of 1, six slabs of 0.5,
    // twelve quarter cylinders making 0.75 pi and eight corners making a ball of pi / 6. The ring
    // has a radius of 2 and a tube of 1, so 2 * pi * 2 * pi. The sweep is a cylinder of pi / 2
    // with two round ends that make pi / 6. The scale of -1 would turn the ellipsoid inside out,
    // and its volume negative, if its faces were not turned back.
    const std::pair<std::string, float> cases[] = {
        {"{Kind: 'SphereShape', 'radius': [1, 0.5, 0.8], 'scale': [-1, 1, 1]}", 4 * Pi / 3 * 0.4f},
        {"{Kind: 'BoxShape', 'size': 2, 'round': 0.5, 'turn': [10, 20, 30]}", 1 + 3 + 0.75f * Pi + Pi / 6},
        {"{Kind: 'LatheShape', 'points': [[0, 2], [1, 0], [0, 0]]}", 2 * Pi / 3},
        {"{Kind: 'LatheShape', 'closed': true, 'curved': true, 'points': [[3, 0], [2, 1], [1, 0], [2, -1]]}",
         4 * Pi * Pi},
        {"{Kind: 'ExtrusionShape', 'points': [[0, 0], [0, 2], [1, 2], [1, 1], [2, 1], [2, 0]], 'bevel': 0.05}", 3},
        {"{Kind: 'SweepShape', 'path': [[0, 0, 0, 0.5], [0, 2, 0, 0.5]]}", Pi / 2 + Pi / 6},
        {"{Kind: 'BoxShape', 'size': [1, 3, 1], 'deform': [{'kind': 'Bend', 'amount': 40}]}", 3},
    };
    for (const auto& [shape, volume] : cases) {
        // Each solid is built directly and again as the only child of a blend, and both must come
        // within 4% of the same volume.
        for (const std::string& version : {shape, "{Kind: 'BlendShape', 'cells': 32, 'children': [" + shape + "]}"}) {
            const Surface surface = BuildFinest(version);
            EXPECT_TRUE(IsWatertight(surface)) << version;
            EXPECT_NEAR(VolumeOf(surface), volume, 0.04f * volume) << version;
        }
    }
    EXPECT_TRUE(IsWatertight(BuildFinest("{Kind: 'RockShape', 'seed': 5}")));
}

TEST(ModelBuilder, BlendsCarveAndClip) {
    const Surface bowl = BuildFinest(R"({Kind: 'BlendShape', 'cells': 32, 'children': [
        {Kind: 'SphereShape'},
        {Kind: 'SphereShape', 'radius': 0.5, 'combine': 'Carve'},
        {Kind: 'HalfSpaceShape', 'towards': [0, -1, 0], 'combine': 'Clip'}]})");
    // Half a unit ball is 2 * pi / 3, and the carved ball of half the radius takes away an eighth
    // of that.
    EXPECT_NEAR(VolumeOf(bowl), 2 * Pi / 3 * (1 - 0.125f), 0.05f);
}

TEST(ModelBuilder, CrispPaintHasACleanBorderEvenInsideOneLargeTriangle) {
    // The painting ball is centred on the top face, at y 2, so it marks a disc of radius 0.5 there
    // with an area of pi / 4.
    const Surface box = BuildFinest(R"({Kind: 'BoxShape', 'size': 4,
        'paint': [{Kind: 'SphereShape', 'radius': 0.5, 'at': [1, 2, -0.3], 'color': '#ff0000'}]})");
    float redArea = 0;
    for (const Triangle& triangle : box.Triangles) {
        const Vector4 color = box.Vertices[triangle[0]].Look.Color;
        // One colour for the whole triangle means that the border runs along edges and is not
        // smeared across a face.
        ASSERT_TRUE(color == box.Vertices[triangle[1]].Look.Color && color == box.Vertices[triangle[2]].Look.Color);
        redArea += color.g == 0 ? glm::length(box.GetAreaNormal(triangle)) / 2 : 0;
    }
    EXPECT_NEAR(redArea, Pi / 4, 0.02f);
    // Cutting the border into the top must not leave vertices in the middle of a neighbour's edge.
    EXPECT_TRUE(IsWatertight(box));
}

TEST(ModelBuilder, ADecalLiesOnItsHost) {
    // The decal is placed at z 3, well away from the ball, and has to be brought down onto it. It
    // is 0.04 thick, so its vertices may lie 0.02 inside or outside the radius of 1, plus a little
    // for rounding.
    const Surface ball = BuildFinest(R"({Kind: 'SphereShape',
        'decals': [{Kind: 'BoxShape', 'size': [1, 0.3, 0.04], 'at': [0, 0.3, 3], 'color': '#ff0000'}]})");
    int decalVertices = 0;
    for (const SurfaceVertex& vertex : ball.Vertices) {
        decalVertices += vertex.Look.Color.g == 0;
        EXPECT_NEAR(glm::length(vertex.Position), 1, 0.021f);
    }
    EXPECT_GT(decalVertices, 8);
}

// The order sets the joint indices that the weights refer to: Body is 0, LeftArm 1 and RightArm 2.
const std::string Joints = "'joints': [{'id': 'Body'}, {'id': 'LeftArm'}, {'id': 'RightArm'}]";

TEST(ModelBuilder, WeightsBlendThroughAUnionAndChangeSidesInAMirror) {
    const Surface body = BuildFinest(R"({Kind: 'BlendShape', 'smooth': 0.4, 'cells': 32, 'children': [
        {Kind: 'SphereShape'},
        {Kind: 'SphereShape', 'radius': 0.6, 'at': [1.3, 0, 0], 'joint': 'RightArm', 'mirror': true}]})",
                                     Joints);
    EXPECT_EQ(NearestTo(body, {0, 1, 0}).Look.Weights, JointWeights::Rigid(0));
    // The arm is described on the right only. Its mirror image at negative x must follow the left
    // joint.
    EXPECT_EQ(NearestTo(body, {-2, 0, 0}).Look.Weights, JointWeights::Rigid(1));
    EXPECT_EQ(NearestTo(body, {2, 0, 0}).Look.Weights, JointWeights::Rigid(2));
    // This point lies where the ball and the right arm melt together. The indices below are slots
    // of the vertex and not joints: two joints share it, and the lesser one still has more than a
    // tenth.
    const auto shoulder = NearestTo(body, {0.95f, 0.55f, 0}).Look.Weights.Weights;
    EXPECT_GT(shoulder[1], 0.1f);
    EXPECT_FLOAT_EQ(shoulder[0] + shoulder[1], 1);
}

TEST(ModelBuilder, BuriedFacesGoUnlessAJointCanBringThemOut) {
    const auto countWithCoreOn = [](const std::string& joint) {
        return BuildFinest("{Kind: 'BoxShape', 'size': 2}, {Kind: 'BoxShape', 'joint': '" + joint + "'}", Joints)
            .Triangles.size();
    };
    // The small box is hidden inside the large one, which follows Body. On the same joint it can
    // never come out, so its 12 triangles go. On the arm it may move out, so both boxes stay.
    EXPECT_EQ(countWithCoreOn("Body"), 12u);
    EXPECT_EQ(countWithCoreOn("LeftArm"), 24u);
}

TEST(ModelBuilder, AnOpenRoofDoesNotBuryWhatIsUnderIt) {
    // The roof is four triangles between heights 2 and 3 with nothing closing it from below, so
    // all 12 triangles of the box remain visible.
    const Surface hut = BuildFinest("{Kind: 'LatheShape', 'points': [[3, 2], [0, 3]], 'sides': 4}, {Kind: 'BoxShape'}");
    EXPECT_EQ(hut.Triangles.size(), 4u + 12u);
}

// The ball has a radius of 1 and rests on the ground at z 4, right on the split, so both chunks
// hold ground and ball. Faces count their points from one, and the ground has no vertices between
// x -12 and 12.
const std::string Scene = R"('triangles': [300, 1200], 'splits': [4], 'shading': {'reach': 2}, 'children': [
    {Kind: 'RawShape', 'points': [[-12, 0, -8], [-12, 0, 4], [-12, 0, 16], [12, 0, 16], [12, 0, 4], [12, 0, -8]],
     'faces': [[1, 2, 5, 6], [2, 3, 4, 5]], 'ground': true},
    {Kind: 'BlendShape', 'cells': 24, 'at': [0, 1, 4], 'children': [{Kind: 'SphereShape'}]}])";

TEST(ModelBuilder, EachLevelFillsItsBudgetAndComesOutTheSameEveryTime) {
    const auto chunks = Build(Scene);
    const auto again = Build(Scene);
    ASSERT_EQ(chunks.size(), 2u);
    // The middle budget is the geometric mean of the outer two: the root of 300 * 1200 is 600. A
    // budget holds for both chunks together, and at least three quarters of it must be used.
    for (const auto& [level, budget] : {std::pair(0, 300u), {1, 600u}, {2, 1200u}}) {
        std::size_t triangles = 0;
        for (const int chunk : {0, 1}) {
            const Surface& surface = chunks[chunk].Levels[level];
            triangles += surface.Triangles.size();
            ASSERT_EQ(surface.Triangles, again[chunk].Levels[level].Triangles);
            EXPECT_TRUE(std::ranges::equal(std::as_bytes(std::span(surface.Vertices)),
                                           std::as_bytes(std::span(again[chunk].Levels[level].Vertices))));
        }
        EXPECT_LE(triangles, budget);
        EXPECT_GT(triangles, budget * 0.75);
    }
}

TEST(ModelBuilder, AShapeStaysInOneStretchAtAllLevelsAndALongOneIsCutBetweenTwo) {
    // A box that the lowest level makes elsewhere, near a split.
    const auto build = [](float length, float middle, float lowestMiddle) {
        // The three boxes exclude each other by level, so each level holds exactly one.
        const auto box = [&](const std::string& levels, float z) {
            return fmt::format("{{Kind: 'BoxShape', {}, 'size': [1, 1, {}], 'at': [0, 0, {}]}}", levels, length, z);
        };
        return Build("'splits': [4], 'children': [{Kind: 'GroupShape', 'children': [" +
                     box("'maxLevel': 'Low'", lowestMiddle) + ", " +
                     box("'minLevel': 'Mid', 'maxLevel': 'Mid'", middle) + ", " + box("'minLevel': 'High'", middle) +
                     "]}]");
    };
    // The box is centred at 3.9 in the lowest level and at 4.3 in the others, on either side of
    // the split. Placing each level by itself would give two chunks.
    EXPECT_EQ(build(2, 4.3f, 3.9f).size(), 1u);

    // With a length of 30 the box reaches from -12 to 18 in the lowest level and from -8 to 22 in
    // the others. It crosses the split in all of them, and each half must end exactly on it.
    const auto halves = build(30, 7, 3);
    ASSERT_EQ(halves.size(), 2u);
    for (int level = 0; level < DetailLevelCount; ++level) {
        EXPECT_EQ(halves[0].Levels[level].GetBounds().Max.z, 4);
        EXPECT_EQ(halves[1].Levels[level].GetBounds().Min.z, 4);
    }
}

TEST(ModelBuilder, WhatLowerLevelsLeaveOutIsAChunkOfItsOwn) {
    const auto chunks =
        Build("'splits': [4], 'children': [{Kind: 'BoxShape'}, "
              "{Kind: 'BoxShape', 'at': [2, 0, 0], 'minLevel': 'Mid'}, "
              "{Kind: 'GroupShape', 'at': [4, 0, 0], 'children': [{Kind: 'BoxShape', 'maxLevel': 'Low'}, "
              "{Kind: 'BoxShape', 'minLevel': 'Mid', 'maxLevel': 'Mid'}, "
              "{Kind: 'BoxShape', 'minLevel': 'High'}]}]");
    ASSERT_EQ(chunks.size(), 2u);
    const auto countBoxes = [](const ModelChunk& chunk) {
        std::vector<std::size_t> boxes;
        for (const Surface& surface : chunk.Levels)
            boxes.push_back(surface.Triangles.size() / 12);
        return boxes;
    };
    // Every box lies near z 0, so the split plays no part. The group has a different box in each
    // level but counts as present in all, so it joins the first box. The one at x 2 is missing
    // from the lowest level and gets the second chunk.
    EXPECT_EQ(chunks[0].LowestLevel, DetailLevel::Low);
    EXPECT_THAT(countBoxes(chunks[0]), ElementsAre(2, 2, 2));
    EXPECT_EQ(chunks[1].LowestLevel, DetailLevel::Mid);
    EXPECT_THAT(countBoxes(chunks[1]), ElementsAre(0, 1, 1));
}

// The large ball competes for the 60 triangles of the lowest level, where a lamp of size 0.5 is
// too small to keep. Marked as a whole, the group keeps it together with its post, which is 20
// tall.
TEST(ModelBuilder, ASpeckIsLeftOutUnlessItBelongsToAWhole) {
    const auto countLanterns = [](const std::string& members) {
        const auto chunks = Build("'triangles': [60, 3000], 'children': [{Kind: 'SphereShape', 'radius': 9}, "
                                  "{Kind: 'GroupShape', 'at': [12, 0, 0], " +
                                  members +
                                  "'children': [{Kind: 'BoxShape', 'size': [0.1, 20, 0.1]}, "
                                  "{Kind: 'BoxShape', 'size': 0.5, 'at': [0, 10, 0], 'color': '#ff0000'}]}]");
        return std::ranges::count_if(chunks.at(0).Levels.front().Vertices,
                                     [](const SurfaceVertex& vertex) { return vertex.Look.Color.g == 0; });
    };
    EXPECT_EQ(countLanterns(""), 0);
    EXPECT_GT(countLanterns("'whole': true, "), 0);
}

TEST(ModelBuilder, AFinerLevelKeepsWhatALowerOneHas) {
    // A lathe's sides are never simplified, so the middle level has the least left for all else.
    const auto chunks = Build(
        "'triangles': [300, 1200], 'shading': {'strength': 0}, 'children': ["
        "{Kind: 'SphereShape', 'radius': 9}, {Kind: 'BoxShape', 'at': [12, 0, 0], 'size': 1.2, 'color': '#ff0000'}, "
        "{Kind: 'LatheShape', 'points': [[1, 0], [2, 5], [1, 9]], 'at': [0, 20, 0], 'sides': 120, 'minLevel': 'Mid', "
        "'maxLevel': 'Mid'}]");
    // The lathe has 120 sides and two bands, or 480 triangles. Of the middle level's 600 that
    // leaves 120 for the ball and the red box, fewer than the 300 of the lowest level, yet the box
    // must not vanish between the two.
    for (const Surface& surface : chunks.at(0).Levels)
        EXPECT_TRUE(std::ranges::any_of(surface.Vertices,
                                        [](const SurfaceVertex& vertex) { return vertex.Look.Color.g == 0; }));
}

TEST(ModelBuilder, GroundGainsVerticesForAContactShadow) {
    const auto groundBrightnessNear = [](Vector3 point, const std::string& scene) {
        Surface ground = Build(scene).front().Levels.back();
        // Drops vertices that do not face straight up, so that the side of the ball is not taken
        // for ground. The triangles' indices no longer fit afterwards, and only the vertices are
        // used.
        std::erase_if(ground.Vertices, [](const SurfaceVertex& vertex) { return vertex.Normal != Axis::Up; });
        return NearestTo(ground, point).Look.Color.g;
    };
    // The point is half a unit from where the ball touches the ground. The described ground only
    // has vertices at x -12 and 12, so darkness here needs new ones.
    EXPECT_LT(groundBrightnessNear({0, 0, 3.5f}, Scene), 0.7f);
    EXPECT_EQ(groundBrightnessNear({-12, 0, -8}, Scene), 1);

    std::string endingThere = Scene;
    // Replacing no characters inserts the new member in front of 'reach', inside the shading.
    endingThere.replace(endingThere.find("'reach'"), 0, "'groundEnds': [-8, 3.5], ");
    EXPECT_GT(groundBrightnessNear({0, 0, 3.5f}, endingThere), 0.95f) << "where another model carries the ground on";
}

TEST(ModelBuilder, GroundGainsVerticesForAShadowBetweenTheMiddleAndOneEndOfAnEdge) {
    // The edge runs from x -8 to 8 and the ball hangs over -4. Both ends and the middle of the
    // edge can be bright, so testing only those would miss the shadow. Halving the edge twice
    // leads to exactly -4.
    const Surface ground = BuildFinest(R"({Kind: 'RawShape', 'ground': true,
        'points': [[-8, 0, -8], [-8, 0, 8], [8, 0, 8], [8, 0, -8]], 'faces': [[1, 2, 3, 4]]},
        {Kind: 'SphereShape', 'at': [-4, 1.1, -8]})",
                                       "'shading': {'reach': 2}");
    EXPECT_LT(NearestTo(ground, {-4, 0, -8}).Look.Color.g, 0.7f);
    EXPECT_EQ(NearestTo(ground, {-4, 0, -8}).Position, Vector3(-4, 0, -8));
}

TEST(ModelBuilder, SaysWhatIsWrongWithADescription) {
    const std::pair<std::string, std::string> cases[] = {
        {"{Kind: 'SphereShape', 'joint': 'Wing'}", "no joint \"Wing\""},
        {"{Kind: 'RawShape', 'points': [[0, 0, 0]], 'faces': [[1, 2, 3]]}", "a point that is not there"},
        {"{Kind: 'SweepShape', 'path': [[0, 0, 0, 1], [0, 0, 0, 2]]}", "repeats a point"},
        {"{Kind: 'BoxShape', 'scale': [1, 0, 1]}", "scale of 0"},
        {"{Kind: 'HalfSpaceShape'}", "can only paint"},
        {"", "no shapes"},
    };
    for (const auto& [shape, message] : cases)
        EXPECT_THAT([&] { BuildFinest(shape); }, ThrowsMessage<ArgumentException>(HasSubstr(message)));
    // A box needs 12 triangles, so a budget of 2 cannot be met.
    EXPECT_THAT([] { Build("'triangles': [2, 2], 'children': [{Kind: 'BoxShape'}]"); },
                ThrowsMessage<ArgumentException>(HasSubstr("cannot be made from 2 triangles")));
}

} // namespace
} // namespace Quenlo::Cook
