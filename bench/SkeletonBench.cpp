/*
 * Times animation work in an engine without a window: advancing skeletons and reading their bones,
 * whole steps with a draw list, and steps over idle animators. Scenes are filled before the timed
 * loops, so the cost of building them is left out.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/Animator.h"
#include "engine/draw/DrawList.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/templates/Templates.h"
#include "support/HeadlessEngine.h"
#include "support/HeroSkeleton.h"

namespace Engine {
namespace {

std::vector<SkeletonGraphic*> Crowd(Node& parent, int count) {
  std::vector<SkeletonGraphic*> crowd;
  for (int i = 0; i < count; ++i) {
    auto& view = parent.CreateChild().AddComponent<SkeletonGraphic>();
    // Rows of eight: number 11 falls in column 3 of row 1, at 270, 240. The division by 8 must
    // stay an integer one.
    view.GetNode().SetWorldPosition({60.f + i % 8 * 70, 100.f + i / 8 * 140});
    view.SetData(Testing::HeroSkeleton());
    view.Play(i % 2 ? "Run" : "Attack", true);
    // Staggers the clips, so that number 10 starts 0.13 s in and the crowd does not share one
    // pose.
    view.Advance(i * 0.013f);
    crowd.push_back(&view);
  }
  return crowd;
}

/// What a battle step asks of its units' skeletons.
void StepSkeletons(benchmark::State& state) {
  Testing::HeadlessEngine engine;
  const auto crowd = Crowd(engine.Scene(), 44);
  const int main = crowd[0]->FindBone("Main"), center = crowd[0]->FindBone("Center");
  for (auto _ : state) {
    for (SkeletonGraphic* view : crowd) {
      // One bone is read before the advance and another after it, so each pass needs positions
      // from both sides of the time step.
      benchmark::DoNotOptimize(view->BonePosition(main));
      view->Advance(0.02f);
      benchmark::DoNotOptimize(view->BonePosition(center));
    }
  }
}
BENCHMARK(StepSkeletons)->Unit(benchmark::kMicrosecond);

void DrawSkeletons(benchmark::State& state) {
  Testing::HeadlessEngine engine;
  Crowd(engine.Scene(), 50);
  for (auto _ : state) {
    engine.Step();
    // Overwritten in each pass, so the last frame's count is reported.
    state.counters["drawCalls"] = engine.runtime.Draw().DrawCalls();
  }
}
BENCHMARK(DrawSkeletons)->Unit(benchmark::kMicrosecond);

void IdleAnimators(benchmark::State& state) {
  Testing::HeadlessEngine engine;
  Templates::I().AddSource("Idle", "<Image><Animator use='Button'/></Image>");
  for (int i = 0; i < 1000; ++i) Templates::I().Instantiate("Idle", engine.Scene());
  for (auto _ : state) engine.Step();
}
BENCHMARK(IdleAnimators)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
