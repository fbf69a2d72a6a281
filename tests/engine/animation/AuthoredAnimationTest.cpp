/*
 * Plays a chest built from cooked content, steering it through parameters and time steps, and
 * reads the outcome from its collider, its lid and the current state.
 */
#include "engine/animation/Animator.h"
#include "engine/physics/BoxCollider.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Engine {
namespace {

using AuthoredAnimationTest = EngineTest;

TEST_F(AuthoredAnimationTest, AChestWrittenWithTheHelpersOpensShinesAndShuts) {
    const Ref<Animator> animator = InstantiateCooked<Animator>("tests/animation/chest");
    const SceneObject& chest = animator->GetOwner();
    const Ref<SceneObject> lid = chest.Find("Lid");

    animator->SetTrigger("Open");
    animator->SetInteger("Keys", 2);
    animator->Advance(0);
    EXPECT_THAT(chest.GetComponent<BoxCollider>()->Size, IsNear(1, 5, 1));

    animator->SetBool("Locked", false);
    animator->Advance(0.5f);
    EXPECT_THAT(lid->GetLocalPosition(), IsNear(0, 2, 0));
    EXPECT_THAT(lid->GetLocalScale(), IsNear(2, 2, 2));
    // The chest keeps its scale while the lid's has doubled, so the scaling must have reached the
    // lid alone.
    EXPECT_THAT(chest.GetLocalScale(), IsNear(1, 1, 1));

    animator->Advance(0.5f);
    EXPECT_EQ(animator->GetCurrentState().FullPathHash, StringHash("Base.Shut"));
}

} // namespace
} // namespace Quenlo::Engine
