#include <benchmark/benchmark.h>

#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"
#include "engine/files/MemoryFileSystem.h"

namespace Vessil::Data {
namespace {

/// Every file changed, with 3,000 records between them: more than a finished game holds. The disk is left out.
void FullSave(benchmark::State& state) {
  MemoryFileSystem files;
  SaveStore store(files);
  const std::vector records(3000 / SaveFiles.size(), GuardianStatusSaveData{600001, 1234, 56789, {1, 2}});
  for (auto _ : state) {
    for (const SaveFileInfo& file : SaveFiles) DataStore::SaveData(file.Kind, "StatusList", records, false);
    DataStore::Sync();
  }
}
BENCHMARK(FullSave)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Vessil::Data
