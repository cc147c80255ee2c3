#include <benchmark/benchmark.h>

#include "engine/text/Fonts.h"
#include "engine/text/Label.h"
#include "engine/text/font/DistanceField.h"
#include "engine/text/font/Font.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

/// What a frame pays for each glyph that has never been drawn.
void NewGlyph(benchmark::State& state, std::u32string_view text) {
  Fonts fonts;
  const auto glyphs = fonts.Get(FontWeight::Black, "zh-Hant").Shape(text);
  std::size_t next = 0;
  for (auto _ : state) {
    const FontFace::Glyph& glyph = glyphs[next++ % glyphs.size()];
    benchmark::DoNotOptimize(DistanceField::Of(glyph.face->Outline(glyph.id), glyph.face->Thickening()));
  }
}
BENCHMARK_CAPTURE(NewGlyph, Latin, U"Receive300Gems")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(NewGlyph, Chinese, U"通關幸運草原即可領取寶石")->Unit(benchmark::kMicrosecond);

/// An outlined number that is different in every frame, from setting it to its quads.
void ChangingNumber(benchmark::State& state) {
  Testing::HeadlessEngine engine;
  Label& label = engine.Scene().CreateChild().AddComponent<Label>();
  label.GetNode().SetWorldPosition({320, 500});
  label.SetOutlineWidth(0.13f);
  int damage = 0;
  for (auto _ : state) {
    label.SetText(std::to_string(++damage % 900 + 100) + ".4A");
    engine.runtime.Draw();
  }
}
BENCHMARK(ChangingNumber)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
