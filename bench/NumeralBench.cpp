/*
 * Times sums and products of random numerals, each through the standard operator and through a
 * plain function to compare it with. All four runs seed their operands alike.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <array>
#include <functional>

#include "support/PlainNumeral.h"

namespace Testing {
namespace {

void Numeral(benchmark::State& state, auto operation) {
  Engine::Random random(1);
  std::array<NumeralEx, 1024> operands;
  std::ranges::generate(operands, [&] { return RandomNumeral(random); });

  size_t i = 0;
  for (auto _ : state) {
    // Neighbours are paired and the index wraps, so at i = 1023 the second operand is number 0.
    NumeralEx result = operation(operands[i % operands.size()], operands[(i + 1) % operands.size()]);
    benchmark::DoNotOptimize(result);
    ++i;
  }
}

// Each should be at least 2.5 times as fast as its plain twin.
BENCHMARK_CAPTURE(Numeral, Add, std::plus{});
BENCHMARK_CAPTURE(Numeral, AddWithLog10AndPow, PlainSum);
BENCHMARK_CAPTURE(Numeral, Multiply, std::multiplies{});
BENCHMARK_CAPTURE(Numeral, MultiplyWithLog10AndPow, PlainProduct);

}  // namespace
}  // namespace Testing
