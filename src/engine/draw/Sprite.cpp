/*
 * Gives a sprite's copies their shared atlas places, one for each size, and marks them released
 * when the last holder lets go.
 */
#include "engine/draw/Sprite.h"

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

namespace Engine {

void Sprite::Places::Release() const {
  for (const Handle<AtlasEntry>& entry : entries) {
    if (entry) entry->isReleased = true;
  }
}

void Sprite::Release() {
  if (places.use_count() == 1) places->Release();
}

const AtlasEntry* Sprite::Place() const {
  if (!atlas) return nullptr;
  Handle<AtlasEntry>& place = places->entries[atlas->IsHalving()];
  try {
    if (!place) place = &atlas->Place(file, repeats);
    atlas->Use(*place);
  } catch (const ContentError& error) {
    Log::Defect(error.what());
    // Without an atlas later calls return at once, so this copy reports the file once only.
    atlas = nullptr;
  }
  return place;
}

}  // namespace Engine
