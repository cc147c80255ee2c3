#include <benchmark/benchmark.h>

#include "app/Components.h"
#include "core/localization/TermStore.h"
#include "engine/draw/DrawList.h"
#include "engine/templates/Templates.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

struct GameEngine : Testing::HeadlessEngine {
  GameEngine() { Vessil::RegisterGameComponents(); }

  Vessil::TermStore terms;
};

/// 50 running skeletons in the field, under 190 cells of five nodes each: all of it on the canvas and none culled.
constexpr const char* BusyScreen = R"(
<Node>
  <FieldView>
    <Camera name="camera"/>
    <GalleryHero repeat="50" clip="Run" at="-2.5 0" step="0.1 0.05"/>
  </FieldView>
  <Canvas>
    <Grid name="cells" cellSize="64 59" columns="10" size="fill">
      <Node class="Button" sprite="Ui/Card" repeat="190">
        <Image sprite="Ui/TextGem" size="32"/>
        <Text style="number" text="$n.5A" anchor="bottom" size="60 24"/>
        <Node anchor="top" size="50 8">
          <Image sprite="Ui/Badge" size="12"/>
        </Node>
      </Node>
    </Grid>
  </Canvas>
</Node>)";

/// One frame's updates and draw list. The argument is how many inactive nodes lie among the cells, as in a pool.
void BusyFrame(benchmark::State& state) {
  GameEngine engine;
  Templates::I().AddSource("BusyScreen", BusyScreen);
  Node& cells = *Templates::I().Instantiate("BusyScreen", engine.Scene()).FindDescendant("cells");
  const std::size_t activeNodes = World::I().NodeCount();
  const std::unique_ptr<Node> pooled = cells.Child(0).Child(0).Clone();
  pooled->SetActive(false);
  for (int i = 0; i < state.range(); ++i) Instantiate(*pooled, cells);

  engine.runtime.Draw();
  for (auto _ : state) {
    engine.Step();
    benchmark::DoNotOptimize(engine.runtime.Draw().DrawCalls());
  }
  const DrawList& list = engine.runtime.Draw();
  state.counters["activeNodes"] = static_cast<double>(activeNodes);
  state.counters["drawCalls"] = list.DrawCalls();
  state.counters["vertices"] = static_cast<double>(list.Vertices().size());
}
BENCHMARK(BusyFrame)->ArgName("inactive")->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// A frame of the gallery all the way to pixels in memory. With no graphics card this times the software rasteriser.
void RenderedFrame(benchmark::State& state) {
  GameEngine engine;
  Templates::I().Instantiate("Gallery", engine.Scene());
  engine.Screenshot();
  for (auto _ : state) {
    engine.Step();
    benchmark::DoNotOptimize(engine.Screenshot());
  }
}
BENCHMARK(RenderedFrame)->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
