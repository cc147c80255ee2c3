#include "app/WarmUp.h"

#include <malloc.h>

#include "engine/templates/Templates.h"
#include "engine/text/CommonGlyphs.h"

namespace Vessil {

void WarmUp() {
  Engine::PrepareCommonGlyphs();
  for (const char* scene : {"Scenes/GameLoading", "Scenes/GameScene"}) Engine::Templates::I().Prototype(scene);
  // Building them leaves many small holes, which the allocator would otherwise sort in the middle of some frame.
  malloc_trim(0);
}

}  // namespace Vessil
