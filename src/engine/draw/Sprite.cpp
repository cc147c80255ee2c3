#include "engine/draw/Sprite.h"

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

namespace Engine {

void Sprite::Release() {
  if (entry) atlas->Release(*entry);
}

const AtlasEntry* Sprite::Place() const {
  if (!atlas) return nullptr;
  try {
    if (!entry) entry = &atlas->Place(file, repeats);
    atlas->Use(*entry);
  } catch (const ContentError& error) {
    Log::Defect(error.what());
    atlas = nullptr;
  }
  return entry;
}

}  // namespace Engine
