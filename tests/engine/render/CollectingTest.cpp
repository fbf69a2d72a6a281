/*
 * Places named objects before a camera and checks which of them reach the draw list, in what
 * order, at what size and at which level of detail. Add gives each object a material with the
 * object's name, and Collect gathers the scene and reads those names back in sorted order. Nothing
 * is drawn, so the tests work on the list and the camera's matrices alone.
 */
#include "engine/application/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/SceneCollector.h"
#include "engine/render/assets/ShaderVariantCollection.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// What is drawn and in which order, all decided without a graphics driver.
class CollectingTest : public DrawingTest {
protected:
    // The name goes to the material because that is what Collect can read from a draw item. Each
    // call makes a new material, so a test can change the queue of one object without touching the
    // others.
    Ref<MeshRenderer> Add(std::string name, std::string_view shader, Vector3 position) {
        const std::shared_ptr<Material> material = MakeMaterial(shader);
        material->Name = std::move(name);
        return AddMesh(quad, material, position);
    }

    // The same list is filled anew by each collection, so a test may move things and call this
    // again.
    std::vector<std::string> Collect() {
        CollectScene(*camera, list);
        std::vector<std::string> names;
        for (const DrawList::Item* item : list.Sort())
            names.push_back(item->Shared.Surface->Name);
        return names;
    }

    std::shared_ptr<Mesh> quad = Mesh::MakeQuad();
    DrawList list;
};

TEST_F(CollectingTest, LeavesOutWhatIsOutOfViewMaskedDisabledOrEmpty) {
    Add("ahead", "lit", {0, 0, 5});
    // At depth 5 the view reaches 5 to each side. The quad is 1 wide, so at 5.4 its near edge is
    // at 4.9 and still visible, while at 6 it is at 5.5 and outside.
    Add("at the edge", "lit", {5.4f, 0, 5})->SortingOrder = 1;
    Add("beside", "lit", {6, 0, 5});
    Add("behind", "lit", {0, 0, -5});
    Add("too far", "lit", {0, 0, 1001});
    Add("masked", "lit", {0, 0, 5})->GetOwner().Layer = 20;
    Add("disabled", "lit", {0, 0, 5})->SetEnabled(false);
    Add("no mesh", "lit", {0, 0, 5})->Mesh = nullptr;
    camera->CullingMask = ~MaskOf(20);

    EXPECT_THAT(Collect(), ElementsAre("ahead", "at the edge"));
}

TEST_F(CollectingTest, CullsWhereTheBendPutsThingsAndTheRestByTheCullingMatrix) {
    Add("bent away", "lit", {90, 0, 100});
    Add("bent into view", "lit", {-110, 0, 100});
    Add("never bends", "sky", {110, 0, 100});
    // At depth 100 the view ends at 100 to each side. The bend pushes to the right, so the object
    // at 90 leaves the view and the one at -110 enters it. The sky shader does not bend, and its
    // object stays outside at 110.
    Shader::Globals().SetVector("_BendingFactor", {0.01f, 0, 0, 0});
    EXPECT_THAT(Collect(), ElementsAre("bent into view"));

    Shader::Globals().SetFloat("_DisableBending", 1);
    // A matrix 120 degrees wide reaches about 173 to each side at depth 100, which lets in the sky
    // object at 110. What can bend is still tested against the camera's own view, so the one at
    // -110 stays out.
    camera->CullingMatrix = Perspective(120, 1, 0.1f, 400) * camera->GetWorldToCameraMatrix();
    EXPECT_THAT(Collect(), ElementsAre("bent away", "never bends"));
}

TEST_F(CollectingTest, SortsOpaqueByQueueAndTheRestByOrderThenQueueThenDistance) {
    Add("raised", "particles", {0, 0, 50})->SortingOrder = 40;
    Add("near", "particles", {0, 0, 5});
    Add("near, added later", "particles", {0, 0, 5});
    Add("far", "particles", {0, 0, 9});
    // This one is farther away than "far" and would come before it by distance, but its later
    // queue counts first.
    Add("late queue", "particles", {0, 0, 20})->GetSharedMaterial()->SetRenderQueue(3001);
    Add("sky", "sky", {0, 0, 5});
    // A high sorting order does not lift an opaque object out of its queue, so it still comes
    // first.
    Add("solid", "lit", {0, 0, 5})->SortingOrder = 99;

    // Among equals the order of adding decides, which keeps "near" ahead of its twin.
    EXPECT_THAT(Collect(), ElementsAre("solid", "sky", "far", "near", "near, added later", "late queue", "raised"));
}

TEST_F(CollectingTest, DetailDropsWithDistanceAndQuality) {
    // Choosing a level needs only their number, so three empty ones are enough.
    quad->EncodedLevels.resize(3);
    const Ref<MeshRenderer> renderer = Add("thing", "lit", {});
    const struct {
        int Quality;
        float Distance;
        // Lower quality brings the changes closer: at distance 5, quality 2 takes level 0 and
        // quality 0 already takes level 1.
        int Level;
    } cases[] = {{2, 5, 0}, {2, 30, 1}, {2, 70, 2}, {1, 15, 1}, {0, 5, 1}, {0, 40, 2}};

    for (const auto& [quality, distance, level] : cases) {
        Application::GetSettings().QualityLevel = quality;
        renderer->GetOwner().SetPosition({0, 0, distance});
        Collect();
        EXPECT_EQ(list.Sort()[0]->Shared.DetailLevel, level) << quality << " at " << distance;
    }
}

TEST_F(CollectingTest, SmallThingsGiveWayToTheCamera) {
    const Ref<MeshRenderer> renderer = Add("thing", "lit", {0, 0, 5});
    const auto sizeAt = [&](float distance) {
        renderer->GetOwner().SetPosition({0, 0, distance});
        Collect();
        // The object is not rotated, so the length of the matrix's first row is its drawn width.
        // An empty list means that it was dropped, which counts as size 0.
        return list.IsEmpty() ? 0 : glm::length(Vector3(list.Sort()[0]->Own.Rows[0]));
    };
    EXPECT_EQ(sizeAt(1), 1);
    camera->Clearance = 4;
    EXPECT_EQ(sizeAt(5), 1);
    // Within the clearance of 4 the object shrinks: half its size is left at 3.5 and nothing at 1.
    EXPECT_NEAR(sizeAt(3.5f), 0.5f, 0.01f);
    EXPECT_EQ(sizeAt(1), 0);

    const Ref<SceneObject> neighbour = Add("next link", "lit", {0, 1, 1})->GetOwner();
    neighbour->SetParent(renderer->GetOwner(), Keep::WorldPose);
    EXPECT_EQ(sizeAt(1), 1) << "a part of something larger stays whole";
    // The neighbour has to go before the next check, or it would keep the object whole regardless
    // of its scale.
    DestroyImmediate(neighbour);

    renderer->GetOwner().SetLocalScale(Vector3(2));
    EXPECT_EQ(sizeAt(1), 2);
}

TEST_F(CollectingTest, NothingStartsAGraphicsDriverUntilAFrameIsDrawn) {
    // Compared with the id from before, since a context may already exist in this process.
    const int contextBefore = GraphicsContext::GetCurrentId();
    ShaderVariantCollection collection;
    collection.Variants = {Add("thing", "lit", {0, 0, 5})->GetOwnMaterial()};
    collection.WarmUp();
    Frames(2);
    Collect();

    EXPECT_TRUE(collection.IsWarmedUp());
    EXPECT_EQ(GraphicsContext::GetCurrentId(), contextBefore);
}

TEST_F(CollectingTest, ScreenPointsCountFromTheBottomLeftAndComeBack) {
    camera->GetOwner().SetPosition({1, 2, 3});
    camera->GetOwner().SetEulerAngles({0, 90, 0});
    camera->OrthographicSize = 10;
    // The camera looks along +x, so this point is 10 ahead, 5 up and 5 to the right. Both
    // projections are 10 high from the middle to the edge at that depth, so it lies at 0.75 of 64
    // pixels, which is 48. The third value is the depth.
    const Vector3 upAndRight(11, 7, -2);

    for (const bool orthographic : {false, true}) {
        camera->Orthographic = orthographic;
        const Vector3 point = camera->WorldToScreenPoint(upAndRight);
        EXPECT_LT(glm::distance(point, Vector3(48, 48, 10)), 0.001f);
        EXPECT_LT(glm::distance(camera->ScreenToWorldPoint(point), upAndRight), 0.001f);
        const Ray ray = camera->ScreenPointToRay(point);
        // The distance is measured from the ray's own origin, because an orthographic ray does not
        // start at the camera's position.
        EXPECT_LT(glm::distance(ray.GetPoint(glm::distance(ray.Origin, upAndRight)), upAndRight), 0.001f);
    }
}

} // namespace
} // namespace Quenlo::Engine
