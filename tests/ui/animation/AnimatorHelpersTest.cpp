/*
 * Checks helpers that tie animations and skeletons to nodes: callbacks at the end of a state,
 * loops that share a phase, and a shadow fitted to its body.
 */
#include "app/Components.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "support/HeroSkeleton.h"
#include "support/LayoutFixture.h"
#include "ui/animation/AnimatorCallback.h"

namespace Vessil {
namespace {

class AnimatorHelpersTest : public Testing::LayoutFixture {
 protected:
  // The layouts below name game classes such as AnimatorCallback, which must be registered before
  // Show can build them.
  AnimatorHelpersTest() { RegisterGameComponents(); }
};

TEST_F(AnimatorHelpersTest, CallbackComesAtTheEndUnlessTheNodeIsHiddenFirst) {
  Show(R"(<Node name="stamp" class="AnimatorCallback">
            <Animator><State name="Stay"/><State name="Hit" length="0.5"><Event at="0.1" call="Function" value="7"/></State></Animator>
          </Node>)");
  auto& stamp = Get<AnimatorCallback>("stamp");
  std::vector<int> calls;
  stamp.SetFunctionCallback([&](int value) { calls.push_back(value); });
  stamp.PlayCallback("Hit", [&] { calls.push_back(0); });
  // Hit lasts 0.5 seconds with its event at 0.1, so at 0.4 only the 7 has come, and at 0.6 the 0
  // of the end follows. The second run is hidden before its event, so it adds neither a 7 nor its
  // 1.
  engine.Wait(0.4);
  EXPECT_EQ(calls, std::vector{7});
  engine.Wait(0.2);
  stamp.PlayCallback("Hit", [&] { calls.push_back(1); });
  At("stamp").SetActive(false);
  At("stamp").SetActive(true);
  engine.Wait(1);
  EXPECT_EQ(calls, (std::vector{7, 0}));
}

TEST_F(AnimatorHelpersTest, UnifiedLoopsShownAtDifferentTimesAreInPhase) {
  Show(R"(<Node name="badge$n" repeat="2" class="AnimatorEx" isUnification="true" active="false">
            <Animator use="Pulse"/>
          </Node>)");
  for (const char* name : {"badge1", "badge2"}) {
    At(name).SetActive(true);
    engine.Wait(0.3);
  }
  // The badges appeared 0.3 seconds apart, so loops that each began at their own start would
  // differ in scale here.
  EXPECT_NEAR(At("badge1").Scale().x, At("badge2").Scale().x, 1e-3);
}

TEST_F(AnimatorHelpersTest, ShadowIsAsWideAsTheBodyAndHiddenWithoutOne) {
  Show(R"(<Image name="shadow" sprite="Ui/Shadow"/><SkeletonGraphic name="cat" at="100 0" scale="-0.5 0.5"/>)");
  auto& cat = Get<SkeletonGraphic>("cat");
  SetShadow(cat, Get<Image>("shadow"));
  EXPECT_FALSE(At("shadow").IsActiveSelf());
  cat.SetData(Testing::HeroSkeleton());
  SetShadow(cat, Get<Image>("shadow"));
  EXPECT_TRUE(At("shadow").IsActiveSelf());
  EXPECT_NEAR(At("shadow").Position().x, 100, 20);
  // The cat is mirrored by a scale of -0.5, and the shadow still needs a positive width: half of
  // the collision box.
  EXPECT_NEAR(At("shadow").Size().x, cat.Box("Collision")->width * cat.UnitSize() / 2, 0.01);
}

}  // namespace
}  // namespace Vessil
